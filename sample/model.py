"""Writes meshes for the content builder, as binary glTF.

Everything here is in the game's own space: x right, y up, z forward; the front of a face is the side from which its
corners run clockwise; (0, 0) of a texture is its lower left corner.

    roof = Mesh("boathouse_roof")
    roof.face([(0, 1, 0), (0, 1, 1), (1, 1, 1), (1, 1, 0)], "#BF3F2B")
    write(folder / "boathouse.glb", [roof])
"""
import json
import struct

BYTE, UNSIGNED, FLOAT = 5121, 5125, 5126


def rgba(colour):
    """Four bytes from "#RRGGBB" or "#RRGGBBAA"."""
    return bytes.fromhex(colour[1:].ljust(8, "f"))


class Mesh:
    """Corners and triangles. Each part is drawn with the renderer's material of the same number."""

    def __init__(self, name):
        self.name = name
        self.corners = {}  # (point, colour, uv): its number
        self.parts = []

    def corner(self, point, colour="#FFFFFF", uv=(0, 0)):
        return self.corners.setdefault((tuple(point), rgba(colour), tuple(uv)), len(self.corners))

    def triangle(self, a, b, c, part=0):
        """Of three corners' numbers."""
        while len(self.parts) <= part:
            self.parts.append([])
        self.parts[part].append((a, b, c))

    def face(self, points, colour="#FFFFFF", uvs=None, part=0):
        """A convex polygon. `colour` may be a list, one for each point."""
        colours = [colour] * len(points) if isinstance(colour, str) else colour
        corners = [self.corner(*corner) for corner in zip(points, colours, uvs or [(0, 0)] * len(points))]
        for second, third in zip(corners[1:], corners[2:]):
            self.triangle(corners[0], second, third, part)


class _File:
    """glTF is right-handed, turns its faces the other way, and counts texture rows from the top."""

    def __init__(self):
        self.data = bytearray()
        self.views, self.accessors, self.meshes = [], [], []

    def store(self, data, **accessor):
        self.views.append({"buffer": 0, "byteOffset": len(self.data), "byteLength": len(data)})
        self.data += data
        self.accessors.append({"bufferView": len(self.views) - 1, **accessor})
        return len(self.accessors) - 1

    def store_floats(self, rows, **more):
        data = b"".join(struct.pack(f"<{len(row)}f", *row) for row in rows)
        return self.store(data, componentType=FLOAT, type=f"VEC{len(rows[0])}", count=len(rows), **more)

    def store_triangles(self, triangles):
        data = b"".join(struct.pack("<3I", a, c, b) for a, b, c in triangles)
        return self.store(data, componentType=UNSIGNED, type="SCALAR", count=3 * len(triangles))

    def add(self, mesh):
        if not mesh.parts or not all(mesh.parts):
            raise ValueError(f"the mesh {mesh.name} has an empty part")
        points, colours, uvs = zip(*mesh.corners)
        points = [(-x, y, z) for x, y, z in points]
        attributes = {
            "POSITION": self.store_floats(points, min=list(map(min, zip(*points))), max=list(map(max, zip(*points)))),
            "TEXCOORD_0": self.store_floats([(u, 1 - v) for u, v in uvs]),
            "COLOR_0": self.store(b"".join(colours), componentType=BYTE, normalized=True, type="VEC4",
                                  count=len(colours)),
        }
        primitives = [{"attributes": attributes, "indices": self.store_triangles(part)} for part in mesh.parts]
        self.meshes.append({"name": mesh.name, "primitives": primitives})

    def whole(self):
        text = json.dumps({"asset": {"version": "2.0"}, "buffers": [{"byteLength": len(self.data)}],
                           "bufferViews": self.views, "accessors": self.accessors, "meshes": self.meshes}).encode()
        text += b" " * (-len(text) % 4)
        chunks = struct.pack("<I4s", len(text), b"JSON") + text + struct.pack("<I4s", len(self.data), b"BIN\0")
        return struct.pack("<4sII", b"glTF", 2, 12 + len(chunks) + len(self.data)) + chunks + self.data


def write(path, meshes):
    file = _File()
    for mesh in meshes:
        file.add(mesh)
    with open(path, "wb") as out:
        out.write(file.whole())

"""Collects what the board is made of, and writes it for the content builder."""
import json
import math
import pathlib
from itertools import compress

import model as gltf
from easel import INK, box, circle, fill, mix, polygon, svg, write

from .geometry import BLOCK, USUAL_VIEW, dot, is_seen, level, pairs, plus, runs, triangles, unit

LINE = 0.035  # the width of an outline
SHADOW = INK + '33'
NIB = 0.5, 0.5  # the middle of the pen's picture, a dot half as wide as the picture
FLAT, PEN = 'board_flat', 'board_pen'
LEAVES = 'board_leaves'  # sway in the wind
FOG = 'board_fog'  # covers the road that leads into it
BEHIND = 'board_behind'  # flat too, but drawn last, when most of it is covered already


def in_game(point):
    """The game has the tops of the squares at y = 0."""
    return [round(-point[0], 4), round(point[1] - BLOCK, 4), round(point[2], 4)]


def group(name, children, **more):
    return {'name': name, 'children': children, **more}


class Model:
    """A mesh of flat faces, printed faces, and the pen's strokes, which cover the steps in their edges."""

    def __init__(self, stage, name, origin=(0, BLOCK, 0)):
        self.stage, self.name, self.origin = stage, name, origin
        self.mesh, self.materials = gltf.Mesh(name), []
        stage.models.append(self)

    def uses(self, *materials):
        """Each material is a part of the mesh. What is drawn `later` names its materials beforehand."""
        self.materials += [material for material in materials if material not in self.materials]
        return self.materials.index(materials[0])

    def polygon(self, material, points, colour='#FFFFFF', uvs=None):
        c, height, z = self.origin
        corners = [(round(c - p[0], 4), round(p[1] - height, 4), round(p[2] - z, 4)) for p in points]
        self.mesh.face(corners, colour, uvs, self.uses(material))

    def face(self, points, colour, line=0):
        """Convex."""
        self.polygon(FLAT, points, colour)
        if line:
            self.stroke(points, INK, line, closed=True)

    def sheet(self, outline, height, colour):
        """Level, of any shape."""
        for corners in triangles(outline):
            self.face(level(corners, height), colour)

    def shadow(self, outline, height):
        for corners in triangles(outline):
            self.polygon(PEN, level(corners, height + 0.004), SHADOW, [NIB] * 3)

    def speck(self, point, radius, colour):
        corners = (-2.2, -1.3), (2.2, -1.3), (0, 2.5)
        points = [USUAL_VIEW.facing(plus(point, USUAL_VIEW.back, 0.05), x * radius, y * radius) for x, y in corners]
        self.polygon(PEN, points, colour, [(0.5 + x / 4, 0.5 + y / 4) for x, y in corners])

    def stroke(self, points, colour=INK, width=LINE, closed=False, lift=0.04):
        """A ribbon that faces the camera, a little in front of the points. A bold one has round ends and corners."""
        view, reach = USUAL_VIEW, width + 0.004
        points = [plus(point, view.back, lift) for point in points]
        steps = list(pairs(points))[: None if closed else -1]
        ways = [unit((dot(d, view.right), dot(d, view.up))) for a, b in steps for d in [plus(b, a, -1)]]

        def end(point, way, other, outwards):
            """Two corners across the ribbon, and the cap where it has one."""
            runs_on = other and dot(way, other) > 0.6
            x, y = unit(plus(way, other)) if runs_on else way
            across = [view.facing(point, -y * side * reach, x * side * reach) for side in (-1, 1)]
            if not runs_on and width >= LINE:
                cap = [view.facing(corner, x * outwards * reach, y * outwards * reach) for corner in across[::-1]]
                self.polygon(PEN, across + cap, colour, [(0.5, 0), (0.5, 1), (1, 1), (1, 0)])
            return across

        for i, ((a, b), way) in enumerate(zip(steps, ways)):
            earlier = ways[i - 1] if closed or i > 0 else None
            later = ways[(i + 1) % len(ways)] if closed or i + 1 < len(ways) else None
            corners = end(a, way, earlier, -1) + end(b, way, later, 1)[::-1]
            self.polygon(PEN, corners, colour, [(0.5, 0), (0.5, 1), (0.5, 1), (0.5, 0)])

    def cord(self, points, colour, width, line=LINE * 0.7):
        self.stroke(points, INK, width + 2 * line)
        self.stroke(points, colour, width)

    def print(self, drawing, outline, origin, across=(1, 0, 0), down=(0, 0, 1), pixels=(150, 100), name=None):
        """A face with a drawing on it. The outline is in the drawing's units; `pixels` go to one of the board's. Level
        faces are seen foreshortened, and are sharpest when their picture is too."""
        xs, ys = zip(*outline)
        left, top, width, height = min(xs) - 8, min(ys) - 8, max(xs) - min(xs) + 16, max(ys) - min(ys) + 16
        size = [math.ceil(length * density / 100) for length, density in zip((width, height), pixels)]
        fitted = f'<g transform="scale({size[0] / width:.5f} {size[1] / height:.5f}) translate({-left} {-top})">'
        material = name or f'{self.name}_{len(self.materials)}'
        self.stage.printed_material(material, svg(*size, f'{fitted}{drawing}</g>'))
        for corners in triangles(outline):
            points = [plus(plus(origin, across, x / 100), down, y / 100) for x, y in corners]
            uvs = [((x - left) / width, 1 - (y - top) / height) for x, y in corners]
            self.polygon(material, points, uvs=uvs)

    def walls(self, outline, low, high, colour):
        """Of an upright solid over a clockwise outline. Those that look to the right lie in shade."""
        seen = [is_seen(unit((b[1] - a[1], a[0] - b[0]))) for a, b in pairs(outline)]
        for a, b in compress(pairs(outline), seen):
            tone = mix(colour, INK, 0.25) if b[1] - a[1] > 0.02 else colour
            self.face([(a[0], low, a[1]), (b[0], low, b[1]), (b[0], high, b[1]), (a[0], high, a[1])], tone)
        for foot in runs(level(outline, low), seen):
            self.stroke(foot, width=LINE * 0.85)
        sideways = lambda point: dot((point[0], 0, point[1]), USUAL_VIEW.right)
        for c, z in min(outline, key=sideways), max(outline, key=sideways):
            self.stroke([(c, low, z), (c, high, z)], width=LINE * 0.85)

    def prism(self, outline, low, high, top, side):
        self.walls(outline, low, high, side)
        self.face(level(outline, high), top, LINE * 0.8)

    def object(self, name, **more):
        renderer = {'Mesh': self.name, 'Materials': self.materials}
        return {'name': name, 'position': in_game(self.origin), 'MeshRenderer': renderer, **more}


class Stage:
    def __init__(self):
        self.pictures, self.materials, self.models, self.scenes = {}, {}, [], {}
        self.faults = []  # in the plans
        self.put_off = []
        # The nearly clear ground keeps the edge of the dot white.
        ground = fill(box(0, 0, 16, 16), '#FFFFFF', 0.02)
        self.pictures['pen'] = svg(16, 16, ground + fill(circle(8, 8, 4), '#FFFFFF'))
        self.materials[FLAT] = {'Shader': 'Flat', 'State': {'Cull': 'None'}}
        self.materials[FOG] = {'Shader': 'Sprite', 'State': {'DepthTest': 'Always'}}
        self.materials[BEHIND] = {**self.materials[FLAT], 'Queue': 2400}
        self.materials[LEAVES] = {'Shader': 'Leaves', 'Values': {'_MotionSpeed': 1.6, '_MotionRange': 0.05}}
        self.materials[PEN] = {'Shader': 'Transparent', 'Queue': 2650, 'Values': {'_MainTex': 'board/pen'}}

    def printed_material(self, name, picture, **more):
        self.pictures[name] = picture
        self.materials[name] = {'Shader': 'Mesh', 'Values': {'_MainTex': f'board/{name}'}, **more}

    def later(self, draw, *arguments):
        """For what takes long and only adds to meshes."""
        self.put_off.append((draw, arguments))

    def write_pictures(self, folder):
        for name, picture in self.pictures.items():
            write(folder, name, picture)

    def write_assets(self, folder):
        for draw, arguments in self.put_off:
            draw(*arguments)
        gltf.write(pathlib.Path(folder, 'diorama.glb'), [model.mesh for model in self.models])
        materials = {name: {'Material': fields} for name, fields in self.materials.items()}
        pathlib.Path(folder, 'diorama.yaml').write_text(json.dumps(materials, indent=1))

    def write_scenes(self, folder):
        for name, roots in self.scenes.items():
            pathlib.Path(folder, name + '.yaml').write_text(json.dumps(roots, indent=1))


def drawn(outline):
    """An outline of the board as a path of a drawing."""
    return polygon(in_drawing(outline))


def in_drawing(outline):
    return [(round(c * 100, 1), round(z * 100, 1)) for c, z in outline]

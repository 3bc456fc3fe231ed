#!/usr/bin/env python3
"""Tavenrok as the figure of the game of catch: python3 catcher.py OUTDIR

He stands on the origin and looks towards -z. Every turned part has a larger hull in ink, of which only the far side is
drawn: that is its outline."""
import sys
from math import cos, pi, radians, sin, sqrt, tau
from pathlib import Path

SAMPLE = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(SAMPLE), str(SAMPLE / 'pictures')]
from model import Mesh, write  # noqa: E402
from press import BLUE, CORAL, INK, LAMP, PAPER, mix  # noqa: E402

SIDES, LINE = 32, 0.013
DEEP, ROPE = mix(LAMP, CORAL, 0.45), mix(LAMP, INK, 0.3)
# radius, height, and the colour from there upwards
BELL = [(0, 0.16, INK), (0.40, 0.16, (CORAL, PAPER)), (0.43, 0.21, (CORAL, PAPER)), (0.40, 0.27, INK), (0.385, 0.282, LAMP),
        (0.35, 0.34, DEEP), (0.343, 0.37, LAMP), (0.32, 0.55, LAMP), (0.30, 0.75, LAMP), (0.275, 0.84, DEEP),
        (0.265, 0.86, LAMP), (0.2, 0.95, LAMP), (0, 1.0, LAMP)]  # fmt: skip
CAP = [(0, 0, INK), (0.25, 0, INK), (0.255, 0.08, BLUE), (0.33, 0.15, BLUE), (0.32, 0.2, BLUE), (0, 0.25, BLUE)]


def turned(mesh, profile, place=lambda x, y, z: (x, y, z), outlined=True):
    """The profile runs from the bottom up. The side to the right lies in shade."""

    def point(radius, height, side):
        return place(radius * cos(tau * side / SIDES), height, radius * sin(tau * side / SIDES))

    def band(low, high, side):
        return [point(*low, side), point(*high, side), point(*high, side + 1), point(*low, side + 1)]

    def grown(i):
        before, after = profile[max(i - 1, 0)], profile[min(i + 1, len(profile) - 1)]
        out, up = after[1] - before[1], before[0] - after[0]
        length = sqrt(out * out + up * up)
        return profile[i][0] + LINE * out / length, profile[i][1] + LINE * up / length

    for i, (low, high) in enumerate(zip(profile, profile[1:])):
        for side in range(SIDES):
            colour = low[2] if isinstance(low[2], str) else low[2][side // 2 % 2]
            shaded = cos(tau * (side + 0.5) / SIDES) > 0.9 or sin(tau * (side + 0.5) / SIDES) > 0
            mesh.face(band(low[:2], high[:2], side), mix(colour, INK, 0.24) if shaded else colour)
            if outlined:
                mesh.face(band(grown(i), grown(i + 1), side)[::-1], INK)


def ball(mesh, middle, radius, colour, stretch=(1, 1, 1)):
    profile = [(radius * sin(pi * i / 8), -radius * cos(pi * i / 8), colour) for i in range(9)]
    turned(mesh, profile, lambda *point: tuple(m + p * s for m, p, s in zip(middle, point, stretch)))


def rod(length, radius, colours):
    """Along y, in equal bands."""
    bands = [(radius, length * i / len(colours), colour) for i, colour in enumerate(colours)]
    return [(0, 0, colours[0]), *bands, (radius, length, colours[-1]), (0, length, colours[-1])]


def on_bell(x, y, lift):
    low, high = next(pair for pair in zip(BELL, BELL[1:]) if pair[0][1] <= y < pair[1][1])
    radius = low[0] + (high[0] - low[0]) * (y - low[1]) / (high[1] - low[1]) + lift
    return x, y, -sqrt(radius * radius - x * x)


def spot(mesh, middle, size, colour, lift, turn=0):
    """An oval painted on the bell's front."""

    def edge(side):
        x, y, by = size[0] * cos(tau * side / 20), size[1] * sin(tau * side / 20), radians(turn)
        return on_bell(middle[0] + x * cos(by) - y * sin(by), middle[1] + x * sin(by) + y * cos(by), lift)

    for side in range(20):
        mesh.face([on_bell(*middle, lift), edge(side + 1), edge(side)], colour)


def outlined_spot(mesh, middle, size, colour, lift, turn=0):
    spot(mesh, middle, (size[0] + LINE, size[1] + LINE), INK, lift, turn)
    spot(mesh, middle, size, colour, lift + 0.006, turn)


def body():
    mesh = Mesh('catcher_body')
    turned(mesh, BELL)
    outlined_spot(mesh, (0, 0.46), (0.07, 0.045), CORAL, 0.008)
    for side in -1, 1:
        outlined_spot(mesh, (0.1 * side, 0.7), (0.04, 0.052), PAPER, 0.008)
        spot(mesh, (0.1 * side - 0.008, 0.71), (0.021, 0.024), INK, 0.02)
        spot(mesh, (0.11 * side, 0.8), (0.055, 0.012), INK, 0.01, -3 * side)
        outlined_spot(mesh, (0.105 * side, 0.535), (0.105, 0.04), PAPER, 0.026, -12 * side)
        outlined_spot(mesh, (0.215 * side, 0.545), (0.045, 0.018), PAPER, 0.018, 50 * side)
        ball(mesh, (0.15 * side, 0.07, -0.04), 0.075, CORAL, (1.2, 1, 1.9))
    ball(mesh, (0, 0.6, -0.335), 0.04, DEEP)
    turned(mesh, CAP, lambda x, y, z: (x, y + 0.9 + 0.12 * x, z))
    ball(mesh, (0, 0.905, -0.2), 0.16, mix(BLUE, INK, 0.5), (1.3, 0.16, 1.1))
    ball(mesh, (0, 1.03, -0.3), 0.035, LAMP, (1, 1, 0.5))
    return mesh


def arm(name):
    """Points up from the shoulder."""
    mesh = Mesh(name)
    turned(mesh, rod(0.26, 0.022, [ROPE, mix(ROPE, INK, 0.3)] * 4))
    ball(mesh, (0, 0.29, 0), 0.06, PAPER)
    return mesh


def arm_with_net():
    mesh = arm('catcher_net')
    turned(mesh, rod(0.36, 0.012, [DEEP]), lambda x, y, z: (x, y + 0.24, z))
    bag = [(0.15 * sin(pi * i / 14), -0.26 * cos(pi * i / 14), (PAPER, mix(PAPER, BLUE, 0.45))[:: 1 if i % 2 else -1]) for i in range(8)]
    turned(mesh, [*bag[:-1], (0.15, 0, CORAL), (0.165, 0.015, CORAL), (0.15, 0.03, INK), (0, 0.03, INK)], lambda x, y, z: (y, 0.75 - x, z))
    return mesh


if __name__ == '__main__':
    write(Path(sys.argv[1]) / 'catcher.glb', [body(), arm('catcher_arm'), arm_with_net()])

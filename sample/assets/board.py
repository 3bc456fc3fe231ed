#!/usr/bin/env python3
"""The meshes and materials of the board: python3 board.py OUTDIR"""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1]))
import diorama  # noqa: E402

diorama.build().write_assets(sys.argv[1])

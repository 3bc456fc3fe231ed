#!/usr/bin/env python3
"""The pictures of the board: python3 board.py OUTDIR"""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[2]))
import diorama  # noqa: E402

diorama.build().write_pictures(sys.argv[1])

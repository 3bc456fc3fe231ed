#!/usr/bin/env python3
"""movie.mp4 for the movie's test scene: the film of Ostwick once more. A movie is known by its content, not its name."""
import pathlib
import runpy
import sys

runpy.run_path(str(pathlib.Path(__file__).resolve().parents[1] / "pack/Android/movies.py"))
out = pathlib.Path(sys.argv[1])
(out / "all/movie/movie_04.avi").rename(out / "movie.mp4")

#!/usr/bin/env python3
"""The names of the events."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
import events
from tables import write_texts

write_texts('events', [(event.id, *event.title) for event in events.ALL])

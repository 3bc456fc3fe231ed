#!/usr/bin/env python3
"""An achievement for each apprentice: to have seen all of their events."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
import events
from cast import CAST
from tables import write_table

SILVER, CORAL_COINS = 2, 3


def achievement(person):
    kind = 27 + person.id
    goal = sum(person in event.people for event in events.IN_GALLERY)
    return kind * 1000 + 1, None, f'events_of_{person.name}', goal, SILVER, CORAL_COINS, 5, f'mirel_{kind}'


write_table(
    'achievements/people',
    'id:i,-,label,goal:i,trophy:i,coin:i,coins:i,text>texts/mirel_follower',
    map(achievement, CAST),
)

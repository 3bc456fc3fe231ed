#!/usr/bin/env python3
"""The tables of the event sheet: the events of sample/events.py, their thumbnails, and the growth that they bring."""
import pathlib
import sys

sys.path.insert(0, str(pathlib.Path(__file__).parents[2]))
import events
from playbill import face_of, place_of
from tables import write_table

STATS = 'hp str vit int end agi lck'.split()
# What each growth type, from 1, is good at.
OWN_STATS = ['str', 'hp vit', 'agi', 'int', 'int str', 'int agi', 'end', 'hp str int', 'lck']
PLACES = {1: [0], 2: [-50, 50], 3: [-50, 0, 50]}  # in a thumbnail, by the number of people
PORTRAITS = dict(glad=1, wink=1, sad=2, cross=2)  # for the faces of the stories; all others are 0
IN_OILSKINS = 500


def write_events(name, columns, kind, cells=lambda event: event.cells):
    rows = [(number, event.id, *cells(event)) for number, event in enumerate(kind, 1)]
    write_table(name, 'label,id:k>stories/#.story' + columns, rows)


def name_of(event):
    return event.title[1]


def friend_cells(event):
    return name_of(event), '|'.join(p.name for p in event.people), *[''] * 5, *(event.cells or [''] * 6)


def thumbnail(event):
    yield event.id, 'ADV_BG', place_of(event)
    for person, x in zip(event.people, PLACES.get(len(event.people), [])):
        portrait = IN_OILSKINS if event in events.SR else PORTRAITS.get(face_of(event, person), 0)
        yield event.id, 'ADV_CHAR', person.id, portrait, 'Ratio', x


def growth(own_stats, own, other):
    return [own if stat in own_stats.split() else other for stat in STATS]


def whole(names):
    return ','.join(f'{name}:i' for name in names)


FRIEND_COLUMNS = ',name,people?>characters/characters.name,-,-,-,-,-,' + ','.join(f'{stat}:i?' for stat in STATS[1:])

write_events('individual', ',type:i,first:i,second:i', events.INDIVIDUAL)
write_events('story', '', events.STORY)
write_events('friend', FRIEND_COLUMNS, events.FRIEND, friend_cells)
write_events('get_together', FRIEND_COLUMNS, events.GET_TOGETHER, friend_cells)
write_events('sr', ',name', events.SR, lambda event: [name_of(event)])
write_events('ur', ',name', events.UR, lambda event: [name_of(event)])
write_events(
    'season', ',name,first:i,second:i,third:i', events.SEASON, lambda event: [name_of(event), *events.SEASON_ANSWERS]
)
write_events('happenings', ',-,rank>events/happening_ranks', events.HAPPENING, lambda event: ['', *event.cells])
write_events('tutorial', '', events.TUTORIAL)
write_table(
    'thumbnails',
    'id>texts/events,tag,number:i,...',
    [row for event in events.IN_GALLERY for row in thumbnail(event)],
)

GAINS = STATS + ['red', 'blue', 'green']
write_table(
    'friend_growth',
    'rarity,' + whole(f'{gain}{kind}' for kind in range(1, len(OWN_STATS) + 1) for gain in GAINS),
    [
        [rarity] + [value for own_stats in OWN_STATS for value in growth(own_stats, own, 1) + [1, 1, 1]]
        for own, rarity in enumerate('NRSU', 2)
    ],
)
for table, own, other in ('sr_growth', 10, 4), ('ur_growth', 20, 8):
    rows = [['', '', kind, *growth(own_stats, own, other)] for kind, own_stats in enumerate(OWN_STATS, 1)]
    write_table(table, '-,-,type:i,' + whole(STATS), rows)

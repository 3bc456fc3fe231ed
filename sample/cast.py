"""The sixty-two apprentices, for every script that needs them. Their ids are their places in the table of names."""
import csv
import pathlib
from dataclasses import dataclass

LAST_OF_TOWN = 18, 34, 49, 62  # Kelp Quay, Slate Sound, Amber Reach, Gull Stairs
FRAMES = range(1, 10)
GROWTH_TYPES = '腕力 体力 素早さ 知力 知力腕力 知力素早さ 忍耐 バランス 幸運'.split()  # the game's types 1 to 9
INCLINATIONS = {  # with the ways of growing that suit each
    'スポーツ': ('腕力', '体力', '素早さ'),
    'インテリ': ('知力', '知力腕力', '知力素早さ'),
    'バラエティ': ('幸運', 'バランス', '忍耐'),
}


@dataclass(frozen=True)
class Apprentice:
    id: int  # also the number of their pictures
    name: str
    ja: str
    zh: str

    @property
    def town(self):
        return 1 + sum(self.id > last for last in LAST_OF_TOWN)

    @property
    def inclination(self):
        return list(INCLINATIONS)[(self.id - 1) % 3]

    @property
    def growth(self):
        return INCLINATIONS[self.inclination][(self.id - 1) // 3 % 3]

    @property
    def golden_frame(self):
        return 1 + self.id % 9

    def effect_of(self, frame):
        """Everybody has the same nine effects, numbered from 0, on other frames. The last is on the golden one."""
        return (frame - self.golden_frame - 1) % 9


with open(pathlib.Path(__file__).parent / 'sheets/texts/character_names.csv', encoding='utf-8') as names:
    CAST = [Apprentice(id, row['key'], row['ja'], row['zh']) for id, row in enumerate(csv.DictReader(names), 1)]
infos = pathlib.Path(__file__).parent / 'sheets/texts/character_infos.csv'
with open(infos, encoding='utf-8') as rows:
    KNOWN = {row['key'] for row in csv.DictReader(rows)}
for person in CAST:
    if person.name not in KNOWN:
        raise SyntaxError(f'nothing is said about {person.name}', (str(infos), 1, 1, None))
if len(CAST) != LAST_OF_TOWN[-1]:
    raise SyntaxError(f'there are {len(CAST)} names: end LAST_OF_TOWN with that number', (__file__, 6, 1, None))

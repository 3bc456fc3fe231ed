// Plays tunes and effects that are written as notes:
//
//     tempo 92
//     loop                                  the end flows into the beginning
//
//     concertina  G4:2 A4 | B4:3 |          a note, its length in beats (1); a bar begins louder
//     strings     G3 D4 D4 | G3 D4+G4 . |   a chord, a rest
//     drum        C2 . C3                   deep below C3, a snare above
//
//     concertina  C5:3                      after an empty line comes the next part
//
// Besides there are `bell`, `woodblock` and `surf`. An instrument may have a volume: `bell 0.4 C6`.
#pragma once

#include <filesystem>
#include <string>

// As Ogg Vorbis.
std::string PlayTune(const std::filesystem::path& file);

/*
 * Reads what a movie tells about itself, and its whole sound, through a reader that is dropped
 * afterwards. The bytes are kept, so that each player can open a reader of its own; without sound
 * the track stays null.
 */
#include "engine/movie/movie.h"

#include "engine/movie/movie_reader.h"
#include "engine/objects/type.h"

DESCRIBE(Movie) { c.Base<Asset>(); }

void Movie::OnLoad(AssetBytes content) {
    bytes = std::move(content);
    const auto reader = MovieReader::Open(bytes);
    width = reader->Width();
    height = reader->Height();
    frameRate = reader->FrameRate();
    frameCount = reader->CountPictures();
    auto samples = reader->DecodeSound();
    if (samples.empty()) return;
    track = std::make_shared<Sound>(MovieReader::SoundRate, 2, std::move(samples));
    track->Name = Name;
}

// Movies: a picture track, and perhaps a sound track, in any form that FFmpeg reads.
#pragma once

#include "engine/sound/sound.h"

class Movie : public Asset {
public:
    int Width() const { return width; }
    int Height() const { return height; }
    int FrameCount() const { return frameCount; }
    double FrameRate() const { return frameRate; }
    const std::shared_ptr<Sound>& Track() const { return track; }  // none for a silent movie

    void OnLoad(AssetBytes bytes) override;  // decodes the sound; the pictures are decoded while they are shown

private:
    friend class VideoPlayer;

    AssetBytes bytes;
    int width = 0, height = 0, frameCount = 0;
    double frameRate = 0;
    std::shared_ptr<Sound> track;
};

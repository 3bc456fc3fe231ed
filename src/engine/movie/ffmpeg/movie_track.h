// One track of a movie file, decoded piece by piece.
#pragma once

#include "engine/objects/asset.h"

#include <memory>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct AVStream;

class MovieTrack {
public:
    enum class Kind { Picture, Sound };

    // Raises an error for bytes that are no movie. There may be no track of the kind.
    MovieTrack(AssetBytes bytes, Kind kind);
    explicit operator bool() const { return stream != nullptr; }

    const AVFrame* Next();  // none at the end
    void Rewind();

    int CountPictures();  // goes through the whole file when it doesn't tell
    const AVStream& Stream() const { return *stream; }
    const AVCodecContext& Codec() const { return *codec; }
    double TimeOf(const AVFrame& frame) const;  // seconds

private:
    struct Input;
    template <class T>
    using Handle = std::unique_ptr<T, void (*)(T*)>;

    std::shared_ptr<Input> input;
    Handle<AVFormatContext> format;
    Handle<AVCodecContext> codec;
    Handle<AVPacket> packet;
    Handle<AVFrame> frame;
    AVStream* stream = nullptr;
};

/*
 * Scales a decoded picture to the wanted size as RGBA, into a buffer that later calls use again.
 * The conversion context is kept as well and made anew only when sizes or formats change. The span
 * given back shows this buffer, so it holds until the next Scale or the end of the scaler.
 */
#include "engine/movie/ffmpeg/movie_scaler.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswscale/swscale.h>
}

#include <algorithm>
#include <cmath>
#include <stdexcept>

void MovieScaler::Free::operator()(SwsContext* context) const { sws_freeContext(context); }

std::span<const std::uint8_t> MovieScaler::Scale(const AVFrame& picture, int width, int height, bool keepProportions) {
    int innerWidth = width, innerHeight = height;
    if (keepProportions) {
        // The smaller ratio fits both ways: 1920 by 1080 in 512 by 512 gives 0.267, so 512 by 288.
        // Rounding could leave a very thin picture with nothing, hence at least 1.
        const double scale =
            std::min(static_cast<double>(width) / picture.width, static_cast<double>(height) / picture.height);
        innerWidth = std::max(1, static_cast<int>(std::lround(scale * picture.width)));
        innerHeight = std::max(1, static_cast<int>(std::lround(scale * picture.height)));
    }
    pixels.resize(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    if (innerWidth < width || innerHeight < height) {
        for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = i % 4 == 3 ? 255 : 0;
    }

    // The call itself frees a context that no longer fits, so the pointer has to let go of it
    // first.
    context.reset(sws_getCachedContext(context.release(), picture.width, picture.height,
                                       static_cast<AVPixelFormat>(picture.format), innerWidth, innerHeight,
                                       AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
    if (!context) throw std::runtime_error("movie: its pictures can't be converted");
    const int* colors = sws_getCoefficients(picture.colorspace == AVCOL_SPC_BT709 ? SWS_CS_ITU709 : SWS_CS_ITU601);
    sws_setColorspaceDetails(context.get(), colors, picture.color_range == AVCOL_RANGE_JPEG, colors, 1, 0, 1 << 16,
                             1 << 16);

    // FFmpeg gives the top row first, the buffer wants it last, so writing starts at the highest
    // row and steps back. 288 rows in 512 go from row 399 down to 112, which leaves 112 black rows
    // on either side.
    const int left = (width - innerWidth) / 2, top = (height + innerHeight) / 2 - 1;
    std::uint8_t* const rows[] = {
        pixels.data() + (static_cast<size_t>(top) * static_cast<size_t>(width) + static_cast<size_t>(left)) * 4};
    const int step[] = {-width * 4};
    sws_scale(context.get(), picture.data, picture.linesize, 0, picture.height, rows, step);
    return pixels;
}

/*
 * Writes pictures and raw content below the output folder, scales pictures and reads the sample
 * world's names. Both save methods first let prepared build the full path and create its folders,
 * then turn a failed write into an Error.
 */
#include "Output.h"

#include "runtime/core/Error.h"
#include "runtime/data/Json.h"
#include "runtime/display/Picture.h"
#include "runtime/files/File.h"

#include <SDL_image.h>
#include <cairo.h>
#include <fstream>

namespace sandbox {

using namespace rt;

namespace {

constexpr int jpegQuality = 90;

bool saveJpeg(const std::string& path, const Picture& picture)
{
    // SDL uses Cairo's pixels in place, without a copy, so the picture must outlive this surface.
    // The format ignores the fourth byte, which fits opaque pictures.
    auto* surface = SDL_CreateRGBSurfaceWithFormatFrom(cairo_image_surface_get_data(picture.surface()), picture.width,
        picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_XRGB8888);
    const bool isSaved = surface && IMG_SaveJPG(surface, path.c_str(), jpegQuality) == 0;
    // This frees just SDL's wrapper, not the borrowed pixels, and accepts null.
    SDL_FreeSurface(surface);
    return isSaved;
}

}

void Output::save(const std::string& path, const Picture& picture) const
{
    const auto whole = prepared(path);
    if (!(path.ends_with(".jpg") && !picture.transparent ? saveJpeg(whole, picture) : picture.savePng(whole)))
        throw Error("can't write " + whole);
}

void Output::save(const std::string& path, std::string_view content) const
{
    const auto whole = prepared(path);
    std::ofstream file(whole, std::ios::binary);
    // Flushing before the test brings out errors, such as a full disk, that the destructor would
    // swallow.
    if (!file.write(content.data(), static_cast<std::streamsize>(content.size())).flush())
        throw Error("can't write " + whole);
}

std::string Output::prepared(const std::string& path) const
{
    const auto whole = folder / path;
    std::filesystem::create_directories(whole.parent_path());
    return whole;
}

Ref<Picture> resized(const Picture& picture, int width, int height)
{
    const auto result = make<Picture>(width, height, picture.transparent);
    auto* context = cairo_create(result->surface());
    cairo_scale(context, double(width) / picture.width, double(height) / picture.height);
    cairo_set_source_surface(context, picture.surface(), 0, 0);
    // Filter and extend belong to the current source, so they must follow
    // cairo_set_source_surface. Padding repeats the border pixels, which keeps the edges from
    // blending with transparency.
    cairo_pattern_set_filter(cairo_get_source(context), CAIRO_FILTER_BEST);
    cairo_pattern_set_extend(cairo_get_source(context), CAIRO_EXTEND_PAD);
    cairo_paint(context);
    cairo_destroy(context);
    return result;
}

// Each call reads and parses the file again, so keep the result when looking up several names.
Value worldNames() { return readJson(readFile("sandbox/world/names.json")); }

}

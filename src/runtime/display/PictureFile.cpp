#include "PictureFile.h"

#include "Canvas.h"
#include "runtime/core/Log.h"

#include <SDL_image.h>
#include <cairo.h>

namespace rt {

namespace {

int byteAt(std::string_view file, std::size_t place)
{
    return place < file.size() ? static_cast<unsigned char>(file[place]) : 0;
}

int wordAt(std::string_view file, std::size_t place) { return byteAt(file, place) << 8 | byteAt(file, place + 1); }

struct Size {
    double width = 0;
    double height = 0;
    double passes = 1; // over all pixels
};

std::size_t numberAt(std::string_view file, std::size_t place)
{
    return std::size_t(wordAt(file, place)) << 16 | wordAt(file, place + 2);
}

/** Checks that every chunk lies within the file, as the decoder allocates a chunk's length before reading it. */
Size sizeOfPng(std::string_view file)
{
    constexpr std::size_t frame = 12; // bytes around the content of a chunk
    for (std::size_t place = 8; place + frame <= file.size(); place += frame + numberAt(file, place))
        if (file.substr(place + 4, 4) == "IEND")
            return { double(numberAt(file, 16)), double(numberAt(file, 20)) };
    return {};
}

/**
 * The size stands at the start of the frame, after any tables and previews. A file without an end mark is truncated.
 */
Size sizeOfJpeg(std::string_view file)
{
    std::size_t place = 2;
    while (byteAt(file, place) == 0xFF) {
        const int kind = byteAt(file, place + 1);
        const bool isOtherTable = kind == 0xC4 || kind == 0xC8 || kind == 0xCC;
        if (kind >= 0xC0 && kind <= 0xCF && !isOtherTable)
            break;
        place += kind == 0xFF ? 1 : 2 + wordAt(file, place + 2);
    }
    if (file.find("\xFF\xD9", place) == file.npos)
        return {};
    int scans = 0;
    for (auto scan = file.find("\xFF\xDA", place); scan != file.npos; scan = file.find("\xFF\xDA", scan + 2))
        ++scans;
    return { double(wordAt(file, place + 7)), double(wordAt(file, place + 5)), double(scans) };
}

/** SDL's own PNG reader would loop for ever at the end of a damaged file. */
Ref<Picture> readPng(std::string_view file)
{
    const auto give = [](void* from, unsigned char* bytes, unsigned size) {
        auto& rest = *static_cast<std::string_view*>(from);
        if (size > rest.size())
            return CAIRO_STATUS_READ_ERROR;
        std::copy_n(rest.begin(), size, bytes);
        rest.remove_prefix(size);
        return CAIRO_STATUS_SUCCESS;
    };
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create_from_png_stream(give, &file), cairo_surface_destroy);
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS)
        return {};
    const bool transparent = cairo_surface_get_content(surface.get()) == CAIRO_CONTENT_COLOR_ALPHA;
    const auto picture = make<Picture>(
        cairo_image_surface_get_width(surface.get()), cairo_image_surface_get_height(surface.get()), transparent);
    Canvas canvas(*picture);
    cairo_set_source_surface(canvas.context(), surface.get(), 0, 0);
    cairo_paint(canvas.context());
    return picture;
}

Ref<Picture> readJpeg(std::string_view file)
{
    auto* bytes = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        IMG_LoadTyped_RW(bytes, 1, "JPG"), SDL_FreeSurface);
    if (!surface)
        return {};
    const auto picture = make<Picture>(surface->w, surface->h, false);
    SDL_ConvertPixels(surface->w, surface->h, surface->format->format, surface->pixels, surface->pitch,
        SDL_PIXELFORMAT_ARGB8888, picture->pixels(), surface->w * 4);
    return picture;
}

struct Format {
    std::string_view start;
    double pixelsInByte; // at most, when the picture is of one colour
    Size (*size)(std::string_view file);
    Ref<Picture> (*read)(std::string_view file);
};

constexpr Format formats[] = {
    { "\x89PNG\r\n", 8256, sizeOfPng, readPng },
    { "\xFF\xD8\xFF", 400, sizeOfJpeg, readJpeg },
};

/** Keeps a few damaged bytes from asking for all memory, or for minutes of work. */
bool isPossible(const Size& size, double pixels)
{
    constexpr double mostPasses = 16; // over a picture of the largest size; progressive files have about ten
    if (size.width * size.height * size.passes > mostPasses * mostPixelsInFile)
        return false;
    return size.width > 0 && size.height > 0 && std::max(size.width, size.height) <= Picture::longestSide
        && size.width * size.height <= pixels;
}

}

Ref<Picture> readPicture(std::string_view file)
{
    const auto format = std::find_if(
        std::begin(formats), std::end(formats), [&](const auto& format) { return file.starts_with(format.start); });
    if (format == std::end(formats)) {
        logLine("a picture of an unknown format");
        return {};
    }
    const double pixels = std::min(format->pixelsInByte * double(file.size()), double(mostPixelsInFile));
    const auto picture = isPossible(format->size(file), pixels) ? format->read(file) : Ref<Picture>();
    if (!picture)
        logLine("a damaged picture");
    return picture;
}

std::string writePng(const Picture& picture) { return picture.png(); }

}

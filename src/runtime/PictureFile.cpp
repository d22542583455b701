/*
 * Turns the bytes of a PNG or JPEG file into a Picture, and a Picture back into PNG bytes. Reading
 * first finds the format by its opening bytes, then takes the size straight from the header, and
 * only lets SDL_image decode when that size is plausible. Failure gives an empty reference or an
 * empty string.
 */
#include "PictureFile.h"

#include "Log.h"

#include <SDL_image.h>
#include <cairo.h>

namespace rt {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

int byteAt(std::string_view file, std::size_t place)
{
    // Past the end every byte reads as 0, so the header readers need no length checks of their
    // own. The cast keeps bytes from 0x80 up from turning negative.
    return place < file.size() ? static_cast<unsigned char>(file[place]) : 0;
}

int wordAt(std::string_view file, std::size_t place) { return byteAt(file, place) << 8 | byteAt(file, place + 1); }

struct Size {
    double width = 0;
    double height = 0;
};

Size sizeOfPng(std::string_view file)
{
    // Both sides are 32-bit big-endian numbers, put together as doubles because the upper word
    // could overflow an int. Words 1 and 0 give 65536.
    return { wordAt(file, 16) * 65536.0 + wordAt(file, 18), wordAt(file, 20) * 65536.0 + wordAt(file, 22) };
}

/** Stands where the picture begins, behind any tables and previews. Without an end mark, the file has been cut off. */
Size sizeOfJpeg(std::string_view file)
{
    std::size_t place = 2;
    while (byteAt(file, place) == 0xFF) {
        const int kind = byteAt(file, place + 1);
        const bool isOtherTable = kind == 0xC4 || kind == 0xC8 || kind == 0xCC;
        if (kind >= 0xC0 && kind <= 0xCF && !isOtherTable)
            break;
        // A segment's length counts its own two bytes but not the marker's two, hence the 2. A
        // repeated 0xFF is mere filling and is skipped singly.
        place += kind == 0xFF ? 1 : 2 + wordAt(file, place + 2);
    }
    if (file.find("\xFF\xD9", place) == file.npos)
        return {};
    return { double(wordAt(file, place + 7)), double(wordAt(file, place + 5)) };
}

struct Format {
    std::string_view start;
    const char* name;
    Size (*size)(std::string_view file);
};

constexpr Format formats[] = {
    { "\x89PNG\r\n", "PNG", sizeOfPng },
    { "\xFF\xD8\xFF", "JPG", sizeOfJpeg },
};

/** A few damaged bytes can't ask for all memory. */
bool isPossible(const Size& size, std::size_t bytes)
{
    // A file of 1000 bytes may claim 8,256,000 pixels: 2800 x 2800 passes, 2900 x 2900 does not.
    constexpr double pixelsInByte = 8256; // at most, in a PNG of one colour
    return size.width > 0 && size.height > 0 && std::max(size.width, size.height) <= Picture::longestSide
        && size.width * size.height <= pixelsInByte * double(bytes);
}

Ref<Picture> pictureOf(const SDL_Surface& surface)
{
    const bool transparent = surface.format->Amask != 0;
    const auto picture = make<Picture>(surface.w, surface.h, transparent);
    auto* pixels = reinterpret_cast<std::uint8_t*>(picture->pixels());
    const int stride = surface.w * 4;
    SDL_ConvertPixels(surface.w, surface.h, surface.format->format, surface.pixels, surface.pitch,
        SDL_PIXELFORMAT_ARGB8888, pixels, stride);
    // Cairo expects colours that are already multiplied by their alpha, while SDL delivers them
    // plain.
    if (transparent)
        SDL_PremultiplyAlpha(
            surface.w, surface.h, SDL_PIXELFORMAT_ARGB8888, pixels, stride, SDL_PIXELFORMAT_ARGB8888, pixels, stride);
    return picture;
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
    if (!isPossible(format->size(file), file.size())) {
        logLine(std::string("a damaged picture: ") + format->name);
        return {};
    }
    auto* bytes = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    Surface surface(IMG_LoadTyped_RW(bytes, 1, format->name), SDL_FreeSurface);
    // An indexed surface has no alpha mask, and SDL_ConvertPixels takes no palette, so pictureOf
    // needs real colours.
    if (surface && SDL_ISPIXELFORMAT_INDEXED(surface->format->format))
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_ARGB8888, 0));
    if (!surface) {
        logLine(std::string("a damaged picture: ") + IMG_GetError());
        return {};
    }
    return pictureOf(*surface);
}

std::string writePng(const Picture& picture)
{
    std::string file;
    // Cairo hands over the file in pieces, which are joined in the string behind the pointer.
    const auto append = [](void* to, const unsigned char* bytes, unsigned size) {
        static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(bytes), size);
        return CAIRO_STATUS_SUCCESS;
    };
    if (cairo_surface_write_to_png_stream(picture.surface(), append, &file) != CAIRO_STATUS_SUCCESS)
        return {};
    return file;
}

}

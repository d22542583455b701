#pragma once

#include "DrawStyle.h"
#include "runtime/core/Object.h"

#include <cstdint>
#include <string>

typedef struct _cairo_surface cairo_surface_t;

namespace rt {

class DisplayObject;
class Filter;
class FinePixels;
class Picture;

/** Redraws a picture at another size, where stretched pixels would look poor. */
class PictureSource : public Object {
public:
    virtual Ref<Picture> draw(double scaleX, double scaleY) = 0;
};

/**
 * Pixels in memory, drawn into by the same code as the screen. Colours are 0xAARRGGBB, not premultiplied.
 * While the stage is enlarged, a picture that is drawn into keeps `FinePixels`, so that it shows sharp. All sizes and
 * places here are the same with and without them.
 */
class Picture final : public Object {
public:
    enum class Channel { blue, green, red, alpha };
    static constexpr int longestSide = 32767; // pixels

    /** Sizes are truncated to whole pixels. */
    Picture(double width, double height, bool transparent = true, std::uint32_t fill = 0);
    ~Picture() override;

    const int width;
    const int height;
    const bool transparent;

    /** Draws the object, ignoring its own position, alpha, colours and blend mode. */
    void draw(const DisplayObject& object, const Matrix& place = {}, const DrawStyle& style = {});
    void draw(const Picture& picture, const Matrix& place, const DrawStyle& style);
    void draw(const Picture& picture, Point at = {});

    // The following replace pixels, alpha included. Areas are truncated to whole pixels and clipped to the picture.

    void fill(const Rectangle& area, std::uint32_t color);
    /** With `merge`, the copied pixels are drawn over the present ones. */
    void copyPixels(const Picture& source, const Rectangle& area, Point to, bool merge = false);
    /** Replaces one channel by a channel of the source. */
    void copyChannel(const Picture& source, const Rectangle& area, Point to, Channel from, Channel into);
    /** Copies an area as the filter shows it, with what the filter draws around it. */
    void applyFilter(const Picture& source, const Rectangle& area, Point to, const Filter& filter);
    Ref<Picture> clone() const;

    /** 0 outside the picture. */
    std::uint32_t pixel(int x, int y) const;
    void setPixel(int x, int y, std::uint32_t color);
    /** Leaves the pixel's alpha as it is. */
    void setColor(int x, int y, std::uint32_t color);

    bool savePng(const std::string& path) const;
    /** The whole file; empty when there is nothing to write. */
    std::string png() const;

    /** From now on the source redraws the picture when it is shown stretched, until something is drawn into it. */
    void setSource(const Ref<PictureSource>& source);
    /** The picture redrawn for this scale; null when it has no source. */
    Ref<Picture> fitting(double scaleX, double scaleY) const;

    /** Null for a picture that has just as many pixels as its size says. */
    const FinePixels* finePixels() const;
    /** On an enlarged stage it shows more than `pixels` holds, by fine pixels or by its source. */
    bool hasDetail() const;

    /** A copy at half the size, for shrinking so far that pixels would be skipped. */
    const Picture& halved() const;

    /** Frees the pixels while others still hold the picture. From then on it is empty and ignores drawing. */
    void free();
    bool isFree() const { return freed; }

    /** Changes with every drawing into the picture; unique among all pictures. */
    std::uint64_t version() const { return changes; }

    /** Premultiplied, row after row. Null after `free`. */
    const std::uint32_t* pixels() const;
    // For code that changes many of them. The picture loses its fine pixels.
    std::uint32_t* pixels();
    cairo_surface_t* surface() const;

private:
    Rectangle area() const { return { 0, 0, double(width), double(height) }; }
    bool has(int x, int y) const { return !freed && x >= 0 && y >= 0 && x < width && y < height; }
    std::uint32_t plainPixel(std::uint32_t stored) const;
    std::uint32_t storedPixel(std::uint32_t plain) const;

    bool hasSource() const { return source && sourceVersion == changes; }
    /** Before a drawing: gives the picture the density that the stage has now. */
    void refine();
    /** Made from the fine pixels where there are some. */
    cairo_surface_t* plainSurface() const;
    void noteChange();

    mutable cairo_surface_t* memory; // beside fine pixels only while somebody has asked for it
    mutable Ref<FinePixels> fine;
    std::uint64_t changes;
    Ref<PictureSource> source;
    std::uint64_t sourceVersion = 0;
    bool freed = false;
    mutable Ref<Picture> half;
    mutable std::uint64_t halfVersion = 0;
};

}

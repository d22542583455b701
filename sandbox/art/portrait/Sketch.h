#pragma once

#include "runtime/art/Pen.h"

#include <functional>

namespace sandbox::portrait {

using rt::Point;
using rt::art::Color;

using Bend = std::function<Point(Point)>;

/** Lines as chains of points that lie close together, so that they can be bent. */
struct Path {
    Path() = default;
    /** From the commands of `Pen::outline`. */
    Path(const char* commands);

    Path bent(const Bend& bend) const;
    Path at(Point place, double scale = 1, double degrees = 0) const;
    Path mirrored() const;
    /** Every line and its mirror image. */
    Path paired() const;
    /** The closed outline of which this path is the right half. */
    Path whole() const;
    /** `count` lines interpolated between this path's first line and its second, each shifted at random by `unrest`. */
    Path fanned(int count, double unrest = 0) const;

    std::vector<std::vector<Point>> lines;
};

/**
 * Paints in the style of inked book illustrations, lit from the upper right. All shapes are distorted by one `Bend`.
 */
class Sketch {
public:
    Sketch(rt::art::Pen& pen, Bend bend)
        : pen(pen)
        , bend(std::move(bend))
    {
    }

    /** Makes the path the pen's shape. */
    rt::art::Pen& area(const Path& path) const;
    void fill(const Path& path, const Color& color) const { area(path).fill(color); }
    void blur(const Path& path, const Color& color, double width) const { area(path).shadow(color, width); }
    /** A shaded shape with an ink outline and a drop shadow. */
    void cloth(const Path& path, const Color& color) const;
    void metal(const Path& path, const Color& color) const;
    void jewel(Point at, double radius, const Color& color) const;
    /** A line of even width with ink at its sides. */
    void cord(const Path& path, const Color& color, double width) const;
    /** Brush strokes with pointed ends, which are widest at this share of their length. */
    void brush(const Path& path, const Color& color, double width, double widestAt = 0.4) const;
    /** Hair, plumes or fur: a lock along every line. */
    void locks(const Path& path, const Color& color, double width) const;
    /** Runs `paint` clipped to the path. */
    void inside(const Path& path, const std::function<void()>& paint) const;

protected:
    rt::art::Pen& pen;

private:
    rt::art::Pen& trace(const Path& path, bool isClosed) const;

    const Bend bend;
};

/** The colour in shadow: darker, and slightly purple. */
Color shaded(const Color& color);

}

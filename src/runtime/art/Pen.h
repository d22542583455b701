#pragma once

#include "Color.h"
#include "runtime/display/Geometry.h"

#include <string_view>
#include <vector>

typedef struct _cairo cairo_t;

namespace rt {
class Picture;
}

#include <numbers>

namespace rt::art {

constexpr double fullCircle = 2 * std::numbers::pi;

/** A linear or radial gradient. */
struct Shade {
    struct Stop {
        double place; // from 0 to 1
        Color color;
    };

    Point from;
    Point to; // for a radial gradient, a point on its rim
    std::vector<Stop> stops;
    bool round = false;
};

/**
 * Draws into a picture: first set a shape, then fill, stroke or shade it. The shape stays until the next one is set.
 */
class Pen {
public:
    explicit Pen(const Picture& picture);
    Pen(const Pen&) = delete;
    ~Pen();

    Pen& box(const Rectangle& area, double radius = 0);
    /** A box with quarter circles cut out of its corners. */
    Pen& notched(const Rectangle& area, double bite);
    Pen& oval(const Rectangle& area);
    Pen& line(const std::vector<Point>& points, bool closed = false);
    /** Runs smoothly through all points. */
    Pen& curve(const std::vector<Point>& points, bool closed = false);
    /** A path in SVG's commands M, L, C, Q and Z, and O for an oval (centre and half sizes). */
    Pen& outline(std::string_view commands);
    /** A written character or word that fills the area as well as it can. */
    Pen& writing(std::string_view text, const Rectangle& area, const char* font);

    /** Moves the shape itself. */
    Pen& shift(Point way);

    Pen& fill(const Color& color);
    Pen& fill(const Shade& shade);
    /** Repeats the picture over the shape. */
    Pen& cover(const Picture& texture, double alpha, double scale = 1);
    Pen& stroke(const Color& color, double width);
    Pen& stroke(const Shade& shade, double width);
    /** A drop shadow; draw it before the shape. */
    Pen& shadow(const Color& color, double blur, Point offset = {});
    /** An inner shadow. */
    Pen& hollow(const Color& color, double blur, Point offset = {});

    /** What is drawn from now on shows only inside the shape, until `unclip`. */
    Pen& clip();
    Pen& unclip();
    /** Moves, scales and rotates the coordinates until `leave`. */
    Pen& enter(Point at, double scaleX = 1, double scaleY = 1, double degrees = 0);
    Pen& leave();

    Rectangle extent() const;

    cairo_t* const context;

private:
    void start(int fillRule = 0);
    void setSource(const Shade& shade);
    void throwShadow(const Color& color, double blur, Point offset, bool inward);
};

}

#pragma once

#include "DisplayObject.h"
#include "Paint.h"

#include <functional>

typedef struct _cairo cairo_t;

namespace rt {

/** Shows drawn figures, each over those before it. Touches on it go to its parent. */
class Shape final : public DisplayObject {
public:
    Shape() { mouseEnabled = false; }

    /** For the figures that begin after this call; without a fill, a figure is invisible. */
    void setFill(const Paint& paint) { fill = paint; }

    void addRectangle(const Rectangle& area);
    void addEllipse(const Rectangle& area);

    /** Begins a figure of lines and curves. */
    void moveTo(Point start);
    void lineTo(Point end);
    /** A quadratic Bézier curve. */
    void curveTo(Point control, Point end);
    /** Goes back to where the figure began. */
    void close();

    void clear();

    Rectangle bounds() const override;
    bool covers(Point own) const override;
    void paint(Canvas& canvas) const override;

protected:
    void signContent(Signature& signature) const override { signature.add(changes); }

private:
    using Step = std::function<void(cairo_t*)>;

    struct Figure {
        Paint fill;
        std::vector<Step> steps;

        void trace(cairo_t* context) const;
        void paint(cairo_t* context) const;
        Rectangle bounds() const;
    };

    void add(const Step& whole);
    void continueWith(const Step& step);

    Paint fill;
    std::vector<Figure> figures;
    std::uint64_t changes = 0;
    mutable std::optional<Rectangle> knownBounds;
};

}

#pragma once

#include "game.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextFormat.h"

namespace game {

/**
 * One picture for a screen's static art and texts, with areas that take taps. It can be the content of a scroll area.
 */
class TapCanvas : public Sprite {
public:
    explicit TapCanvas(Point size, std::uint32_t fill = 0);

    const Ref<Picture>& picture() const { return bitmap->picture; }
    /** Clears the picture and the areas. Children stay. */
    void reset(Point size, std::uint32_t fill = 0);

    // Each returns the area that it has painted.
    /** Without a width or a height the art keeps its own. */
    Rectangle paintArt(const std::string& className, const Rectangle& area, double opacity = 1);
    Rectangle paintPicture(const Ref<Picture>& source, const Rectangle& area, double opacity = 1);
    /**
     * Centred in the band, and smaller if it is too wide. In a direction in which the band has no size, the text begins
     * at its edge.
     */
    Rectangle paintText(const std::string& markup, const TextFormat& format, const Rectangle& band);
    /** In lines that end at this width. */
    Rectangle paintLines(const std::string& markup, const TextFormat& format, Point at, double width);

    /** Where areas overlap, the first takes the tap. A tap on a child goes to the child only. */
    void addArea(const Rectangle& area, const Handler<>& onTapped) { areas.push_back({ area, onTapped }); }

    /** The last finger that came down here has dragged. */
    bool wasDragged() const { return isDragged; }

    double slack = 10; // a finger that strays further, in pixels, drags and doesn't tap

private:
    struct Area {
        Rectangle place;
        Handler<> onTapped;
    };

    Rectangle paintObject(const Ref<DisplayObject>& source, const Rectangle& area, double opacity);
    void startTouch(TouchEvent& event);
    void followTouch(TouchEvent& event);
    void endTouch(TouchEvent& event);

    const Ref<Bitmap> bitmap = make<Bitmap>();
    std::vector<Area> areas;
    Point pressPoint;
    bool isDragged = false;
};

}

#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"

namespace game::kit {

/**
 * Base of the controls that views are made of. Whatever is set in a control takes effect at once with all the rest,
 * before the next frame is drawn.
 */
class Component : public Sprite {
public:
    Component() { redrawLater(); }

    // The size that the control is to have; what it does with it is its own affair.
    void setWidth(double width) override;
    void setHeight(double height) override;

    void redrawLater();
    /** For whoever needs the result now. */
    void redrawNow();

protected:
    virtual void redraw() { }

    Point size; // 0 where none was given

private:
    bool isPending = false;
};

/** The entries of a text like "10,20,30"; none for an empty text. */
Value commaList(const std::string& text);

}

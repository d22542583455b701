#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"

namespace game::kit {

/**
 * Base of the controls that views are made of. Changes to a control are applied together, before the next frame is
 * drawn.
 */
class Component : public Sprite {
public:
    Component() { redrawLater(); }

    // The requested size; each control decides how to use it.
    void setWidth(double width) override;
    void setHeight(double height) override;

    void redrawLater();
    /** Applies pending changes immediately. */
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

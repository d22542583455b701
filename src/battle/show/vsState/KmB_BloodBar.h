#pragma once

#include "VsMember.h"

#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

namespace game {

/** A half of the versus bar. */
enum class VsSide { left, right };

/** A life bar. What was just lost stays for a moment as a red trail. */
class KmB_BloodBar final : public Sprite {
public:
    KmB_BloodBar(double width, double height, VsSide side = VsSide::left);

    bool playMovie = false; // animate changes

    /** Animates the change if the bar showed the same member before. */
    void Refresh(const VsMember& member);
    /** Also shows the numbers on the bar. */
    void show(int life, int maxLife);
    void setColor(double red, double green, double blue);
    /** From 0 to 1. */
    double currentLifeRate() const { return rate; }

private:
    Ref<Shape> addMaskFor(DisplayObject& layer);
    void showRate(int life, int maxLife);
    void moveTrail();

    const Ref<Sprite> layers = make<Sprite>();
    Ref<DisplayObject> lifeLayer;
    Ref<DisplayObject> fullLayer;
    Ref<Shape> trailMask;
    Ref<Shape> lifeMask;
    const Ref<TextField> numbers = make<TextField>();
    double rate = 1;
    std::string only; // `VsMember::only` of the member shown last
};

}

#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/gpu/Texture.h"

namespace game {

/** Where a fighter can be hit. Relative to the position of a fighter that faces right. */
struct EffectAreas {
    Point effectPos; // where blows land
    Rectangle effectRect; // its body
    Rectangle effectBottom; // its feet

    /** The areas of a frame that draws nothing. */
    static EffectAreas none() { return { {}, { -1, -1, 2, 2 }, { -1, -1, 2, 2 } }; }
    static EffectAreas read(const Value& source, const EffectAreas& otherwise);
    void write(const Value& target) const;
};

/** One picture of a fighter, shared by all fighters of its class. */
struct SmallUnit final : Object {
    int index = 1; // a negative index is the mirror image of the positive one
    Ref<gpu::Texture> texture;
    Point basePoint; // the pixel that is drawn at the fighter's position
    double scaleX = 1;
    double scaleY = 1;
    EffectAreas areas = EffectAreas::none();
};

}

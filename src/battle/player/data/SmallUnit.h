#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/gpu/Texture.h"

namespace game {

/** Where effects meet a fighter that faces right, as seen from its place. */
struct EffectAreas {
    Point effectPos; // where blows land
    Rectangle effectRect; // its body
    Rectangle effectBottom; // its feet

    /** Those of a frame that shows nothing. */
    static EffectAreas none() { return { {}, { -1, -1, 2, 2 }, { -1, -1, 2, 2 } }; }
    static EffectAreas read(const Value& source, const EffectAreas& otherwise);
    void write(const Value& target) const;
};

/** One picture of a fighter, shared by all fighters of its class. */
struct SmallUnit final : Object {
    int index = 1; // below 0: the mirror of the picture with that number
    Ref<gpu::Texture> texture;
    Point basePoint; // the pixel that lies on the fighter's place
    double scaleX = 1;
    double scaleY = 1;
    EffectAreas areas = EffectAreas::none();
};

}

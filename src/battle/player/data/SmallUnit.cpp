/*
 * Converts the hit areas to and from a description under the same three keys; an area that the
 * source lacks is taken from `otherwise`, independently of the other two.
 */
#include "SmallUnit.h"

#include "battle/player/simpleCalc.h"

namespace game {

EffectAreas EffectAreas::read(const Value& source, const EffectAreas& otherwise)
{
    return { simpleCalc::toPoint(source["effectPos"], otherwise.effectPos),
        simpleCalc::toRectangle(source["effectRect"], otherwise.effectRect),
        simpleCalc::toRectangle(source["effectBottom"], otherwise.effectBottom) };
}

void EffectAreas::write(const Value& target) const
{
    target.set("effectPos", simpleCalc::toValue(effectPos));
    target.set("effectRect", simpleCalc::toValue(effectRect));
    target.set("effectBottom", simpleCalc::toValue(effectBottom));
}

}

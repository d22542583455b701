/*
 * Detaches display objects, gives them back to the shared pools, and disposes nested data by
 * recursing through lists and records down to a chosen depth.
 */
#include "BattlePools.h"

#include "runtime/display/Bitmap.h"
#include "stage/Releaser.h"

namespace game {

void BattlePools::removeFromParent(const Ref<DisplayObject>& object)
{
    if (object)
        object->removeFromParent();
}

void BattlePools::returnClip(const Ref<DisplayObject>& clip)
{
    removeFromParent(clip);
    returnObject(clip);
}

void BattlePools::releaseDataLevel(const Value& value, int depth)
{
    if (value.kind() == Value::Kind::object) {
        if (auto* bitmap = value.as<Bitmap>(); bitmap && depth <= 0)
            return bitmap->removeFromParent(); // its picture is not disposed
        return Releaser::ReleaseData(value, std::max(depth, 0) + 1); // `Releaser` counts the object itself as a level
    }
    // Taken before the list is cleared or record fields are nulled, so the recursion below can
    // still reach the held values.
    const auto fields = value.fields();
    if (value.isList())
        value.clear();
    for (const auto& [name, held] : fields) {
        if (value.isRecord())
            value.set(name, nullptr);
        // With depth 1, a record's values are released at depth 0: a nested record still has its
        // fields nulled, but what those held is left alone.
        if (depth > 0 && !name.same("0"))
            releaseDataLevel(held, depth - 1);
    }
}

}

#pragma once

#include "Coord.h"
#include "runtime/gpu/Texture.h"

namespace rt {

class Picture;

}

/** Helpers for the stage's lists, data and pictures. */
namespace game::PlayerBaseFun {

/**
 * Removes and returns an element in constant time, by moving the last one to its index. Returns a default value if the
 * index is out of range.
 */
template <class Element> Element DeleteFromList(int index, std::vector<Element>& list)
{
    if (index < 0 || index >= std::ssize(list))
        return {};
    std::swap(list[index], list.back());
    auto taken = std::move(list.back());
    list.pop_back();
    return taken;
}

// With `release`, both functions release the old value recursively.

/** Keeps a field whose value converts to false. */
void DeleteKeyData(const Value& holder, const Value& key, bool release = true);
void SetKeyData(const Value& holder, const Value& key, const Value& value, bool release = true);
/** A deep copy that preserves shared references. */
Value CopyObject(const Value& value);

/** The sum of two coordinate records. A record that is released is left empty. */
Coord getCoordAddition(const Value& a, const Value& b, bool releaseA = false, bool releaseB = false);

/** A record of an atlas's pictures by name, plus the whole atlas as "totalTexture". See gpu/Atlas.h for the format. */
Value createTextureList(const Ref<gpu::Texture>& texture, std::string_view description);
/**
 * A region of the texture, by default all of it. `frame` is the region's size before its transparent edges were
 * trimmed.
 */
Ref<gpu::Texture> createTextureFromTexture(const gpu::Texture& texture, const std::optional<Rectangle>& region = {},
    const std::optional<Rectangle>& frame = {});
/** A copy of `colors` whose alpha is the green channel of `mask`, where the two overlap. */
Ref<Picture> createPicCopyChannel(const Picture& colors, const Picture& mask);

}

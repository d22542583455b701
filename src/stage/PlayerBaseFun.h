#pragma once

#include "Coord.h"
#include "runtime/gpu/Texture.h"

namespace rt {

class Picture;

}

/** Helpers for the stage's lists, data and pictures. */
namespace game::PlayerBaseFun {

/** Takes out one element at once: the last one comes to its place. Gives an empty one when there is no such place. */
template <class Element> Element DeleteFromList(int index, std::vector<Element>& list)
{
    if (index < 0 || index >= std::ssize(list))
        return {};
    std::swap(list[index], list.back());
    auto taken = std::move(list.back());
    list.pop_back();
    return taken;
}

// With `release`, the former value is released at every depth.

/** Leaves a field alone that counts as false. */
void DeleteKeyData(const Value& holder, const Value& key, bool release = true);
void SetKeyData(const Value& holder, const Value& key, const Value& value, bool release = true);
/** What the source shows in two places, the copy shows in both, too. */
Value CopyObject(const Value& value);

/** The sum of two places. Released records are empty afterwards. */
Coord getCoordAddition(const Value& a, const Value& b, bool releaseA = false, bool releaseB = false);

/** The pictures of an atlas by their names, and the atlas itself as "totalTexture". gpu/Atlas.h tells the format. */
Value createTextureList(const Ref<gpu::Texture>& texture, std::string_view description);
/** A part of the texture, or all of it. The frame is the size that the part had before its clear edges were cut off. */
Ref<gpu::Texture> createTextureFromTexture(const gpu::Texture& texture, const std::optional<Rectangle>& region = {},
    const std::optional<Rectangle>& frame = {});
/** The colours of one picture, with the green of the other as alpha where that one reaches. */
Ref<Picture> createPicCopyChannel(const Picture& colors, const Picture& mask);

}

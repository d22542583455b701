/*
 * Implements the stage's helpers for editing records, adding coordinates and building pictures.
 * Those that replace or consume data can pass the old value to Releaser, which frees it even if it
 * is referenced elsewhere, so pass false for shared data.
 */
#include "PlayerBaseFun.h"

#include "Releaser.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Atlas.h"

namespace game::PlayerBaseFun {

void DeleteKeyData(const Value& holder, const Value& key, bool release)
{
    const auto value = holder[key];
    // A field that holds 0 or false therefore stays in the record, and so does its key.
    if (!value)
        return;
    if (release)
        Releaser::ReleaseData(value);
    holder.erase(key);
}

void SetKeyData(const Value& holder, const Value& key, const Value& value, bool release)
{
    const auto former = holder[key];
    // Storing the value that is already there must not release it, or the record would end up
    // holding emptied data.
    if (release && !former.same(value))
        Releaser::ReleaseData(former);
    holder.set(key, value);
}

Value CopyObject(const Value& value) { return copy(value); }

Coord getCoordAddition(const Value& a, const Value& b, bool releaseA, bool releaseB)
{
    // Both records are read before either is released, so a and b may be the same record: {1, 2,
    // 3} passed twice gives (2, 4, 6) even with releaseA.
    const Coord one(a), other(b);
    if (releaseA)
        Releaser::ReleaseData(a);
    if (releaseB)
        Releaser::ReleaseData(b);
    return one + other;
}

Value createTextureList(const Ref<gpu::Texture>& texture, std::string_view description)
{
    const auto textures = record({ { "totalTexture", texture } });
    // A part that is itself named "totalTexture" would replace the whole atlas in the record.
    for (const auto& [name, part] : gpu::cutAtlas(*texture, description))
        textures.set(name, part);
    return textures;
}

Ref<gpu::Texture> createTextureFromTexture(
    const gpu::Texture& texture, const std::optional<Rectangle>& region, const std::optional<Rectangle>& frame)
{
    return texture.part(region.value_or(Rectangle { 0, 0, texture.size.x, texture.size.y }), frame);
}

Ref<Picture> createPicCopyChannel(const Picture& colors, const Picture& mask)
{
    const auto picture = make<Picture>(colors.width, colors.height);
    picture->copyPixels(colors, { 0, 0, double(colors.width), double(colors.height) }, {});
    picture->copyChannel(
        mask, { 0, 0, double(mask.width), double(mask.height) }, {}, Picture::Channel::green, Picture::Channel::alpha);
    return picture;
}

}

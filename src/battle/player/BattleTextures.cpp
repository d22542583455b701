/*
 * Turns a texture and its atlas description into a record of named parts, and builds pictures
 * whose transparency comes from a second image. Texture bytes are read first and then take the
 * same path as a ready texture.
 */
#include "BattleTextures.h"

#include "BattlePools.h"
#include "runtime/gpu/Atlas.h"
#include "runtime/gpu/Pixels.h"
#include "stage/PlayerBaseFun.h"

namespace game {

namespace {

/** A trimmed sub-texture keeps its offset, but reports its trimmed size instead of the original one. */
Ref<gpu::Texture> withoutFrameSize(const Ref<gpu::Texture>& part)
{
    if (!part->frame)
        return part;
    // Pixels, size and place are passed on unchanged; of the frame only x and y are kept, so the
    // original width and height are lost on purpose.
    return make<gpu::Texture>(part->pixels, part->size, part->place, Rectangle { part->frame->x, part->frame->y });
}

}

Value BattleTextures::createTextureList(const Ref<gpu::Texture>& texture, std::string_view atlasXml)
{
    // Also covers bytes that could not be read, because `createByteArrayTexture` passes its result
    // on unchecked.
    if (!texture)
        return {};
    const auto textures = record({ { "totalTexture", texture } });
    for (const auto& [name, part] : gpu::cutAtlas(*texture, atlasXml))
        textures.set(name, withoutFrameSize(part));
    return textures;
}

Value BattleTextures::createByteArrayTexture(const ByteArray& bytes, std::string_view atlasXml)
{
    return createTextureList(gpu::Texture::read(bytes.bytes), atlasXml);
}

Ref<gpu::Texture> BattleTextures::createTextureCopyChannel(const gpu::Texture& colors, const gpu::Texture& mask)
{
    return gpu::Texture::masked(colors, mask);
}

Ref<gpu::Texture> BattleTextures::createTextureCopyChannelBmd(const Picture& colors, const Picture& mask)
{
    return createTextureCopyChannel(gpu::Texture(colors), gpu::Texture(mask));
}

Ref<Picture> BattleTextures::createPicByMask(const std::string& colorClass, const std::string& maskClass)
{
    const auto colors = BattlePools::getClassBmd(colorClass), mask = BattlePools::getClassBmd(maskClass);
    // Both are tested before they are dereferenced, since either lookup can give null.
    return colors && mask ? PlayerBaseFun::createPicCopyChannel(*colors, *mask) : nullptr;
}

}

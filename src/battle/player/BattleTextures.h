#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Texture.h"

namespace game {

/** Cuts and joins a duel's textures. */
class BattleTextures {
public:
    /** A record of an atlas's pictures by their names, and of the atlas itself as "totalTexture". */
    static Value createTextureList(const Ref<gpu::Texture>& texture, std::string_view atlasXml);
    /** The same from a texture file; absent when that is damaged. */
    static Value createByteArrayTexture(const ByteArray& bytes, std::string_view atlasXml);

    /** The colours of one texture, of which as much shows as the other is red. */
    static Ref<gpu::Texture> createTextureCopyChannel(const gpu::Texture& colors, const gpu::Texture& mask);
    static Ref<gpu::Texture> createTextureCopyChannelBmd(const Picture& colors, const Picture& mask);
    /** The colours of one piece of art, with the green of the other as alpha. Nothing when one is missing. */
    static Ref<Picture> createPicByMask(const std::string& colorClass, const std::string& maskClass);
};

}

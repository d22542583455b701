#pragma once

#include "game.h"
#include "runtime/data/ByteArray.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Texture.h"

namespace game {

/** Splits atlases into textures, and combines colours with alpha masks. */
class BattleTextures {
public:
    /** Returns a record of the atlas's sub-textures by name, with the whole texture under "totalTexture". */
    static Value createTextureList(const Ref<gpu::Texture>& texture, std::string_view atlasXml);
    /** The same from the bytes of a texture file; absent if they are damaged. */
    static Value createByteArrayTexture(const ByteArray& bytes, std::string_view atlasXml);

    /** The colours of the first texture, with the red channel of the second as alpha. */
    static Ref<gpu::Texture> createTextureCopyChannel(const gpu::Texture& colors, const gpu::Texture& mask);
    static Ref<gpu::Texture> createTextureCopyChannelBmd(const Picture& colors, const Picture& mask);
    /** The colours of one piece of art, with the green channel of the other as alpha. Null if either is missing. */
    static Ref<Picture> createPicByMask(const std::string& colorClass, const std::string& maskClass);
};

}

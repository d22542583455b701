/*
 * Walks a value and frees what it holds. ReleaseData empties lists and records itself and sends
 * objects to releaseObject, which picks the treatment by type. Bitmaps and sprites lead back into
 * ReleaseData with one level less.
 */
#include "Releaser.h"

#include "runtime/data/ByteArray.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Texture.h"

namespace game::Releaser {

namespace {

void releaseBitmap(Bitmap& bitmap, int depth)
{
    // The parent has to be read before the bitmap is detached.
    const bool isShared = dynamic_cast<Clip*>(bitmap.parent()); // clips of the same art share their pictures
    bitmap.removeFromParent();
    const auto picture = std::exchange(bitmap.picture, nullptr);
    if (!isShared)
        ReleaseData(picture, depth - 1);
}

void releaseSprite(Sprite& sprite, int depth)
{
    sprite.removeFromParent();
    while (const auto child = sprite.childAt(0)) {
        ReleaseData(child, depth - 1);
        // ReleaseData leaves a child attached if the depth is used up or its type isn't handled.
        // Without this line the loop would then see the same first child forever.
        child->removeFromParent();
    }
}

void releaseObject(const Value& data, int depth)
{
    if (auto* texture = data.as<gpu::Texture>())
        texture->dispose();
    else if (auto* bitmap = data.as<Bitmap>())
        releaseBitmap(*bitmap, depth);
    else if (auto* picture = data.as<Picture>())
        picture->free();
    else if (auto* bytes = data.as<ByteArray>())
        bytes->clear();
    else if (auto* sprite = data.as<Sprite>())
        releaseSprite(*sprite, depth);
}

}

void ReleaseData(const Value& data, int depth)
{
    if (depth <= 0)
        return;
    if (data.kind() == Value::Kind::object)
        return releaseObject(data, depth);
    // The fields are saved and the container emptied before the descent, so a record that contains
    // itself is found empty the second time and the recursion ends.
    const auto fields = data.fields();
    data.clear();
    for (const auto& [name, value] : fields)
        if (data.isList() || name.toNumber(1) != 0)
            ReleaseData(value, depth - 1);
}

}

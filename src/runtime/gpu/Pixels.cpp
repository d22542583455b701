/*
 * Turns pictures, picture files or a recorded drawing into pixels that a device receives through
 * `send`.
 */
#include "Pixels.h"

#include "Device.h"
#include "runtime/display/Picture.h"
#include "runtime/display/PictureFile.h"

namespace rt::gpu {

Levels readLevels(std::string_view file)
{
    if (isGtex(file))
        return readGtex(file);
    const auto picture = readPicture(file);
    return picture ? Levels { toLevel(*picture) } : Levels();
}

Pixels::~Pixels()
{
    if (const auto holder = device.lock())
        holder->forget(*this);
}

StoredPixels::StoredPixels(const Picture& picture)
    : Pixels(picture.width, picture.height)
    , levels { toLevel(picture) }
{
}

// The base is built before the member takes the levels over, so the size can still be read from
// them; `at` throws when the list is empty.
StoredPixels::StoredPixels(Levels levels, std::string_view file)
    : Pixels(levels.at(0).width, levels[0].height)
    , levels(std::move(levels))
    , file(file)
{
}

void StoredPixels::replace(const Picture& picture)
{
    levels.resize(1);
    // Works as well when the levels were dropped after an upload, as the resize then makes an
    // empty one to fill.
    fillLevel(levels.front(), picture);
    isSent = false;
}

void StoredPixels::send(Device& device)
{
    if (levels.empty())
        levels = readLevels(file);
    device.receive(levels, *this);
    // Without a file the levels are the one source for a later upload and must stay.
    if (!file.empty())
        levels = {};
}

void DrawnPixels::send(Device& device) { device.receive(drawing, *this); }

}

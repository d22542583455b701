#pragma once

#include "Texture.h"

#include <map>
#include <string>
#include <vector>

namespace rt::gpu {

/** A picture of an atlas. */
struct AtlasPart {
    std::string name;
    Ref<Texture> texture;
};

/**
 * Cuts a texture into the pictures that XML describes: the root holds an element `SubTexture` for each, with `name`,
 * its region in `x`, `y`, `width` and `height`, optionally the frame of a trimmed picture in `frameX`, `frameY`,
 * `frameWidth` and `frameHeight`, and `rotated="true"` where it is stored rotated. A damaged description gives no
 * pictures, and a log line.
 */
std::vector<AtlasPart> cutAtlas(const Texture& texture, std::string_view description);

/** Many pictures in one texture, known by name. */
class Atlas final : public Object {
public:
    Atlas(const Ref<Texture>& texture, std::string_view description);

    /** Null when there is none of this name. */
    Ref<Texture> picture(const std::string& name) const;
    /** All whose names begin with the prefix, in the order of their names. */
    std::vector<Ref<Texture>> pictures(std::string_view prefix) const;

    /** Frees the texture and all pictures, even while others still hold them. */
    void dispose();

private:
    Ref<Texture> texture;
    std::map<std::string, Ref<Texture>, std::less<>> parts;
};

}

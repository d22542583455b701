#pragma once

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** A picture loaded from a URL, in the stage's top right corner. */
class CornerIcon final : public BasePatterns {
public:
    /** `spareArt` is shown when the picture can't be loaded. */
    explicit CornerIcon(const std::string& spareArt = "");

    /** The old picture stays until the new one has loaded. */
    void load(const std::string& address);

private:
    void onPicture(const std::string& address, const Value& picture, const Ref<WebRequest>&);
    void onFailure(const std::string& address);
    void show(const Ref<Picture>& picture);

    const std::string spareArt;
    std::string wanted;
    const Ref<Bitmap> bitmap = make<Bitmap>();
};

}

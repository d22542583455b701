#pragma once

#include "module/gendetails/rules/ShownGeneral.h"
#include "runtime/display/Bitmap.h"
#include "toolkit/PictureLoads.h"

#include <map>

namespace game {

/** The picture of a general's stage of awakening, with the degree written into it. */
class AwakeningPicture final : public Bitmap {
public:
    void show(const ShownGeneral& general);

private:
    void onPicture(const std::string& key, const Ref<Picture>& loaded);
    void CombineAwakenPic();

    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::map<std::string, Ref<Picture>> juexingPicObj;
    std::string awakenKey;
    std::optional<BaseFun::Awakening> awakening; // empty if hidden from the player
};

}

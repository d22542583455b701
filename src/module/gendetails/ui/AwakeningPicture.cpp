/*
 * Shows the awakening picture that fits the general's sex and stage, loading each file once and
 * keeping it by key. Both the cached and the freshly loaded case end in CombineAwakenPic, which
 * works from the current awakenKey and awakening. Secret generals get a neutral picture without
 * text.
 */
#include "AwakeningPicture.h"

#include "app/LanguageInfo.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"

namespace game {

void AwakeningPicture::show(const ShownGeneral& general)
{
    awakening = general.isSecret() ? std::nullopt : std::optional(general.awakening);
    awakenKey = awakening ? (general.isMale() ? "man_" : "woman_") + std::to_string(awakening->index + 1) : "canotc";
    // Earlier loads are dropped because CombineAwakenPic goes by the current key, not by that of
    // the picture which arrives.
    loads->drop();
    if (juexingPicObj.contains(awakenKey))
        CombineAwakenPic();
    else
        loads->load(Resource::getInstance().GetTruePath("res/awaken/" + awakenKey + ".jpg"),
            handler(this, &AwakeningPicture::onPicture, awakenKey));
}

void AwakeningPicture::onPicture(const std::string& key, const Ref<Picture>& loaded)
{
    juexingPicObj[key] = loaded;
    CombineAwakenPic();
}

void AwakeningPicture::CombineAwakenPic()
{
    constexpr Point juexingPicCfg { 300, 192 };
    // By stage; higher stages use the last.
    constexpr Point awakenPosInPic[] { { 95, 65 }, { 105, 65 }, { 145, 65 }, { 180, 65 } };
    // The text is drawn on a copy, so the cached picture stays blank for a general with another
    // degree.
    picture = juexingPicObj[awakenKey]->clone();
    if (awakening) {
        const auto [left, top] = awakenPosInPic[std::min(awakening->index, 3)];
        BaseFun::DrawStrToCanvas(picture,
            LanguageInfo::text("gendetail_totalawaken", { { "awaken", std::to_string(awakening->degree) } }),
            mainFormat(24, 0xFFEA97), int(left), int(top));
    }
    setWidth(juexingPicCfg.x);
    setHeight(juexingPicCfg.y);
}

}

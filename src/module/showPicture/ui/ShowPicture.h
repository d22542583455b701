/*
 * Declares a picture screen of which getInstance() hands out one shared instance, so the item, the
 * bitmaps and the button container are state that its methods share from one opening to the next.
 * The handler onNoPicture() does nothing but take the loading tip away: it gives no message and
 * doesn't close.
 */
#pragma once

#include "app/CUi.h"
#include "module/showPicture/ShowPicItem.h"
#include "runtime/display/Bitmap.h"
#include "services/BaseCfg.h"

namespace game {

/** Fills the stage with a picture, a text and buttons. */
class ShowPicture final : public CUi {
public:
    static ShowPicture& getInstance() { return single<ShowPicture>(); }

    void init() override;
    void release() override;
    void refresh() override;

private:
    void showTitle();
    void loadPicture();
    void onPicture(const Value& picture, const Ref<WebRequest>& request);
    void onNoPicture() { HideLoadingTip(); }
    void drawCorners(const Ref<Picture>& canvas) const;
    void showText(const Rectangle& pictureArea);
    void showButtons();
    void press(const std::string& name);
    void close();
    void closeUnanswered();
    void order(const char* name, const Value& data) const;

    OnlyOne<ShowPicture> onlyOne { BaseCfg::SINGLETON_MSG };
    Ref<ShowPicItem> item;
    Ref<DisplayObject> closeButton;
    Ref<Bitmap> title, picture, text;
    Ref<Sprite> buttons;
};

}

#pragma once

#include "module/lists/genlist/api/render/GenListCellRender.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/**
 * The action bar's summary of a general: portrait, name, figures, equipment and followers. y = 0 is the bottom of his
 * row.
 */
class GenSummary final : public Sprite {
public:
    explicit GenSummary(const Ref<GenCellArt>& art);

    void show(const Ref<genDB>& general);
    /** Drops the row, and cancels the loading of its portrait. */
    void forget();

private:
    Ref<Bitmap> addPiece(Point place, Point size = {});
    void refreshHeadBm();
    void onCompleteLoadPic(const Ref<Picture>& head);
    void refreshGenInfo() const;
    void refreshStatus() const;

    const Ref<GenCellArt> art;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    const Ref<Bitmap> portrait = addPiece({ 10, -110 }, { 108, 108 });
    const Ref<Bitmap> nameLine = addPiece({ 0, 0 });
    const Ref<Bitmap> loyaltyLine = addPiece({ 0, 25 });
    const Ref<Bitmap> panel = addPiece({ 162, -110 }, { 568, 110 });
    const Ref<Bitmap> equipment = addPiece({ 760, -110 }, { 172, 22 });
    const Ref<Bitmap> retinue = addPiece({ 760, -86 }, { 172, 22 });
    Ref<genDB> row;
};

}

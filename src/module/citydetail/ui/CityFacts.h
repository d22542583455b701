#pragma once

#include "module/citydetail/rules/ShownCity.h"
#include "toolkit/PortraitView.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"

namespace game {

/** A city's picture, its rows of figures and its introduction. */
class CityFacts final : public TapCanvas {
public:
    CityFacts();

    /** Shows everything but the tax and food rows. */
    void show(const ShownCity& shown);
    /** Shows the tax and food rows. `preview` is { getMoney, getFoods }, or absent until the server has replied. */
    void showYield(const ShownCity& shown, const Value& preview);

private:
    enum Row { level, junzhu, fangyu, renkou, shuishou, zhengliang, wujiang, zaiye, guanya };

    void paintBack();
    void write(Row row, const ShownCity& shown, const std::string& markup, std::uint32_t color = 0xFFFFFF);
    void showPictures(const Value& city);
    void onNamePicture(const Ref<Picture>& loaded);

    std::vector<Ref<ValueBand>> values;
    const Ref<PortraitView> head;
    const Ref<Bitmap> namePicture = make<Bitmap>();
    const Ref<PictureLoads> nameLoads = make<PictureLoads>();
    Value namedCity;
    const Ref<Bitmap> introduction = make<Bitmap>();
};

}

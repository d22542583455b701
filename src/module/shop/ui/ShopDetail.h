#pragma once

#include "ShopCanvas.h"
#include "module/shop/rules/ShopGoods.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/bag/Prop.h"

namespace game {

/** The shop's right half: a help picture, or the chosen prop with its price and buttons. */
class ShopDetail final : public Object {
public:
    explicit ShopDetail(const Ref<ShopCanvas>& canvas);

    void showPlaceholder();
    void show(const ShopChoice& choice, bool isForSale);
    void release();

    /** Empty while the help picture is shown. */
    const std::optional<ShopChoice>& choice() const { return shown; }
    /** The order of the button with this index, counted from the right; empty for none. */
    std::string actionAt(std::size_t index) const { return index < actions.size() ? actions[index] : ""; }
    Rectangle actionArea(std::size_t index) const;

    const Ref<Prop> curselectprop = make<Prop>();

private:
    void onHelpPicture(const Ref<Picture>& picture);
    void drawTitle();
    void drawActions(bool isForSale);
    void drawPrices();
    void drawPrice(const ShopPrice& price, Point at);
    void drawName(double y);
    void drawGains(double y);
    void drawLimits(double y);
    Rectangle drawText(const std::string& markup, const TextFormat& format, Point at, double wrapWidth = 0);

    const Ref<ShopCanvas> canvas;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    const Point corner; // the top left of the selected prop's cell
    std::map<std::string, Ref<DisplayObject>> buttons; // by order name
    std::vector<std::string> actions;
    std::optional<ShopChoice> shown;
    bool isDisOrDetail = false; // the help picture is shown
};

}

#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"

namespace game {

/** How a button of the menu looks. */
struct MenuBtnData {
    static constexpr auto MenuBtn_Big = "big";
    static constexpr auto MenuBtn_Small = "small";

    std::string type = {};
    std::string icon = {}; // the class of its art
};

/** One button of the menu. Its picture is drawn once. */
class CMenuBtnView final : public Sprite {
public:
    explicit CMenuBtnView(const MenuBtnData& data);

    const MenuBtnData btnData;
    Value lists; // the entries of its drop-down list, each { name, key }
    bool slt = false; // can be selected

private:
    Ref<Picture> paint() const;
};

}

#pragma once

#include "module/lists/userlist/api/userDB.h"

namespace game {

/** The bar under a lord's row, with what the player can do about him. It covers the stage. */
class userExpandButs final : public Sprite {
public:
    /** `top` is the row's lower edge. Orders come without their prefix; an empty one only closes the bar. */
    userExpandButs(const userDB& lord, int top, const Handler<const std::string&>& onOrder);

private:
    void addHead(const userDB& lord);
    /** False when there are none for him. */
    bool addButtons(const userDB& lord);
    void addTip(const std::string& markup, Point shift);
    void press(const std::string& order, TouchEvent& touch);

    const Handler<const std::string&> onOrder;
    const Ref<Sprite> strip = make<Sprite>();
};

}

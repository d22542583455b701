#pragma once

#include "module/lists/userlist/api/userDB.h"

namespace game {

/** The action bar under a lord's row. It catches the taps on the whole stage. */
class userExpandButs final : public Sprite {
public:
    /** `top` is the row's lower edge. `onOrder` gets an order without its prefix; an empty one only closes the bar. */
    userExpandButs(const userDB& lord, int top, const Handler<const std::string&>& onOrder);

private:
    void addHead(const userDB& lord);
    /** Returns false if this lord has no buttons. */
    bool addButtons(const userDB& lord);
    void addTip(const std::string& markup, Point shift);
    void press(const std::string& order, TouchEvent& touch);

    const Handler<const std::string&> onOrder;
    const Ref<Sprite> strip = make<Sprite>();
};

}

#pragma once

#include "app/ConstInfo.h"

namespace game {

/** Which buttons the menu bar shows. */
class switchMainUi final : public Object {
public:
    static constexpr auto TYPE_1st = "mapMenu";
    static constexpr auto TYPE_2nd = "world";

    static switchMainUi& getInstance() { return single<switchMainUi>(); }

    const std::string& Type() const { return type; }
    /** New players have a map menu of their own. */
    void setType(const std::string& next)
    {
        type = next == TYPE_1st && ConstInfo::getInstance().isNewPlayer ? "mapMenuNew" : next;
    }

    int msgNum = 0; // mails that the player has seen
    int genMsgNum = 0;
    std::string UserListType; // the key of the list of players that was chosen last

private:
    OnlyOne<switchMainUi> onlyOne { "switchMainUi Singleton already constructed!" };
    std::string type;
};

}

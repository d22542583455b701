#pragma once

#include "game.h"
#include "runtime/App.h"

namespace game {

/** The way to the accounts of the channel that the game is published on. */
class AccountManager final : public Object {
public:
    static AccountManager& getInstance() { return single<AccountManager>(); }

    void showFloatButton(double x, double y);
    void hideFloatButton();
};

}

#pragma once

#include "UserListItem.h"
#include "runtime/core/App.h"

namespace game {

class switchUserlist final : public Object {
public:
    static switchUserlist& getInstance() { return single<switchUserlist>(); }

    Ref<UserListItem> curItem; // the current or most recent options
    Ref<UserListItem> shownItem; // those of the lords on the screen, while others are fetched or refused

private:
    OnlyOne<switchUserlist> onlyOne { "switchUserlist Singleton already constructed!" };
};

}

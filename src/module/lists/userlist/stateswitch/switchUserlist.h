#pragma once

#include "UserListItem.h"
#include "runtime/core/App.h"

namespace game {

class switchUserlist final : public Object {
public:
    static switchUserlist& getInstance() { return single<switchUserlist>(); }

    Ref<UserListItem> curItem; // the current or most recent options
    Ref<UserListItem> allowedItem; // the latest that were not refused; after a refusal the screen returns to them

private:
    OnlyOne<switchUserlist> onlyOne { "switchUserlist Singleton already constructed!" };
};

}

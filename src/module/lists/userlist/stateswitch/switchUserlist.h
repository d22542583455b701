#pragma once

#include "UserListItem.h"
#include "runtime/core/App.h"

namespace game {

class switchUserlist final : public Object {
public:
    static switchUserlist& getInstance() { return single<switchUserlist>(); }

    Ref<UserListItem> curItem; // what the list shows, or has shown last

private:
    OnlyOne<switchUserlist> onlyOne { "switchUserlist Singleton already constructed!" };
};

}

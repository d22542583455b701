#pragma once

#include "UserListItem.h"
#include "runtime/core/App.h"

namespace game {

class switchUserlist final : public Object {
public:
    static switchUserlist& getInstance() { return single<switchUserlist>(); }

    Ref<UserListItem> curItem; // the current or most recent options

private:
    OnlyOne<switchUserlist> onlyOne { "switchUserlist Singleton already constructed!" };
};

}

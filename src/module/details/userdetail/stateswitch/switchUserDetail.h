#pragma once

#include "app/ConstInfo.h"

namespace game {

/** Whose card the module shows when it opens next. */
struct UserDetailDspItem {
    std::string UID;
    void clearStyle() { UID = ConstInfo::getInstance().uid; }
};

/** Holds the next opening of a lord's card. */
class switchUserDetail final : public Object {
public:
    static switchUserDetail& getInstance() { return single<switchUserDetail>(); }

    UserDetailDspItem& getItem() { return item; }

private:
    UserDetailDspItem item;
};

}

#pragma once

#include "app/ConstInfo.h"
#include "services/BaseCfg.h"

namespace game {

/** Whose card the module shows when it opens next. */
struct UserDetailDspItem {
    std::string UID;
    void clearStyle() { UID = ConstInfo::getInstance().uid; }
};

/** The parameters with which a lord's card opens next. */
class switchUserDetail final : public Object {
public:
    static switchUserDetail& getInstance() { return single<switchUserDetail>(); }

    UserDetailDspItem& getItem() { return item; }
    void clearStyle() { item.clearStyle(); }

private:
    OnlyOne<switchUserDetail> onlyOne { BaseCfg::SINGLETON_MSG };
    UserDetailDspItem item;
};

}

/*
 * Fills in a data request, taking the uid that `ConstInfo` holds at that moment if none is given.
 */
#include "AskDataItem.h"

#include "ConstInfo.h"

namespace game {

AskDataItem::AskDataItem(const std::string& type, const std::string& nodePath, const Handler<const Value&>& callBackFun,
    const std::string& uid, int force)
    : type(type)
    , nodePath(nodePath)
    , callBackFun(callBackFun)
    , uid(uid.empty() ? ConstInfo::getInstance().uid : uid)
    , force(force)
{
}

}

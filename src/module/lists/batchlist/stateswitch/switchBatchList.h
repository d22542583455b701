#pragma once

#include "module/lists/batchlist/proxy/IProxyBatchNet.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "runtime/core/App.h"

namespace game {

/** One order for many generals. */
struct BatchStyle {
    // Who hears { callBackObj } when the list closes; nobody without a notice.
    std::string openerModuleName;
    std::string openerCommandName;
    Value openerParamsObj;

    std::string UID;
    std::string title;
    std::vector<std::string> workingGensList; // keys, in the order of their turns
    Ref<IProxyBatchNet> batchNetProxy;
    std::string openEventType;

    // What practices and moves send.
    int cbType = -1;
    int workType = -1;
    int workTime = -1;
    int destcity = -1;

    // A button in place of the last confirmation.
    std::string extend_BtnLabel;
    Handler<> extend_BtnCallBackFun;

    /** Generals who rest need only one request for all of them. */
    static bool isAllAtOnce(const std::string& openEventType)
    {
        return openEventType == logicNameOf(genListEventType::GenList_BatchRest);
    }
};

/** What the batch list carries out when it opens next. */
class switchBatchList final : public Object, public BatchStyle {
public:
    static switchBatchList& getInstance() { return single<switchBatchList>(); }

    void clearStyle() { static_cast<BatchStyle&>(*this) = {}; }

private:
    OnlyOne<switchBatchList> onlyOne { BaseCfg::SINGLETON_MSG };
};

}

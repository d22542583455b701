#pragma once

#include "module/lists/batchlist/proxy/IProxyBatchNet.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "runtime/core/App.h"

namespace game {

/** The parameters of a batch: one order for many generals. */
struct BatchStyle {
    // The notice that is posted with { callBackObj } when the list closes; may be empty.
    std::string openerModuleName;
    std::string openerCommandName;
    Value openerParamsObj;

    std::string UID;
    std::string title;
    std::vector<std::string> workingGensList; // keys, in the order of their requests
    Ref<IProxyBatchNet> batchNetProxy;
    std::string openEventType;

    // Request fields for practices and moves.
    int cbType = -1;
    int workType = -1;
    int workTime = -1;
    int destcity = -1;

    // An optional button that replaces the OK button at the end.
    std::string extend_BtnLabel;
    Handler<> extend_BtnCallBackFun;
    bool hasExtension() const { return !extend_BtnLabel.empty() && extend_BtnCallBackFun; }

    /** True for resting, which needs only one request for all generals. */
    static bool isAllAtOnce(const std::string& openEventType)
    {
        return openEventType == logicNameOf(genListEventType::GenList_BatchRest);
    }
};

/** The batch that the batch list runs when it opens next. */
class switchBatchList final : public Object, public BatchStyle {
public:
    static switchBatchList& getInstance() { return single<switchBatchList>(); }

    void clearStyle() { static_cast<BatchStyle&>(*this) = {}; }

private:
    OnlyOne<switchBatchList> onlyOne { BaseCfg::SINGLETON_MSG };
};

}

#include "CmdDrawLottery.h"

#include "app/View.h"
#include "module/drawLottery/constInfo/ETDrawLottery.h"
#include "module/drawLottery/proxy/ProxyDrawLottery.h"
#include "words/words.h"

namespace game {

namespace {

/** The index is 0 for one draw and 1 for nine; for an exchange it is the item's id. */
Value lotteryPayload(const Value& index)
{
    return record({ { "uid", ownUid() }, { "gid", 200 }, { "type", 666 }, { "atype", 42 }, { "index", index } });
}

}

void CmdDrawLottery::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    if (!body["type"])
        return;
    dispatch<CmdDrawLottery>(body["param"] ? body["param"][0] : body["type"], body,
        {
            { ETDrawLottery::Close, &CmdDrawLottery::close },
            { ETDrawLottery::Chou, &CmdDrawLottery::drawOnce },
            { ETDrawLottery::Chou9, &CmdDrawLottery::drawNine },
            { ETDrawLottery::DuiHuan, &CmdDrawLottery::exchange },
            { ETDrawLottery::GetRecordYesterday, &CmdDrawLottery::askForRecord },
        });
}

Ref<ProxyDrawLottery> CmdDrawLottery::proxy() const
{
    return GetProxy<ProxyDrawLottery>(moduleName, ETDrawLottery::PROXYNAME);
}

void CmdDrawLottery::close() { view.hideUi(moduleName); }

void CmdDrawLottery::drawOnce() { proxy()->chou(lotteryPayload(0)); }

void CmdDrawLottery::drawNine() { proxy()->chou(lotteryPayload(1)); }

void CmdDrawLottery::exchange(const Value& answer)
{
    if (answer["btnSltIndex"].toInt() == 1)
        proxy()->duihuan(lotteryPayload(answer["param"][1]));
    else
        SetNotice(moduleName, ETDrawLottery::ReturnOK, record({ { "returndata", nullptr } }));
}

void CmdDrawLottery::askForRecord() { proxy()->getRecordYesterday(); }

}

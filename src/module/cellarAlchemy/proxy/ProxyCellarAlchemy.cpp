/*
 * Sends the requests for cellars and furnaces one at a time. Each order becomes a `Request` for
 * `RememberLoading`, which queues it unless the same one is already there; `LoadNext` sends the
 * first in the queue when none is running. A reply and a failure both lead to `endRequest`, which
 * starts the next. The notice about a reply goes out before its updates are merged.
 */
#include "ProxyCellarAlchemy.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/cellarAlchemy/rules/ProductChoices.h"
#include "module/cellarAlchemy/rules/ProductionKind.h"
#include "runtime/data/Json.h"
#include "services/Split.h"
#include "words/words.h"

namespace game {

void ProxyCellarAlchemy::onRegister()
{
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyCellarAlchemy::onRelogin));
}

void ProxyCellarAlchemy::upgrade(int tab, const std::string& cityID)
{
    if (cityID.empty())
        return;
    const int type = tab == ProductionTab::cellar ? BusinessType::cellarUpgrade : BusinessType::alchemyUpgrade;
    RememberLoading({ type, record({ { "cityID", cityID } }), CellarAlchemyEventType::buildStart, tab, cityID }, false);
}

void ProxyCellarAlchemy::produce(int tab, const std::string& cityID, const Making& making)
{
    if (cityID.empty())
        return;
    const int type = tab == ProductionTab::cellar ? BusinessType::cellarMake : BusinessType::alchemyMake;
    const auto param = record({ { "cityID", cityID }, { ProductionKind::ofTab(tab).tables.products, making.product },
        { "multiple", 0 }, { "isCompNow", making.isCompNow ? 1 : 0 } });
    // Single orders go to the front of the queue and overtake those of a batch.
    RememberLoading({ type, param, CellarAlchemyEventType::makeStart, tab, cityID, making.product }, !making.isBatch);
}

void ProxyCellarAlchemy::MultiSpeedup(int tab)
{
    RememberLoading(
        { BusinessType::FinishAllProduction, record({ { "type", tab } }), CellarAlchemyEventType::multiSpeedUp, tab },
        true);
}

void ProxyCellarAlchemy::MultiMakeup(int tab, const Value& productLists, const Value& rows)
{
    // The index of a stored entry also finds its row and its product list. A row that is absent or
    // not idle, or has no product at the chosen place, gets no request.
    for (const auto& [index, entry] : ProductChoices::stored().fields()) {
        const auto* row = rows[index].as<CityDataStruct>();
        if (!row || row->building(tab).nowType != ProductionBuilding::idle)
            continue;
        if (const auto product = productLists[index][ProductChoices::productIndex(entry, tab)])
            produce(tab, row->cid, { .product = propKey(product), .isBatch = true });
    }
}

void ProxyCellarAlchemy::RentOtherCellarAlchemy(const std::string& cityKey)
{
    RememberLoading({ BusinessType::CITY_RentCelAlc, record({ { "cityid", cityKey } }) }, true);
}

// The notice, tab and city aren't compared: the business type and the parameters alone are what is
// sent.
bool ProxyCellarAlchemy::Request::isSameAs(const Request& other) const
{
    return businessType == other.businessType && writeJson(param) == writeJson(other.param);
}

void ProxyCellarAlchemy::RememberLoading(const Request& request, bool isUrgent)
{
    const auto isSame = [&](const Request& other) { return other.isSameAs(request); };
    // A second tap on the same button adds nothing while its request waits or runs.
    if ((running && isSame(*running)) || std::ranges::any_of(queue, isSame))
        return;
    // An urgent request goes before earlier urgent ones too: if A is running and B, then C, come
    // in, C is sent before B.
    queue.insert(isUrgent ? queue.begin() : queue.end(), request);
    LoadNext();
}

void ProxyCellarAlchemy::LoadNext()
{
    if (running || queue.empty())
        return;
    const auto request = queue.front();
    // Set before sending, so that an order arriving meanwhile is just queued. `request` is a copy,
    // because `pop_front` destroys the element.
    running = request;
    queue.pop_front();
    send(request.businessType, request.param,
        { .progress = true,
            .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyCellarAlchemy::LoadPhpOk, request),
            .onFailure = handler(this, &ProxyCellarAlchemy::endRequest) });
}

void ProxyCellarAlchemy::LoadPhpOk(const Request& request, const Value& reply)
{
    const bool isRefused = reply["msg"] == "err";
    if (reply["msg"] && !isRefused && request.notice)
        DispatchBuildEvent(request, reply["act"]);
    ReturnUpData(reply["update"]);
    // A refusal drops the requests still waiting, so the rest of a batch isn't sent.
    if (isRefused)
        queue.clear();
    // After a success the notice carries the act's message, so the act itself is handed on just
    // for a refusal or for a request without a notice, such as renting.
    if (isRefused || !request.notice)
        ReturnAct(reply["act"]);
    endRequest();
}

void ProxyCellarAlchemy::DispatchBuildEvent(const Request& request, const Value& acts)
{
    const auto body
        = record({ { "cityID", list({ request.cityID }) }, { "type", request.notice }, { "nowTab", request.tab } });
    if (request.producs)
        body.set("producs", request.producs);
    const auto act = acts[0].toText();
    // The part after the first "|" becomes the message: "a|b|c" gives "b".
    if (const auto fields = BaseFun::split(act, '|'); fields.size() > 1 && !fields[1].empty())
        body.set("msg", fields[1]);
    SetNotice(moduleName, request.notice, body);
}

void ProxyCellarAlchemy::endRequest()
{
    running.reset();
    LoadNext();
}

void ProxyCellarAlchemy::onRelogin()
{
    queue.clear();
    // Otherwise `LoadNext` would go on waiting for a request from before the login.
    running.reset();
}

}

/*
 * Sends the request to combine and reports the outcome, as a notice to the screen or, if that no
 * longer shows the pair, as a message. Picks from the list pass through here as notices too.
 */
#include "ProxyCombineGens.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/combineGens/constInfo/ETCombineGens.h"
#include "module/combineGens/ui/combineGens.h"
#include "module/shell/lookUps.h"

namespace game {

namespace {

std::string outcomeText(const Value& outcome)
{
    auto text
        = LanguageInfo::text("combineGens_getGen") + "：" + generalName(generalRow(outcome["newGen"]["id"])) + "<br>";
    text += LanguageInfo::text("combineGens_getGift") + "：";
    for (const auto& [id, count] : outcome["getprop"].fields())
        if (const auto prop = propRow(id))
            text += prop["name"].toText() + '*' + count.toText() + ' ';
    return text;
}

}

void ProxyCombineGens::genSelected(const Value& answer) { SetNotice(moduleName, ETCombineGens::GEN_SELECTED, answer); }

void ProxyCombineGens::combineGens(const Value& order)
{
    send(BusinessType::CombineGenerals, order,
        { .tip = true,
            .progress = true,
            .before = handler(this, &ProxyCombineGens::onOutcome),
            .onFailure = handler(this, &ProxyCombineGens::onNoOutcome) });
}

void ProxyCombineGens::onOutcome(const Value& reply)
{
    // A reset or a change of tab empties the slots as well, so a success is then told by message
    // too.
    if (isOk(reply) && !game::combineGens::getInstance().showsChoice())
        return AddMsg(outcomeText(reply["returndata"])); // the player has closed the screen
    // The screen's handler reads `type`, so a failure arrives there as "err" and leaves the choice
    // as it is.
    reply.set("type", reply["msg"]);
    SetNotice(moduleName, ETCombineGens::GEN_COMBINED, reply);
}

}

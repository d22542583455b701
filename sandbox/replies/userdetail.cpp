/*
 * Ends a lord's curse and grudge together for one payment.
 */
#include "server/Replies.h"
#include "server/WorldTime.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

void removeAfflictions(Call& call)
{
    const std::string ends[] { "0.analytics.hasCursed.endTime", "0.analytics.beGrudged.endTime" };
    // An end time still to come means an active affliction; one is enough to go on.
    require(!hasCome(call.lord[ends[0]]) || !hasCome(call.lord[ends[1]]), "主公身上没有诅咒或怨念");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["removeDebuffCost"].toInt()));
    // Times that were never set stay unset.
    for (const auto& end : ends)
        if (call.lord[end])
            call.lord.set(end, 0);
}

const Replies userdetail { { { game::BusinessType::RemoveAfflictions, &removeAfflictions } } };

}

}

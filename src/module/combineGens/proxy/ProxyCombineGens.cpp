#include "ProxyCombineGens.h"

#include "app/BusinessType.h"
#include "module/combineGens/constInfo/ETCombineGens.h"

namespace game {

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
    reply.set("type", reply["msg"]);
    SetNotice(moduleName, ETCombineGens::GEN_COMBINED, reply);
}

}

#include "ProxyCombineGens.h"

#include "module/combineGens/constInfo/ETCombineGens.h"

namespace game {

namespace {

constexpr int combiningRequest = 926;

}

void ProxyCombineGens::genSelected(const Value& answer) { SetNotice(moduleName, ETCombineGens::GEN_SELECTED, answer); }

void ProxyCombineGens::combineGens(const Value& order)
{
    send(combiningRequest, order,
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

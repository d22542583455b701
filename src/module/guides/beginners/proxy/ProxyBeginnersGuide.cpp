/*
 * Controls the life of the guide's runner, which is made at the first start for a new player and
 * fed with the ModulesManager from the AllGuides proxy. Before that, the other calls do nothing.
 */
#include "ProxyBeginnersGuide.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/guides/all/proxy/ProxyAllGuidesModuleData.h"

namespace game {

void ProxyBeginnersGuide::startBeginnersGuide()
{
    if (!ConstInfo::getInstance().isNewPlayer)
        return;
    const auto known = GetProxy<ProxyAllGuidesModuleData>(ModuleName::AllGuides, AllGuidesProxyName::AllGuides);
    if (!known)
        return;
    if (!runner)
        runner = make<BeginnersGuideStartRSL>();
    runner->start(known->modulesStatus, Ref<Sprite>(&View::getInstance().getContainByName("guides")));
}

void ProxyBeginnersGuide::startNextBeginnersGuideNow()
{
    if (runner)
        runner->startNextBeginnersGuideNow();
}

void ProxyBeginnersGuide::overBeginnersGuide()
{
    // The runner itself is kept, so a later start can reuse it with a new step; releaseGuide drops
    // it too.
    if (runner)
        runner->release();
}

void ProxyBeginnersGuide::releaseGuide()
{
    overBeginnersGuide();
    runner = nullptr;
}

}

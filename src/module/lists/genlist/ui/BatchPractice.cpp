/*
 * Builds a bar of work buttons over a cover of the stage and reports the player's pick through one
 * callback. The buttons come from a fixed table, filtered by the kind of general. Button taps and
 * taps elsewhere both end in `choose`, with the work type or `cancelled`. The bar does not remove
 * itself here, so that is left to the owner of the callback.
 */
#include "BatchPractice.h"

#include "app/LanguageInfo.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "services/Drawing.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"

#include <ranges>

namespace game {

namespace {

struct PracticeChoice {
    const char* label; // suffix of the label's key
    BatchPractice::ShowType showType;
    int workType;
};

// The order of the rows is the order of the buttons from left to right.
constexpr PracticeChoice CFG_BUT[] = {
    { "business", BatchPractice::forOfficials, ProxyGenList::Work_Business },
    { "bandits", BatchPractice::forOfficers, ProxyGenList::Work_Bandits },
    { "increasePop", BatchPractice::forOfficials, ProxyGenList::Work_IncreasePopulation },
    { "collectionForage", BatchPractice::forOfficers, ProxyGenList::Work_CollectionForage },
    { "lecture", BatchPractice::forOfficials, ProxyGenList::Work_Lecture },
    { "treasure", BatchPractice::forOfficers, ProxyGenList::Work_Treasure },
    { "teach", BatchPractice::forOfficers, ProxyGenList::Work_Teach },
    { "exercise", BatchPractice::forBoth, ProxyGenList::Work_Exercise },
    { "SearchGen", BatchPractice::forOfficials, ProxyGenList::Work_SearchGen },
};

}

BatchPractice::BatchPractice(ShowType showType, const Handler<int>& selectCallBack)
    : selectCallBack(selectCallBack)
{
    const auto& settings = ConstInfo::getInstance();
    add(stageCover());
    onTap.add(handler(this, &BatchPractice::choose, cancelled));

    const auto bar = make<Bitmap>(make<Picture>(settings.STAGEW, 60, false, opaqueBackground()));
    BaseFun::drawInto(bar->picture, BaseFun::GetObjByClassName("CDsp_Spr_SelectBar"), bar->bounds());
    bar->y = settings.STAGEH - bar->height();
    add(bar);

    double left = settings.STAGEW - 20;
    // Buttons are placed from the right edge, hence the reversed table. On a stage 1000 wide, the
    // last matching row gets x = 860, the one before it 740, and so on.
    for (const auto& row : CFG_BUT | std::views::reverse) {
        // Rows marked `forBoth` pass for either kind of general.
        if (row.showType != forBoth && row.showType != showType)
            continue;
        const auto choice = make<button>();
        choice->setLabel(LanguageInfo::text(std::string("genList_expButsName_practice_") + row.label));
        choice->setBackFilters(tint::blue());
        choice->x = left -= 120;
        choice->y = bar->y + 2 + half(bar->height() - choice->height());
        choice->onTap.add(handler(this, &BatchPractice::choose, row.workType));
        add(choice);
    }
}

void BatchPractice::choose(int workType, TouchEvent& event)
{
    // Without the stop, a tap on a button would go on to the handler of the whole sprite and
    // report `cancelled` as well.
    event.stop();
    selectCallBack(workType);
}

}

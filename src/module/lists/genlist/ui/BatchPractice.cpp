#include "BatchPractice.h"

#include "app/LanguageInfo.h"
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

constexpr PracticeChoice CFG_BUT[] = {
    { "business", BatchPractice::forOfficials, 101 },
    { "bandits", BatchPractice::forOfficers, 102 },
    { "increasePop", BatchPractice::forOfficials, 103 },
    { "collectionForage", BatchPractice::forOfficers, 104 },
    { "lecture", BatchPractice::forOfficials, 105 },
    { "treasure", BatchPractice::forOfficers, 106 },
    { "teach", BatchPractice::forOfficers, 107 },
    { "exercise", BatchPractice::forBoth, 108 },
    { "SearchGen", BatchPractice::forOfficials, 4 },
};

}

BatchPractice::BatchPractice(ShowType showType, const Handler<int>& selectCallBack)
    : selectCallBack(selectCallBack)
{
    const auto& settings = ConstInfo::getInstance();
    add(stageCover());
    onTap.add(handler(this, &BatchPractice::choose, cancelled));

    const auto bar = make<Bitmap>(make<Picture>(settings.STAGEW, 60, false, 0xFF000000 | settings.BACKGROUND_RGB));
    BaseFun::drawInto(bar->picture, BaseFun::GetObjByClassName("CDsp_Spr_SelectBar"), bar->bounds());
    bar->y = settings.STAGEH - bar->height();
    add(bar);

    double left = settings.STAGEW - 20;
    for (const auto& row : CFG_BUT | std::views::reverse) {
        if (row.showType != forBoth && row.showType != showType)
            continue;
        const auto choice = make<button>();
        choice->setLabel(LanguageInfo::text(std::string("genList_expButsName_practice_") + row.label));
        choice->setBackFilters(tint::blue());
        choice->x = left -= 120;
        choice->y = bar->y + 8;
        choice->onTap.add(handler(this, &BatchPractice::choose, row.workType));
        add(choice);
    }
}

void BatchPractice::choose(int workType, TouchEvent& event)
{
    event.stop();
    selectCallBack(workType);
}

}

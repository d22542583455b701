#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Which generals the list shows, and what the player may do there. */
struct GenListStyle {
    std::string UID; // whose generals

    // Filters. The lists let only what they hold pass; absent ones let everything pass.
    Value switch_showCity; // ids of cities; -1 stands for every own one
    Value switch_showMaster; // -1 own employed generals, -2 own free ones, -4 own jailed ones
    bool switch_hideAppoint = true; // those who hold a post of their own city
    bool switch_hideWorking = false;
    bool switch_hideNoWorking = false;
    bool switch_hideCivilian = false;
    bool switch_hideMilitaryPost = false;

    int control_selectMaxGensNum = 0; // 0: the player only looks
    std::string control_selectGensTip; // above the list
    std::string control_noSelectGensTip; // when there is nobody to show
    bool control_showBatchRest = false;
    bool control_showBatchPractice = false;
    bool control_showBatchPayToBut = false;
    bool control_showBanquetMinisters = false;
    std::string control_saveGensNumToCookieKey; // under it, the store remembers that the generals have become many

    std::string sort_SortPowClass = "module.lists.genlist.api.conditionals.csort_ByStatus";
    bool sort_IsDescending = true;
    std::string sort_SaveKey; // under it, the store remembers how the player sorts
};

/** What the list of generals shows when it opens next. */
class GenListDspItem final : public Object, public GenListStyle {
public:
    GenListDspItem() { clearStyle(); }
    void clearStyle();
};

}

#pragma once

#include "GenSort.h"

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Selects the warnings and the cost text that are shown while the player picks generals. */
enum class GenSelectRule { none, SelectFightGens, SelectFightGensToOthers };

/**
 * The options of the list of generals, called its "opening": which generals it shows, and what the player may do there.
 * A general's id is a number; his key is that number after a "g".
 */
struct GenListStyle {
    // The opener is sent { startUid, param, selectGens (ids), data { cityID } } for a pick, and { param } for a close.
    std::string openerModuleName = {};
    std::string openerCommandName = {};
    Value openerParamsArr = {}; // comes back as `param`

    std::string UID = {}; // the lord whose generals are listed

    bool switch_hideWorking = false;
    bool switch_hideNoWorking = false;
    bool switch_hideCivilian = false;
    bool switch_hideMilitaryPost = false;
    bool switch_hideGirl = false;
    bool switch_hideBoy = false;
    bool switch_hideHasLieutenant = false;
    int switch_hideGenLowerLevel = 0; // the lowest stored level that is shown
    bool switch_hideMyGenInJail = false;
    bool switch_hideAppoint = true; // hides holders of a post in an own city
    static constexpr bool switch_hideHiddenOpposition = true; // hides free generals not yet discovered

    // Each of these filters is off while it is empty.
    Value switch_showTheseGens = {}; // keys
    Value switch_showTheseConfGens = {}; // ids of rows in the table of generals
    Value switch_showByQuality = list();
    std::string switch_showByFirstname = {}; // the family name
    Value switch_showGensByChapter = {};
    Value switch_showCity = {}; // ids of cities; -1 stands for every own one
    Value switch_showMaster = {}; // masters' ids, or these codes for the player's own list:
    static constexpr int servingGenerals = -1, freeGenerals = -2, jailedGenerals = -4;
    Value switch_hideGensById = {};
    Value switch_hideGensByConfId = {};

    int control_selectMaxGensNum = 0; // 0: no selection; a tap opens the action bar
    bool control_isCloseAfterSelectGens = true;
    Value control_defalutSelectGens = {}; // ids of the generals who are preselected
    Value control_noDoGens = {}; // by a general's key, the reason why he can't be selected
    Value control_noDoGensTip = {}; // the text of each reason
    std::string control_selectGensTip = {}; // "@maxDspGens@" becomes the number of rows
    std::string control_noSelectGensTip = {}; // shown if no general passes the filters
    std::string control_saveGensNumToCookieKey = {}; // store key for the one-time hint about many generals
    // The list updates both, and shows them again at its next refresh.
    int control_curPage = 0;
    double control_scrollH = 0; // scroll offset, 0 or negative
    bool control_showBatchPayToBut = false;
    bool control_showBatchRest = false;
    bool control_showBatchPractice = false;
    bool control_showBanquetMinisters = false;
    bool control_showQuickRest = false;
    GenSelectRule control_selectClass = GenSelectRule::none;

    // The list updates these when the player sorts.
    bool sort_IsDescending = true;
    GenSort sort_SortPowClass = GenSort::csort_ByStatus;
    std::string sort_SaveKey = {}; // the key under which the local store keeps the sort
    std::string fixCityID = {}; // the city that csort_BySameCity favours

    bool isSelecting() const { return control_selectMaxGensNum > 0; }
    /** True if the player's own generals are listed. */
    bool isOwnList() const;
};

/** One set of options for the list of generals. */
class GenListDspItem final : public Object, public GenListStyle {
public:
    static constexpr bool Open = true;
    static constexpr bool Close = false;
    enum { QUALITY_0, QUALITY_1, QUALITY_2, QUALITY_3, QUALITY_4 };

    GenListDspItem() { clearStyle(); }

    void clearStyle();
    /** A deep copy. */
    Ref<GenListDspItem> clone() const;
};

}

#pragma once

#include "GenSort.h"

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What warns of generals that the player picks, and describes his choice. */
enum class GenSelectRule { none, SelectFightGens, SelectFightGensToOthers };

/** Which generals the list shows, and what the player may do there. Ids of generals have no "g"; keys have it. */
struct GenListStyle {
    // The opener hears { startUid, param, selectGens (ids), data { cityID } } of a choice, and { param } of a close.
    std::string openerModuleName = {};
    std::string openerCommandName = {};
    Value openerParamsArr = {}; // comes back as `param`

    std::string UID = {}; // whose generals

    bool switch_hideWorking = false;
    bool switch_hideNoWorking = false;
    bool switch_hideCivilian = false;
    bool switch_hideMilitaryPost = false;
    bool switch_hideGirl = false;
    bool switch_hideBoy = false;
    bool switch_hideHasLieutenant = false;
    int switch_hideGenLowerLevel = 0; // the lowest stored level that shows
    bool switch_hideMyGenInJail = false;
    bool switch_hideAppoint = true; // those who hold a post of their own city
    static constexpr bool switch_hideHiddenOpposition = true; // free generals whom nobody has found yet

    // Each of these lists filters only when it holds something.
    Value switch_showTheseGens = {}; // keys
    Value switch_showTheseConfGens = {}; // ids of rows in the table of generals
    Value switch_showByQuality = list();
    std::string switch_showByFirstname = {}; // the family name
    Value switch_showGensByChapter = {};
    Value switch_showCity = {}; // ids of cities; -1 stands for every own one
    Value switch_showMaster = {}; // -1 own employed generals, -2 own free ones, -4 own jailed ones, else a master's id
    Value switch_hideGensById = {};
    Value switch_hideGensByConfId = {};

    int control_selectMaxGensNum = 0; // 0: the player only looks
    bool control_isCloseAfterSelectGens = true;
    Value control_defalutSelectGens = {}; // ids of those who are selected at first
    Value control_noDoGens = {}; // by a general's key, the reason why he can't be selected
    Value control_noDoGensTip = {}; // by reason, its text
    std::string control_selectGensTip = {}; // "@maxDspGens@" becomes the number of rows
    std::string control_noSelectGensTip = {}; // when there is nobody to show
    std::string control_saveGensNumToCookieKey = {}; // under it, the store remembers that the generals have become many
    int control_curPage = 0;
    double control_scrollH = 0; // the list writes it back; 0 at the top, less further down
    bool control_showBatchPayToBut = false;
    bool control_showBatchRest = false;
    bool control_showBatchPractice = false;
    bool control_showBanquetMinisters = false;
    bool control_showQuickRest = false;
    GenSelectRule control_selectClass = GenSelectRule::none;

    // The list writes the player's choice back.
    bool sort_IsDescending = true;
    GenSort sort_SortPowClass = GenSort::csort_ByStatus;
    std::string sort_SaveKey = {}; // under it, the store remembers how the player sorts
    std::string fixCityID = {}; // the city that csort_BySameCity favours

    bool isSelecting() const { return control_selectMaxGensNum > 0; }
    /** The player's own generals are listed. */
    bool isOwnList() const;
};

/** One opening of the list of generals. */
class GenListDspItem final : public Object, public GenListStyle {
public:
    static constexpr bool Open = true;
    static constexpr bool Close = false;
    enum { QUALITY_0, QUALITY_1, QUALITY_2, QUALITY_3, QUALITY_4 };

    GenListDspItem() { clearStyle(); }

    void clearStyle();
    /** Its lists and maps are its own. */
    Ref<GenListDspItem> clone() const;
};

}

#pragma once

#include "module/lists/genlist/api/genDB.h"
#include "module/lists/genlist/stateswitch/GenListDspItem.h"

/** The rules for selecting generals in the list, and the messages about a selection. */
namespace game::GenSelection {

/** True if `control_noDoGens` has a reason why he can't be selected. */
bool isBarred(const genDB& row, const GenListStyle& opening);
GenRows withoutBarred(GenRows rows, const GenListStyle& opening);
/** The text from `control_noDoGensTip` for a tapped general; usually empty. */
std::string getGenTipMsg(const genDB& row, const GenListStyle& opening);

// These three return the selected rows, the earliest selected first.
GenRows atOpening(const GenRows& rows, const GenListStyle& opening);
/**
 * Deselects a selected general, or selects another unless he is barred. In the second case a full selection drops its
 * earliest row, even for a barred general.
 */
GenRows afterTap(GenRows selected, const Ref<genDB>& row, const GenListStyle& opening);
GenRows byChance(const GenRows& pageRows, const GenListStyle& opening);

/** The rule's warning against selecting this general; empty if it has none. He can still be selected. */
std::string selectErrorTip(GenSelectRule rule, const genDB& row);
/** The text with the cost of the selected generals' march; empty without a selection or the formulas. */
std::optional<std::string> selectChangeMsg(const GenRows& selected);

}

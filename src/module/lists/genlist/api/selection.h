#pragma once

#include "genDB.h"

#include "module/lists/genlist/stateswitch/GenListDspItem.h"

/** Which generals the player may choose in the list, and what he is told of his choice. */
namespace game::GenSelection {

/** The opener has named a reason why he can't be chosen. */
bool isBarred(const genDB& row, const GenListStyle& opening);
GenRows withoutBarred(GenRows rows, const GenListStyle& opening);
/** What the opener says of a general who is tapped; mostly nothing. */
std::string getGenTipMsg(const genDB& row, const GenListStyle& opening);

// Each gives the chosen rows, the oldest choice first.
GenRows atOpening(const GenRows& rows, const GenListStyle& opening);
/** A chosen general leaves. Any other joins unless he is barred, and a full selection loses its oldest either way. */
GenRows afterTap(GenRows selected, const Ref<genDB>& row, const GenListStyle& opening);
GenRows byChance(const GenRows& pageRows, const GenListStyle& opening);

/** Why the rule would rather not have him chosen; empty when it has nothing against him. It only warns. */
std::string selectErrorTip(GenSelectRule rule, const genDB& row);
/** What the march of the chosen generals will cost; nothing when that can't be told. */
std::optional<std::string> selectChangeMsg(const GenRows& selected);

}

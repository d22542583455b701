#pragma once

#include "words/words.h"

// Reads cached player data and tables; nothing is fetched. The player's own data and all tables are cached from the
// start-up on. A missing value counts as false.
namespace game {

/** The node at a dotted path, such as "2.gens.g7". Without a user's id, of the player himself. */
Value playerData(const std::string& path, const std::string& uid = "");
/** The rows of a table, such as "generalConProp". */
Value tableData(const std::string& table);
inline Value pubinfo() { return tableData("pubinfo"); }

// Records, by number or key.
Value generalRecord(const Value& gid, const std::string& uid = "");
Value cityRecord(const Value& cid, const std::string& uid = "");

/** How many of a prop the player has, in all his stacks. */
int propsHeld(const Value& id);

inline int ownVipLevel() { return playerData("0.vipLevel").toInt(); }
/** What a privilege such as "privilege24" grants at the player's VIP level. */
inline Value ownPrivilege(const char* name) { return pubinfo()["privilegeObj"][name]["ratio"][ownVipLevel()]; }

// Rows of the tables, by the `id` of a record.
Value generalRow(const Value& id);
Value cityRow(const Value& id);
Value propRow(const Value& id);

}

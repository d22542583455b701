/*
 * Resolves numbers or keys to records and rows in the cached data. Player lookups pass through
 * playerData and table lookups through tableData, so both kinds of path are built in one place.
 */
#include "lookUps.h"

#include "app/ShellNames.h"
#include "proxy/ProxyFixedData.h"
#include "proxy/ProxyUser.h"

namespace game {

Value playerData(const std::string& path, const std::string& uid)
{
    // The proxy is fetched on every call and may not be registered yet, in which case the answer
    // is an absent Value.
    const auto players
        = Model::getInstance().retrieveProxy<ProxyUser>(std::string(ModuleName::shell) + ShellProxyName::UserData);
    return players ? players->GetUserData(uid.empty() ? ownUid() : uid, path) : Value();
}

Value tableData(const std::string& table) { return ProxyFixedData::lookUp(table + ".data"); }

Value generalRecord(const Value& gid, const std::string& uid)
{
    return playerData(Collection::generals, uid)[generalKey(gid)];
}

Value cityRecord(const Value& cid, const std::string& uid) { return playerData(Collection::cities, uid)[cityKey(cid)]; }

int propsHeld(const Value& id)
{
    const Value key = propKey(id);
    // Summed as a double, since several large stacks could overflow an int. Stacks of 30 and 12
    // give 42.
    double count = 0;
    for (const auto& stack : playerData(Collection::props).fields())
        if (stack.value["id"] == key)
            count += stack.value["number"].toInt();
    return Value(count).toInt();
}

Value generalRow(const Value& id) { return tableData("generalConProp")[generalKey(id)]; }
Value cityRow(const Value& id) { return tableData("cityConProp")[cityKey(id)]; }
Value propRow(const Value& id) { return tableData("propsConProp")[propKey(id)]; }

}

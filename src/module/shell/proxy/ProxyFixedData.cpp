/*
 * Brings the tables to the versions that the server lists, reading from the device what is current
 * and fetching the rest. Control runs as a chain of callbacks: version list, index, stored files,
 * then one request per outdated table, until FixedDataReady reports the step complete. Each table
 * is a record in `data`, whose `netver` and `localver` decide where its content comes from. Its
 * marks `local`, `net` and `save` are 0 while that work is pending. SetStateNet must run before
 * the index is read, because index rows are matched only against records that exist.
 */
#include "ProxyFixedData.h"

#include "ProxyGameState.h"
#include "ProxyUser.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/Model.h"
#include "app/ShellNames.h"
#include "runtime/core/Log.h"
#include "services/Cookie.h"
#include "services/DataTree.h"
#include "services/Envelope.h"
#include "services/FileManager.h"
#include "services/Resource.h"

namespace game {

namespace {

constexpr int nowhere = -1; // the version of a table that is not stored on this device

/** Names come from the server. One that could escape the folder gets no file, so its table is fetched every time. */
std::string pathOf(const std::string& name)
{
    // The parameter is unsigned because std::isalnum is undefined for negative values, which a
    // plain char can hold for bytes outside ASCII.
    const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '-'; };
    if (name.empty() || !std::all_of(name.begin(), name.end(), isPlain))
        return {};
    return ProxyFixedData::RESOURCE_PATH + name + ".cfg";
}

std::string indexPath()
{
    std::string path = ProxyFixedData::RESOURCE_PATH;
    return path += ProxyFixedData::DATA_CFG_PATH;
}

/** Also true for a table that replaces "task" at some stage. */
bool isMissionTable(const std::string& name, const Value& pubinfo)
{
    const auto replacesTask = [&](const Field& stage) { return stage.value["cfgName"] == name; };
    return name == "missionsinfo" || name == "mission" || name == "task"
        || std::ranges::any_of(pubinfo["conCfg"]["task"].fields(), replacesTask);
}

// Gives an absent Value when the loader delivered something other than a ByteArray; onIndex tells
// that apart from an index of the wrong form.
Value readObject(const Value& bytes)
{
    auto* array = bytes.as<ByteArray>();
    return array ? array->readObject() : Value();
}

bool isOnDevice(const Value& table) { return table["localver"] == table["netver"]; }

}

void ProxyFixedData::InitCftData()
{
    curStepIndex = "start";
    LoadCfgNet();
    AddStatisticsNew(83);
}

void ProxyFixedData::LoadCfgNet(bool afterWakeUp)
{
    curStepIndex = "LoadCfgNet";
    // The flag is bound to both handlers and arrives before the reply. After a wake-up both return
    // at once, so such a request leaves the tables and the start-up chain alone.
    ServerInterface(BusinessType::GET_ALLCFGVER, record(), handler(this, &ProxyFixedData::onVersions, afterWakeUp),
        handler(this, &ProxyFixedData::onVersionsFailed, afterWakeUp));
}

void ProxyFixedData::onVersions(bool afterWakeUp, const Value& reply)
{
    if (afterWakeUp)
        return;
    const auto versions = reply["returndata"]["cfgVerArr"];
    // An empty list is acceptable if pubinfo is already in memory: SetStateNet then keeps the
    // tables it has and finishes at once.
    const bool isMissing = versions.size() == 0 && !GetFixedData("pubinfo.data"); // no play without any table
    if (reply["msg"] != ConstInfo::LOAD_SUCCESS || !versions.isList() || isMissing) {
        curStepIndex = "LoadCfgNetok_err";
        ErrorReport(1, reply ? BaseFun::JSONEncode(reply) : replyText());
        onVersionsFailed(false);
        return;
    }
    curStepIndex = "LoadCfgNetok_ok";
    AddStatisticsNew(84);
    SetStateNet(versions);
}

void ProxyFixedData::onVersionsFailed(bool afterWakeUp)
{
    if (afterWakeUp)
        return;
    AddStatisticsNew(85);
    showError(LanguageInfo::text("shell_load_php_return_error"));
}

void ProxyFixedData::showError(const std::string& text)
{
    AddMsg(text, { .callBackEvtType = ShellEventType::ErrorOrder, .callBackModuleName = ModuleName::shell });
}

void ProxyFixedData::SetStateNet(const Value& versions)
{
    if (versions.size() == 0) {
        curStepIndex = "SetStateNet0";
        FixedDataReady();
        return;
    }
    listed.clear();
    for (const auto& entry : versions.items()) {
        const auto text = entry.toText();
        // An entry has the form "task|12", giving the name "task" and version 12. Without a bar
        // the whole text is the name, and both positions are clamped to the length because substr
        // throws beyond it.
        const auto bar = std::min(text.find('|'), text.size());
        const auto name = text.substr(0, bar);
        listed.insert(name);
        if (!data.has(name))
            data.set(name, record());
        data[name].set("netver", Value(text.substr(std::min(bar + 1, text.size()))).toInt());
        data[name].set("localurl", "");
        // Until the index says otherwise, a listed table counts as not stored. Content from an
        // earlier pass stays in the record, but `localver` alone makes the table due again.
        data[name].set("localver", nowhere);
    }
    curStepIndex = "SetStateNet1";
    LoadCfgLocal();
}

void ProxyFixedData::LoadCfgLocal()
{
    curStepIndex = "LoadCfgLocal";
    const auto path = Resource::getInstance().GetTruePath(indexPath());
    if (!FileManager::getInstance().IsExists(path)) // as in a new player's first start
        return onNoIndex();
    LoadURL(make<WebRequest>(path), CNetItem::TYPE_BINARY, handler(this, &ProxyFixedData::onIndex),
        handler(this, &ProxyFixedData::onNoIndex));
}

void ProxyFixedData::onIndex(const Value& bytes, const Ref<WebRequest>&)
{
    const auto index = readObject(bytes);
    // A broken or empty index doesn't stop the start. No local version gets set, so the listed
    // tables are all fetched.
    if (index.isList() && index.size() > 0)
        SetStateLocal(index);
    else if (!index.isAbsent())
        curStepIndex = "LoadCfgLocalOk_err";
    LoadDataLocal();
}

void ProxyFixedData::onNoIndex() { LoadDataLocal(); }

void ProxyFixedData::SetStateLocal(const Value& index)
{
    for (const auto& row : index.items()) {
        const auto name = row["name"].toText();
        curStepIndex = "SetStateLocal_" + name;
        const auto table = data[name];
        // Skips rows for tables without a record, and rows whose path isn't the one that pathOf
        // gives for the name.
        if (!table || row["localurl"] != pathOf(name))
            continue;
        table.set("localurl", row["localurl"]);
        table.set("localver", row.has("localver") ? row["localver"] : Value(nowhere));
    }
    curStepIndex = "LoadData";
}

bool ProxyFixedData::isOver(const char* work) const
{
    // Only an explicit 0 is pending. A table that never got the mark doesn't hold up the others.
    for (const auto& [name, table] : data.fields())
        if (table[work].same(0))
            return false;
    return true;
}

void ProxyFixedData::LoadDataLocal()
{
    std::vector<Value> tables;
    // All marks are set before the first read begins. A read that can't start ends within the loop
    // below, and with later tables still unmarked isOver would move on to the network too early.
    for (const auto& [name, table] : data.fields())
        if (table["localver"] != nowhere && isOnDevice(table) && table["localurl"]) {
            table.set("local", 0);
            tables.push_back(table);
        }
    auto& files = FileManager::getInstance();
    for (const auto& table : tables) {
        const auto path = table["localurl"].toText();
        // A file in the storage directory takes precedence over the one in the application's
        // directory.
        const bool isStored = files.IsExists(Resource::getInstance().SAVE_PATH() + path);
        const auto* directory = isStored ? FileItem::applicationStorageDirectory : FileItem::applicationDirectory;
        if (!files.readFile(path, handler(this, &ProxyFixedData::onTableRead, table),
                handler(this, &ProxyFixedData::onTableNotRead, table), directory))
            onTableNotRead(table);
    }
    curStepIndex = "LoadDataLocal" + std::to_string(tables.size());
    if (tables.empty())
        LoadDataNet();
}

void ProxyFixedData::onTableRead(const Value& table, const std::string&, const Ref<ByteArray>& bytes)
{
    const auto content = bytes->readObject();
    // Another running game, perhaps on another server, may have stored a version that the index doesn't name.
    if (content["finished"] && content["ver"].toInt() == table["localver"].toInt())
        table.set("data", content);
    else
        table.set("localver", nowhere);
    endRead(table);
}

void ProxyFixedData::onTableNotRead(const Value& table)
{
    // Resetting the version turns a failed read into a download, since LoadDataNet treats such a
    // table as due.
    table.set("localver", nowhere);
    endRead(table);
}

void ProxyFixedData::endRead(const Value& table)
{
    table.set("local", 1);
    if (isOver("local"))
        LoadDataNet();
}

void ProxyFixedData::LoadDataNet()
{
    needUpdataCfg.clear();
    for (const auto& [name, table] : data.fields()) {
        // Tables that the server no longer lists are never due. A listed one is skipped only if
        // its stored version matches and its content was really read: versions 7 and 7 with data
        // need no request, 6 and 7 do.
        const bool isDue
            = listed.contains(name.toText()) && (table["localver"] == nowhere || !isOnDevice(table) || !table["data"]);
        table.set("net", isDue ? 0 : 1);
        if (isDue)
            needUpdataCfg.push_back(name.toText() + '|');
    }
    if (needUpdataCfg.empty()) {
        curStepIndex = "LoadDataNet0";
        FixedDataReady();
        return;
    }
    curStepIndex = "LoadDataNet1";
    LoadDataSingleNet();
}

void ProxyFixedData::LoadDataSingleNet()
{
    if (needUpdataCfg.empty()) {
        curStepIndex = "LoadDataSingleNet over";
        CftDataReady();
        return;
    }
    // Tables are requested strictly one after another, because `curLoadCfg` is what tells the
    // handlers which table a reply belongs to. It keeps the trailing bar that the request needs,
    // as in "task|", and the handlers cut it off.
    curLoadCfg = needUpdataCfg.front();
    needUpdataCfg.pop_front();
    curStepIndex = "LoadDataSingleNet" + curLoadCfg;
    ServerInterface(BusinessType::GETINFO_CFG, record({ { "p", list({ curLoadCfg }) } }),
        handler(this, &ProxyFixedData::onTable), handler(this, &ProxyFixedData::onTableFailed));
}

void ProxyFixedData::onTable(const Value& reply)
{
    const auto name = curLoadCfg.substr(0, curLoadCfg.size() - 1);
    const auto content = reply["returndata"][name];
    if (reply["msg"] != ConstInfo::LOAD_SUCCESS || content["finished"].toInt() == 0) {
        onTableFailed();
        return;
    }
    curStepIndex = "LoadDataSingleNetOk" + curLoadCfg;
    const auto table = data[name];
    // The version inside the content replaces the listed one, so that what is stored later carries
    // the version it really has.
    table.set("netver", content["ver"].toInt());
    table.set("data", content);
    table.set("net", 1);
    table.set("localurl", pathOf(name));
    // Saving after each table keeps those already received, even if a later request fails.
    SaveDataToLocal();
    LoadDataSingleNet();
}

void ProxyFixedData::onTableFailed()
{
    // Dropping the queue ends the chain, so FixedDataReady isn't reached and the step stays
    // incomplete.
    needUpdataCfg.clear();
    curStepIndex = "LoadNetCfgErr" + curLoadCfg;
    const auto& settings = ConstInfo::getInstance();
    showError(LanguageInfo::text("shell_cfg_err",
        { { "[cfg]", curLoadCfg.substr(0, curLoadCfg.size() - 1) },
            { "[server]", settings.SetSelectServer["serverName"].toText() }, { "[uid]", settings.uid } }));
}

void ProxyFixedData::CftDataReady()
{
    const bool isComplete = isOver("net");
    curStepIndex = isComplete ? "CftDataReady1" : "CftDataReady0";
    if (!isComplete) {
        showError(LanguageInfo::text("shell_load_php_return_error"));
        return;
    }
    FixedDataReady();
    SaveDataToLocal();
}

void ProxyFixedData::FixedDataReady()
{
    curStepIndex = "FixedDataReady";
    GetProxy<ProxyGameState>(ModuleName::shell, ShellProxyName::GameState)
        ->setStepComplete(ProxyGameState::STEP_GET_FIXEDDATA);
    if (const auto pubinfo = GetFixedData("pubinfo.data"))
        ConstInfo::getInstance().showPause = pubinfo["showPause"].toInt();
}

void ProxyFixedData::SaveDataToLocal()
{
    curStepIndex = "SaveDataToLocal";
    auto& files = FileManager::getInstance();
    if (!files.isSupported())
        return;
    for (const auto& [name, table] : data.fields()) {
        const auto path = table["localurl"].toText();
        // Passes over tables without content, without a usable path, or already stored in the
        // current version. Repeated calls thus don't rewrite a table once its write has been
        // recorded.
        if (!table["data"] || path.empty() || (table["localver"] != nowhere && isOnDevice(table)))
            continue;
        table.set("save", 0);
        const auto bytes = make<ByteArray>();
        bytes->writeObject(table["data"]);
        files.writeFile(path, handler(this, &ProxyFixedData::onSaved, table),
            handler(this, &ProxyFixedData::onNotSaved, table), bytes);
        if (isMissionTable(name.toText(), data["pubinfo"]["data"])) {
            // The cookie is emptied along with the change of a mission table, so nothing kept in
            // it outlives the replaced rows.
            Cookie::getInstance().rootCookie.set("missionCookie", nullptr);
            Cookie::getInstance().FlushCookie();
        }
    }
    curStepIndex = "SaveDataToLocalok";
}

void ProxyFixedData::endSave(const Value& table, const Value& localver)
{
    table.set("save", 1);
    table.set("localver", localver);
    // The index waits for the last pending write, so a new version is named there only after its
    // file's write has ended.
    if (isOver("save"))
        saveIndex();
}

void ProxyFixedData::saveIndex()
{
    const auto index = list();
    for (const auto& [name, table] : data.fields())
        index.push(record({ { "name", name }, { "localurl", table["localurl"] }, { "localver", table["localver"] } }));
    const auto bytes = make<ByteArray>();
    bytes->writeObject(index);
    // Nothing waits for this write. If it fails, an older index names older versions, and the
    // tables concerned are fetched again at the next start.
    FileManager::getInstance().writeFile(indexPath(), {}, {}, bytes);
}

Value ProxyFixedData::GetFixedData(const std::string& path) const
{
    return path.empty() ? nullptr : BaseFun::GetValueByNodeName(data, ReplaceCfgName(path));
}

Value ProxyFixedData::lookUp(const std::string& path)
{
    // The proxy may not be registered yet; callers then get an absent Value.
    const auto tables = Model::getInstance().retrieveProxy<ProxyFixedData>(
        std::string(ModuleName::shell) + ShellProxyName::FixedData);
    return tables ? tables->GetFixedData(path) : Value();
}

std::string ProxyFixedData::ReplaceCfgName(const std::string& path) const
{
    const auto point = std::min(path.find('.'), path.size());
    // Reads `data` directly, since GetFixedData would call back into this method without end. With
    // "task2" as the `cfgName` of step2, the path "task.data.5" becomes "task2.data.5" at stage 2.
    // A table without variants, or without one for this stage, keeps its path.
    const auto variants = data["pubinfo"]["data"]["conCfg"][path.substr(0, point)];
    if (!variants)
        return path;
    const auto variant = variants["step" + std::to_string(stage())];
    return variant ? variant["cfgName"].toText() + path.substr(point) : path;
}

int ProxyFixedData::stage() const
{
    const auto player = GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)
                            ->GetUserData(ConstInfo::getInstance().uid, "0");
    // A nonzero `isxu` gives stage 0, otherwise the stage is `isTwo` plus one. The cap keeps it
    // within the configured steps: `isTwo` 2 gives 3, but with a `maxStepIndex` of 2 the result is
    // 2.
    const int reached = player["isxu"].toInt() != 0 ? 0 : player["isTwo"].toInt() + 1;
    return std::min(reached, data["pubinfo"]["data"]["maxStepIndex"].toInt());
}

}

#pragma once

#include "app/CProxy.h"
#include "runtime/data/ByteArray.h"

#include <deque>
#include <set>

namespace game {

/**
 * The server's configuration tables. A table whose version the server has not changed comes from the files of this
 * device, every other one from the server.
 */
class ProxyFixedData final : public CProxy {
public:
    static constexpr auto RESOURCE_PATH = "res/cfg/";
    static constexpr auto DATA_CFG_PATH = "fixeddata.cfg"; // lists the versions that are stored on this device

    /** Loads all tables, and then completes the start-up's step. */
    void InitCftData();
    /** Asks for the tables' versions. With `afterWakeUp`, the answer starts no loading. */
    void LoadCfgNet(bool afterWakeUp = false);

    /**
     * The value at a path like "pubinfo.data.showPause"; null when there is none. Depending on the player's progress,
     * another table may be read instead of the named one.
     */
    Value GetFixedData(const std::string& path) const;
    /** The same, for code outside commands and proxies; absent before the start-up. */
    static Value lookUp(const std::string& path);

    std::string curStepIndex; // the loading's progress, for the report of a start-up that hangs

private:
    void onVersions(bool afterWakeUp, const Value& reply);
    void onVersionsFailed(bool afterWakeUp);
    void SetStateNet(const Value& versions);

    void LoadCfgLocal();
    void onIndex(const Value& bytes, const Ref<WebRequest>& request);
    void onNoIndex();
    void SetStateLocal(const Value& index);
    void LoadDataLocal();
    void onTableRead(const Value& table, const std::string& path, const Ref<ByteArray>& bytes);
    void onTableNotRead(const Value& table);
    void endRead(const Value& table);

    void LoadDataNet();
    void LoadDataSingleNet();
    void onTable(const Value& reply);
    void onTableFailed();
    void CftDataReady();
    void FixedDataReady();
    void showError(const std::string& text);

    void SaveDataToLocal();
    void onSaved(const Value& table) { endSave(table, table["netver"]); }
    void onNotSaved(const Value& table) { endSave(table, -1); }
    void endSave(const Value& table, const Value& localver);
    void saveIndex();

    std::string ReplaceCfgName(const std::string& path) const;
    int stage() const;
    /** True when no table has that work ("local", "net" or "save") pending. */
    bool isOver(const char* work) const;

    /**
     * By name: { netver, localurl, localver, local, net, save, data }. A `local`, `net` or `save` of 0 tells that the
     * table is being read, fetched or written.
     */
    const Value data = record();
    std::set<std::string> listed; // the tables that the server of this login has listed
    std::deque<std::string> needUpdataCfg; // "name|" of the tables to fetch
    std::string curLoadCfg;
};

}

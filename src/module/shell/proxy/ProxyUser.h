#pragma once

#include "InfoAskItem.h"

#include "app/CProxy.h"
#include "app/NoticeEvent.h"
#include "services/DataTree.h"

#include <deque>
#include <set>

namespace game {

/**
 * The players' data, a tree for each user. The server's changes are merged into the trees and announced as
 * "DataChange". A dotted path names a node, beginning with its root: "2.gens.g31". An empty user id means the player
 * himself.
 */
class ProxyUser final : public CProxy {
public:
    void onRegister() override;
    void onRemove() override;

    /** The value at the path, or the first empty value on the way to it; null when a key is missing. */
    Value GetUserData(const std::string& uid, const std::string& path) const;

    /**
     * Merges a value and returns the changes. Nodes keep their identity, and nothing is ever removed. Here the user id
     * is required: with an empty one nothing is merged.
     */
    std::vector<BaseFun::Change> UpData(
        const std::string& uid, const Value& value, const std::string& path = "", bool notify = true);
    /** Merges "root|path|value" texts. All are merged before the first change is announced. */
    void UpDataArr(const Value& updates, const std::string& uid);
    void DeleteData(const std::string& uid, const std::string& path, bool notify = true);
    /** Fetches the node again and puts it in the old one's place. */
    void WriteData(const std::string& uid, const std::string& path);

    /**
     * Writes the ids of cities, generals, props and lords into their records, and removes entries that are not records.
     */
    static void DataAddKeyValue(const Value& tree);

    void KillOtherUserData();
    void ReleaseUserData(const std::string& uid);

    /**
     * Answers with a list of { nodePath, data, uid }, at once when everything is cached. The paths are joined by "|".
     * Returns 0 when no request was needed.
     */
    int AddAskItem(const std::string& paths, const std::string& uid = "", const Handler<const Value&>& callBackFun = {},
        int force = 0);
    void LoadUserData(const std::string& uid = "");
    /** Fetches the whole data of the player himself, again and again until the server has answered. */
    void FetchAnew();
    /** Drops all queued and pending loads, so that the next login starts clean. */
    void ReleaseLoads();

    /** Sends a request that the server itself has put into a message box. */
    void MsgServerInterface(int type, const Value& info) { send(type, info); }

    void OnEnterFrame() override;

    std::string curStepIndex; // the last load's progress, for the report of a start-up that hangs

private:
    /** Announces the changes, and those of the cities' lists of generals that follow from them. */
    void tell(const std::vector<BaseFun::Change>& changes, const std::string& uid);
    void addKeyNode(const std::string& uid, const std::string& path);
    void noteParts(const std::string& uid, const std::string& path);
    bool isPart(const std::string& uid, const std::string& path) const;
    void becomesWhole(const std::string& uid, const std::string& path);

    void LoadUserInfo(const Ref<InfoAskItem>& item);
    void LoadData();
    void onLoaded(const Value& reply);
    void onLoadFailed() { onLoaded(nullptr); }
    void onLostReply(const NoticeEvent& notice);
    void onLossTold();
    void onAnswered();
    void coverOldFigures();
    void uncover();
    void waitNoLonger();
    void fetchLateChanges();
    void refresh(const InfoAskItem& load, const Value& data);
    void AnalyzeData(const InfoAskItem& load, const Value& data, bool isAnswered);
    void SetUserData(const std::string& uid, const Value& data);
    void rewrite(const InfoAskItem& load, const Value& data);
    void DataCallBack(const InfoAskItem& load, const Value& found, bool isAnswered);
    void showLoadError();
    static bool IsLocked(const Value& player);

    /** Sorts the generals into the lists of their cities. Returns the lists that have changed. */
    std::vector<BaseFun::Change> Statistics(const std::string& uid) const;
    void AppointCityAct();
    bool CityGetTaxOrLvUpOver(const Value& city);
    void AutoFinishWork();

    std::unordered_map<std::string, Value> trees; // by user id
    std::set<std::string> parts; // the nodes, as "uid.path", that are there only because something below them came
    std::deque<Ref<InfoAskItem>> loadQueue;
    Ref<InfoAskItem> currentAskItem; // the request that is pending
    int frames = 0; // since the last work on the cities
    bool isRun = false;
    bool isOutdated = false; // a reply was lost, and the data has not been fetched anew yet
    bool isServerAway = false; // the last try to fetch it failed or takes long
    bool hasTriedEarly = false; // since then, an answer to another request has had the data fetched at once
    bool isCovering = false; // the loading tip keeps the player from paying by old figures
    double restsUntil = 0; // after a loss of its own orders, the game itself orders nothing
    Value lostTypes = list(); // of the replies that were lost since the data was fetched
    Value lateTypes = list(); // the same, until what the server has carried out late is fetched too
};

}

#pragma once

#include "app/BasePatterns.h"

namespace game {

/** A game server as the list names it. */
struct ServerEntry final : Object {
    // States.
    static constexpr int normal = 3;
    static constexpr int repairing = 999;

    std::string serverDomainURL;
    std::string loginSessionURL;
    std::vector<std::string> serverID; // several servers may have become one
    std::string serverback0;
    std::string serverback1;
    std::string serverName;
    std::string servercode;
    int cutinto = normal;
    std::string socketURL;
    std::string msgbox; // why nobody can play there now

    bool has(const std::string& id) const;
};

/** The game servers, and the one that the player has chosen. */
class ServerList final : public BasePatterns {
public:
    Signal<> onLoaded;
    Signal<> onRefreshed;
    Signal<> onSelect;

    std::vector<Ref<ServerEntry>> serverList;
    Ref<ServerEntry> serverSelected;

    /** Tries one address after another; `fresh` starts anew, at any of them. */
    void LoadServerList(bool fresh = false);
    /** Loads the list again without a word, for a server that may have moved. The player's choice stays. */
    void refresh();

    /** Nothing when the list offers none. */
    std::string SearchDefaultServerID();
    bool IsServerInList(const std::string& id) const { return bool(find(id)); }
    /** Of several entries that hold the id, the last one. */
    Ref<ServerEntry> find(const std::string& id) const;
    Ref<ServerEntry> findFirst(const std::string& id) const;
    /** Any server when the list doesn't know the id. */
    void SetSelectServer(const std::string& id);
    /** Tells the player when nobody can play at the chosen server. */
    bool isRefused() const;
    /** From now on the client talks to the chosen server. */
    void SaveGlobalSetting();

private:
    void load();
    void LoadServersOK(const Value& text, const Ref<WebRequest>& request);
    void onFailure(const std::string&, const Ref<WebRequest>& request);
    void LoadServerError();
    void ask(const CNetItem::Success& onAnswer, const CNetItem::Failure& onNone);
    void onRefresh(const Value& text, const Ref<WebRequest>& request);
    void keepList() { }
    std::string chooseForNewPlayer();
    std::string lastServer();
    static void rememberServer(const std::string& id);

    std::vector<bool> tried; // addresses of this pass
    std::size_t address = 0;
    Ref<WebRequest> asked; // answers to earlier ones are late
};

}

#pragma once

#include "CUniversalButton.h"

#include "module/useraccount/ServerList.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/button.h"

namespace game {

class CUserAccount;

/** Shows all game servers, so that the player can choose one. */
class ServerPage final : public Sprite {
public:
    explicit ServerPage(CUserAccount& screen);

    void ShowSelectServer();
    void HideSelectServer() { removeFromParent(); }
    /** Shows the list. From now on, a choice calls the callback instead of opening the account page. */
    void ShowServerListSelect(const Handler<>& callBack);

    void release();
    /** Call when the list of servers has changed. */
    void rebuild();

private:
    struct Layout;

    void buildList(const Layout& layout);
    void addBadge(Sprite& grid, const ServerEntry& entry, Point at);
    void buildCurrentServer(const Layout& layout);
    void InitRecentLoginServers(const Layout& layout);
    void buildConfirmButton(const Layout& layout);

    void showSelection();
    void onGridPress() { isMoved = false; }
    void onGridMove() { isMoved = true; }
    void onServer(const std::string& id);
    void choose(const std::string& id);
    void confirm();

    CUserAccount& screen;
    ServerList& servers;
    std::vector<Ref<CUniversalButton>> entries; // in the order of the server list
    Ref<DisplayObject> frame; // around the chosen one
    Ref<CUniversalButton> current;
    Ref<IOSScrollArea> scrollArea;
    Handler<> onPicked;
    bool isMoved = false; // the finger has moved since it pressed the list
};

/** A button with a server's name, which is grey while the server is under repair. */
Ref<CUniversalButton> makeServerButton();
void showServer(CUniversalButton& button, const Ref<ServerEntry>& server);

}

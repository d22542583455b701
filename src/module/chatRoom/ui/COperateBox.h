#pragma once

#include "app/CUi.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

#include <deque>
#include <map>

namespace game {

/** Shows another player, and what can be done about him. Any tap closes it. */
class COperateBox final : public CUi {
public:
    static COperateBox& getInstance() { return single<COperateBox>(); }
    COperateBox();

    // A bit for each button: mail, private talk, follow, stop following, block.
    static constexpr int normalShowType = 55;
    static constexpr int attentionShowType = 43;
    static constexpr int otherShowType = 41;
    static constexpr int noClostButton = -33; // a mask

    /** Nothing happens without a uid or a name. */
    void ShowOperate(const std::string& uid, const std::string& playerName, Sprite& container, int showType = 0);
    void HideOperate() { removeFromParent(); }
    void SetShowButton(int showType);

private:
    void addButtons();
    void draw();
    void drawOnPlate(const std::string& text, double top);
    std::string guildLine() const;
    void askForPlayer();
    void onPlayers(const NoticeEvent& notice);
    void loadHead();
    void onHead(int headID, const Ref<Picture>& head);
    void forgetPlayers();
    void onAnyTap(TouchEvent& tap);

    void writeMail();
    void talkInPrivate();
    void follow();
    void stopFollowing();
    void block();
    void order(const char* type);

    const Ref<TapCanvas> panel;
    const Ref<PictureLoads> loads = make<PictureLoads>();
    std::vector<Ref<DisplayObject>> buttons;
    std::string shownUid;
    std::string shownName;
    std::map<std::string, Value> players; // their public records, by uid
    std::map<int, Ref<Picture>> heads;
    std::deque<std::string> askedUids; // answers come in this order
};

}

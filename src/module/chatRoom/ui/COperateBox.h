#pragma once

#include "app/CUi.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/TapCanvas.h"

#include <deque>
#include <map>

namespace game {

/** A pop-up with another player's portrait and the actions for that player. Any tap closes it. */
class COperateBox final : public CUi {
public:
    static COperateBox& getInstance() { return single<COperateBox>(); }
    COperateBox();

    // Bit sets of visible buttons. From the lowest bit: mail, private chat, follow, stop following, block.
    static constexpr int normalShowType = 55;
    static constexpr int attentionShowType = 43;
    static constexpr int otherShowType = 41;
    static constexpr int noClostButton = -33; // a mask that clears bit 5, which no button uses

    /** Does nothing if the uid or the name is empty. */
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
    std::deque<std::string> askedUids; // pending requests; the answers come in this order
};

}

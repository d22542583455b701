#pragma once

#include "app/CUi.h"
#include "module/mainuimsg/rules/HudData.h"
#include "runtime/text/TextField.h"

namespace game {

class AdviserCorner;
class ChapterCover;
class CornerIcon;
class GiftCorner;
class ResourceStrip;

/** The HUD over the player's own map: resources, the time, activities, the adviser, gifts, the next chapter. */
class MainUIMsg final : public CUi {
public:
    static MainUIMsg& getInstance() { return single<MainUIMsg>(); }

    MainUIMsg();

    void init() override;
    void release() override;
    void refresh() override;
    void renew(const Value& lostTypes) override;

    /** Shows or hides the adviser's button, a feather fan (yushan), according to the player's setting. */
    void ShowYuShanByCookie();
    /** The next chapter is not offered any more today. */
    void NotShowOpenToday();

private:
    void onMissionPicture(const Value& picture, const Ref<WebRequest>&);
    void build(const Ref<Picture>& missionPicture);
    void buildClock();
    void ChangeShowTime();
    void keepFromMap(TouchEvent& touch) { touch.stop(); }

    void onData(const Value& answers);
    void onDataChange(const NoticeEvent& notice);
    void onLoadOk(const NoticeEvent& notice);
    void onApplicationState(const NoticeEvent& notice);

    void showVip();
    void showMissions();
    void showGift();

    void showActivities();
    void openActivity();

    void showChapterOffer();
    void askForChapter();
    void celebrateChapter(void (ChapterCover::*show)());
    void endCelebration();
    void closeCover();

    OnlyOne<MainUIMsg> onlyOne { "MainUIMsg" };
    HudData data;
    Ref<ResourceStrip> strip; // null until the screen is built, like the corners
    Ref<TextField> clock;
    Ref<AdviserCorner> adviserCorner;
    Ref<GiftCorner> giftCorner;

    // Both use the top right corner.
    Ref<CornerIcon> activityIcon;
    Ref<CornerIcon> chapterIcon;
    Value activity; // the one whose icon is shown
    int chapterToOpen = 0;
    Ref<ChapterCover> cover;
};

}

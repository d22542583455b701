/*
 * Builds the HUD and hands data to its parts. `init` loads the mission picture or goes on without
 * it; `build` then creates the parts, registers the listeners and asks for the data last. `onData`
 * fills the record that the parts refer to and shows them for the first time. Later changes come
 * through `onDataChange`, which picks the methods to run by path. A tap on the chapter icon posts
 * an order, whose answer puts up a cover; the cover's end restarts the music and brings back the
 * activity icon.
 */
#include "MainUIMsg.h"

#include "AdviserCorner.h"
#include "ChapterCover.h"
#include "CornerIcon.h"
#include "GiftCorner.h"
#include "ResourceStrip.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ShellNames.h"
#include "module/mainuimsg/rules/ChapterOffer.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "services/EnterFrame.h"
#include "services/Envelope.h"
#include "services/FileManager.h"
#include "services/Resource.h"
#include "services/SoundManager.h"
#include "services/Utilities.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr auto missionPicturePath = "res/showpic/mission.png";
constexpr Rectangle clockArea { 0, 90, 300, 50 }; // from the stage's left and from its bottom
// `y` is the height of the upper edge above the stage's bottom, so the band lies between 89 and 59
// above it. It starts 40 left of the stage, which leaves 196 of its width in view.
constexpr Rectangle clockBand { -40, 89, 236, 30 }; // likewise

// Tells `onData` which member takes which answer. The paths have to match those that `build` asks
// for.
constexpr std::pair<const char*, Value HudData::*> nodes[] {
    { "0", &HudData::player },
    { "4", &HudData::profile },
    { "1.citys", &HudData::cities },
    { "pubinfo.data", &HudData::pubinfo },
    { "newPlayerMission.data", &HudData::missions },
};

}

MainUIMsg::MainUIMsg()
{
    mouseEnabled = false; // touches between its parts go to the map
    for (auto* signal : { &onPress, &onMove, &onRelease, &onOut })
        signal->add(handler(this, &MainUIMsg::keepFromMap));
}

void MainUIMsg::init()
{
    CUi::init();
    const auto path = Resource::getInstance().GetTruePath(missionPicturePath);
    const Ref<Picture> none;
    // The picture is optional: a missing file and a failed load both build the screen with a null
    // picture.
    if (FileManager::getInstance().IsExists(path))
        LoadResource(path, whileOpen(&MainUIMsg::onMissionPicture), whileOpen(&MainUIMsg::build, none));
    else
        build(none);
}

void MainUIMsg::onMissionPicture(const Value& picture, const Ref<WebRequest>&)
{
    build(Ref<Picture>(picture.as<Picture>()));
}

void MainUIMsg::build(const Ref<Picture>& missionPicture)
{
    strip = make<ResourceStrip>(data);
    add(strip);
    buildClock();
    adviserCorner = make<AdviserCorner>(data, missionPicture);
    add(adviserCorner);
    giftCorner = make<GiftCorner>(data);
    add(giftCorner);
    showActivities();

    const auto* shell = ModuleName::shell;
    AddListener(shell, ShellEventType::DataChange, whileOpen(&MainUIMsg::onDataChange));
    AddListener(shell, ShellEventType::activitiesChange, whileOpen(&MainUIMsg::showActivities));
    AddListener(shell, ShellEventType::Timestamp_Change, whileOpen(&MainUIMsg::showGift));
    AddListener(shell, ShellEventType::NativeApplicationEvt_ORDER, whileOpen(&MainUIMsg::onApplicationState));
    AddListener(ModuleName::mainuimsg, MainUIMsgEventType::LoadOk, whileOpen(&MainUIMsg::onLoadOk));

    askData({ .player = "0|4|1.citys", .tables = "pubinfo.data|newPlayerMission.data" }, whileOpen(&MainUIMsg::onData));
}

void MainUIMsg::buildClock()
{
    add(ornament("CMainUi_name_bk", { clockBand.x, STAGE_HEIGHT - clockBand.y, clockBand.width, clockBand.height }));
    clock = make<TextField>();
    clock->format = mainFormat(22);
    clock->setWidth(clockArea.width);
    clock->setHeight(clockArea.height);
    clock->x = clockArea.x;
    clock->y = STAGE_HEIGHT - clockArea.y;
    clock->mouseEnabled = false;
    clock->filters = { make<GlowFilter>(0x000000, 4, 3) }; // for contrast with the map
    add(clock);
    EnterFrame::getInstance().addFrameFun(whileOpen(&MainUIMsg::ChangeShowTime), ConstInfo::getInstance().FPS());
}

void MainUIMsg::ChangeShowTime()
{
    clock->setText(LanguageInfo::text("mainMsgUI_pekingTime")
        + BaseFun::GetDatebyFormat(ConstInfo::getInstance().GET_SYSTEMTIME().time, "h:i:s"));
}

void MainUIMsg::release()
{
    // Comes first, while the cover is still known, so that it closes without `endCelebration`
    // running on a HUD that is being taken down.
    closeCover();
    removeAll();
    strip = nullptr;
    clock = nullptr;
    adviserCorner = nullptr;
    giftCorner = nullptr;
    activityIcon = chapterIcon = nullptr;
    // Makes `isComplete` false, which keeps `refresh`, `showGift` and the like away from the parts
    // that are null by now.
    data = {};
    CUi::release();
}

void MainUIMsg::onData(const Value& answers)
{
    for (const auto& [path, node] : nodes)
        data.*node = answers[path];
    // `cities` may be absent; the other four nodes are needed before anything is shown.
    if (!data.isComplete())
        return;
    refresh();
    showGift();
    showMissions();
    showVip();
    showChapterOffer();
}

void MainUIMsg::onDataChange(const NoticeEvent& notice)
{
    struct Reaction {
        std::vector<const char*> paths;
        void (MainUIMsg::*show)();
    };
    static const Reaction reactions[] {
        { { "0.gameMoney", "0.userMoney", "0.foods" }, &MainUIMsg::refresh },
        { { "0.vipLevel", "0.vipLevelEndTime" }, &MainUIMsg::showVip },
        { { "0.analytics.getGiftTime", "0.analytics.getGiftTimes" }, &MainUIMsg::showGift },
        { { "4.mission" }, &MainUIMsg::showMissions },
        { { "4.getCityNum" }, &MainUIMsg::showChapterOffer },
    };
    const auto& change = *notice.body.as<NoticeData>();
    const auto isChanged = [&](const char* path) { return change.touches(path); };
    // A reaction runs once however many of its paths were touched: new values for both food and
    // copper call `refresh` a single time.
    for (const auto& [paths, show] : reactions)
        if (std::ranges::any_of(paths, isChanged))
            (this->*show)();
}

void MainUIMsg::refresh()
{
    if (data.isComplete())
        strip->refresh();
}

void MainUIMsg::showVip()
{
    if (data.isComplete())
        strip->showVip();
}

void MainUIMsg::showMissions()
{
    if (data.isComplete())
        adviserCorner->showMissions();
}

void MainUIMsg::showGift()
{
    // Also runs when the server's time changes, since the countdown is measured against it.
    if (data.isComplete())
        giftCorner->refresh();
}

void MainUIMsg::ShowYuShanByCookie()
{
    // This is public and may be called before `build` or after `release`, when there is no
    // adviser.
    if (adviserCorner)
        adviserCorner->ShowYuShanByCookie();
}

void MainUIMsg::onLoadOk(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    if (type == MainUIMsgEventType::GETGIFT)
        giftCorner->endLoading();
    if (type == MainUIMsgEventType::GETTIP)
        adviserCorner->endLoading();
    if (type == CmdMainUIMsgName::openChapterTwo)
        celebrateChapter(&ChapterCover::playMovie);
    if (type == MainUIMsgEventType::openChapterThree)
        celebrateChapter(&ChapterCover::showPicture);
}

void MainUIMsg::onApplicationState(const NoticeEvent& notice)
{
    // Runs for a cover even before the data check below, and has no effect on one that shows a
    // picture.
    if (cover) // the music restarts when the app returns to the foreground
        cover->silenceMusic();
    if (!data.isComplete())
        return;
    if (notice.body == ShellEventType::NativeApplicationEvt_DEACTIVATE) {
        adviserCorner->pause();
        giftCorner->pause();
    }
    if (notice.body == ShellEventType::NativeApplicationEvt_ACTIVATE) {
        giftCorner->resume();
        adviserCorner->resume();
    }
}

// --- Activities

void MainUIMsg::showActivities()
{
    const auto latest = ConstInfo::getInstance().activities;
    if (latest.size() == 0) {
        DisplayUtils::removeFromParent(std::exchange(activityIcon, nullptr));
        return;
    }
    // The test for the icon matters after a chapter offer has removed it: `activity` still holds
    // the old values then, and without the test the icon would not come back.
    const bool isShown = activityIcon && latest["ico"] == activity["ico"] && latest["atype"] == activity["atype"];
    if (isShown)
        return;
    if (!activityIcon) {
        activityIcon = make<CornerIcon>("Cbmd_default_activitie");
        activityIcon->onTap.add(handler(this, &MainUIMsg::openActivity));
        add(activityIcon);
    }
    // Keeps the two fields that identify the icon; `openActivity` uses this record, so a tap opens
    // the activity whose icon was asked for.
    activity = record({ { "ico", latest["ico"] }, { "atype", latest["atype"] } });
    activityIcon->load(latest["ico"].toText());
}

void MainUIMsg::openActivity()
{
    const auto& settings = ConstInfo::getInstance();
    const auto info = BaseFun::PhpInfoEncode(record({ { "atype", activity["atype"] } }));
    ShowWeb(settings.head + "tocb.php" + BaseFun::randomKey() + "&type=666&uid=" + settings.uid
        + "&mark=" + settings.session + "&info=" + info + "&kivsource=" + settings.GET_Source());
}

// --- The next chapter

void MainUIMsg::showChapterOffer()
{
    const int next = data.isComplete() ? ChapterOffer::nextChapter(data) : 0;
    // No offer leaves an existing chapter icon alone; `renew` is what removes an outdated one.
    if (next == 0)
        return;
    chapterToOpen = next;
    if (!chapterIcon) {
        chapterIcon = make<CornerIcon>();
        chapterIcon->onTap.add(handler(this, &MainUIMsg::askForChapter));
        add(chapterIcon);
    }
    // The offer takes the corner over from the activity.
    DisplayUtils::removeFromParent(activityIcon);
    activityIcon = nullptr;
    chapterIcon->load(Resource::getInstance().GetTruePath("res/chapterTwo/open" + std::to_string(next) + ".png"));
    chapterIcon->visible = true;
}

/** The order that opened a chapter may have been carried out though its answer was lost. */
void MainUIMsg::renew(const Value&)
{
    // While a cover is up, `endCelebration` will bring the chapter and the icons up to date.
    if (!data.isComplete() || cover)
        return;
    ConstInfo::getInstance().nowChapter = data.player["isTwo"].toInt();
    // The icon is still right if the same chapter is next. If 2 was offered but the player already
    // has it, the result differs and the icon has to go.
    if (!chapterIcon || ChapterOffer::nextChapter(data) == chapterToOpen)
        return;
    DisplayUtils::removeFromParent(chapterIcon);
    chapterIcon = nullptr;
    // The order matters: a new offer removes the activity icon again, and without an offer the
    // icon stays.
    showActivities();
    showChapterOffer();
}

void MainUIMsg::askForChapter()
{
    // The order has the same type for any chapter; `openChapter` says which one is meant.
    SetNotice(ModuleName::mainuimsg, CmdMainUIMsgName::MainUIMsgName,
        record({ { "type", CmdMainUIMsgName::openChapterTwo }, { "openChapter", chapterToOpen } }));
}

void MainUIMsg::NotShowOpenToday()
{
    ChapterOffer::hideToday();
    // Hidden rather than removed; a later offer makes the same icon visible again.
    if (chapterIcon)
        chapterIcon->visible = false;
    if (isOpen())
        showActivities();
}

void MainUIMsg::celebrateChapter(void (ChapterCover::*show)())
{
    DisplayUtils::removeFromParent(chapterIcon);
    chapterIcon = nullptr;
    closeCover();
    cover = make<ChapterCover>();
    // Attached before the cover is shown, because a missing film ends the celebration during that
    // very call.
    cover->onEnd.add(whileOpen(&MainUIMsg::endCelebration));
    AddDisObjInTopLevel(cover);
    ((*cover).*show)();
}

void MainUIMsg::endCelebration()
{
    ConstInfo::getInstance().nowChapter = data.player["isTwo"].toInt();
    closeCover();
    SoundManager::getInstance().PlayBgm();
    showActivities();
}

void MainUIMsg::closeCover()
{
    if (!cover)
        return;
    // The member is cleared first, so a nested call finds nothing to close. `close` also drops the
    // listeners before `HideTopLevel` takes the cover off the stage, which would otherwise fire
    // `onEnd`.
    std::exchange(cover, nullptr)->close();
    HideTopLevel();
}

}

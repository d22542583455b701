/*
 * Runs the left corner, where the missions' button and the adviser's button take turns.
 * showMissions makes that choice, and ShowYuShanByCookie applies the saved setting once no
 * missions are left. A tap on the adviser asks for a tip and may empty the ring, which then
 * refills on frame events by the time passed since. The step ties this together: at the last frame
 * the ring is full and the frame events stop.
 */
#include "AdviserCorner.h"

#include "HudPlate.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "services/Cookie.h"
#include "toolkit/CutPicture.h"

namespace game {

namespace {

using namespace MainUIMsgConstInfo;

constexpr int missionPictures = 10;
constexpr int framesPerPicture = 2;
constexpr int mostMissions = 8;
constexpr Point badgePlace { 70, 160 }; // from the stage's left and from its bottom

}

AdviserCorner::AdviserCorner(const HudData& data, const Ref<Picture>& missionPicture)
    : HudCorner(data, adviserCorner)
{
    Ref<DisplayObject> moving;
    if (missionPicture)
        moving = make<CutPicture>(missionPicture, missionPictures, framesPerPicture);
    tipButton = addButton(MAINUIMSGCONFIG[tipSlot], handler(this, &AdviserCorner::tapTip));
    missionButton = addButton(MAINUIMSGCONFIG[missionSlot], handler(this, &AdviserCorner::tapMission), moving);
    showPlate(HudPlate::paint(HudPlate::name, LanguageInfo::text("mainuimsg_ai_name")));
    badge->x = badgePlace.x;
    badge->y = ConstInfo::getInstance().STAGEH - badgePlace.y;
    add(badge);
    // The ring starts full, so the first tap that needs it can empty it.
    step = ring->totalFrames();
    ShowYuShanByCookie();
}

void AdviserCorner::showMissions()
{
    const auto flags = data.profile["mission"]["newPlayerMission"].items();
    const auto isDone = [](const Value& flag) { return flag.toInt() != 0; };
    // At most 8 flags count as done: with 10 set and a total of 10, 2 missions are still left.
    const int done = std::min<int>(std::ranges::count_if(flags, isDone), mostMissions);
    const int left = data.missions["num"].toInt() - done;
    // Set before the branch, because ShowYuShanByCookie reads this visibility to decide whether
    // the adviser may appear.
    missionButton->visible = left > 0;
    if (left > 0)
        showAdviser(false);
    else
        ShowYuShanByCookie();
    badge->picture = left > 0 ? HudPlate::paint(HudPlate::number, std::to_string(left)) : nullptr;
}

void AdviserCorner::ShowYuShanByCookie()
{
    if (missionButton->visible) {
        tipButton->visible = false;
        return;
    }
    const auto settings = Cookie::getInstance().cookie;
    const bool isNew = !settings.has(adviserButtonSetting);
    if (isNew)
        settings.set(adviserButtonSetting, 1);
    showAdviser(isNew || settings[adviserButtonSetting].toInt() != 0);
}

void AdviserCorner::showAdviser(bool shows) { tipButton->visible = plate->visible = ring->visible = shows; }

void AdviserCorner::tapTip()
{
    if (isLoading())
        return;
    ask(MainUIMsgEventType::GETTIP);
    // The request has already gone out; only the ring is decided here. A tap while it refills
    // leaves the start time alone, so the refill is not prolonged.
    if (needsNoRing() || step < ring->totalFrames())
        return;
    emptiedAt = app().clock.date();
    setStep(0);
    startEnterFrame();
}

/** The player's first tips don't empty the ring. */
bool AdviserCorner::needsNoRing() const
{
    return data.player["analytics"]["getAdviserTimes"].toInt() < data.pubinfo["maxAdviserNum"].toInt();
}

void AdviserCorner::tapMission()
{
    // Sends the same order as the adviser's button but leaves the ring as it is.
    if (!isLoading())
        ask(MainUIMsgEventType::GETTIP);
}

/** By the device's clock, which goes on while the app is in the background. */
void AdviserCorner::OnEnterFrame()
{
    const double seconds = std::abs(app().clock.date().time - emptiedAt.time) / 1000; // the clock may be put back
    // After 15 of the 30 seconds, a ring of 60 frames stands at 30. The cap keeps a long absence
    // from going past the last frame.
    setStep(static_cast<int>(std::min(seconds / TIPAGAINTIME, 1.0) * ring->totalFrames()));
}

void AdviserCorner::setStep(int next)
{
    step = next;
    // Frames count from 1, while the step is 0 right after the ring was emptied.
    ring->gotoAndStop(std::max(step, 1));
    if (step == ring->totalFrames())
        stopEnterFrame();
}

void AdviserCorner::resume()
{
    if (step == ring->totalFrames())
        return;
    // Started before the update, which may find the time already over and stop it; the other way
    // round it would be started again after its end.
    startEnterFrame();
    OnEnterFrame();
}

}

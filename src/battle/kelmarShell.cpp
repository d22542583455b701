/*
 * Starts, drives and ends a duel between a host and a display. Init builds the rules, the controls
 * and the reporter; setSceneStandYOK then registers enterFrame, which passes each tick to the
 * rules. Requests from the rules come back through the DuelDirector overrides and go on to the
 * controls, the reporter or the host. Release takes it all down again, and `isRunning` tells
 * whether there is anything to take down.
 */
#include "kelmarShell.h"

#include "DuelReporter.h"
#include "app/LanguageInfo.h"
#include "rules/defaults.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"

namespace game {

namespace {

// The fields are copied before the record is cleared, or its children could no longer be reached.
// Clearing before descending also ends the recursion if a record contains itself, since it is
// already empty when met again.
void emptyInDepth(const Value& data)
{
    const auto fields = data.fields();
    data.clear();
    for (const auto& field : fields)
        emptyInDepth(field.value);
}

}

kelmarShell::kelmarShell(const Ref<DuelDisplay>& display)
    : display(display)
{
}

// Defined here because the header only forward-declares DuelReporter, whose reference is dropped
// with this object.
kelmarShell::~kelmarShell() = default;

// Takes effect at the next Init, which reads both values.
void kelmarShell::setNeedDelayProgress(bool isNeeded, int frames)
{
    needDelayProgress = isNeeded;
    delayProgressTime = frames;
}

// Before the first Init there is no host to tell, so just the option is set and passed to the
// display.
void kelmarShell::SetBgmState(bool isOn)
{
    if (parentPointer)
        parentPointer->SetBgmState(isOn);
    setOption(options.bgmState, isOn);
}

void kelmarShell::SetSoundState(bool isOn)
{
    if (parentPointer)
        parentPointer->SetSoundState(isOn);
    setOption(options.soundState, isOn);
}

void kelmarShell::Init(IDuelHost& host, int width, int height, const Value& warObj, const Value& pubinfo,
    const Value& fightParObj, const EndHandler& overCallBack, const Value& heroInfo, const Value& cityInfo)
{
    Release();
    parentPointer = &host;
    // Each side falls back on its own: a width of 0 with a height of 480 gives 960 by 480.
    programWidth = width != 0 ? width : battleWidth;
    programHeight = height != 0 ? height : battleHeight;
    this->heroInfo = heroInfo.otherwise(record());
    this->cityInfo = cityInfo.otherwise(record());
    constInfoData = LanguageInfo::getInstance().kmInfo;

    // The base class is private, so the conversion has to be made inside this class; make() could
    // not do it.
    DuelDirector& director = *this;
    rules = make<Duel>(warObj ? warObj : DuelDefaults::warObj(), pubinfo ? pubinfo : DuelDefaults::pubinfo(),
        fightParObj ? fightParObj : DuelDefaults::fightParObj(), director, *display);
    controls = make<DuelControl>(*rules, *display);
    reporter = make<DuelReporter>(*rules, *display, host, overCallBack);
    boost.changFpsInit(rules->war.caseCanChangeFps(), host.caseVipPlayer() != 0);
    // Set before the display is called: setSceneStandYOK ignores a scene that is shown while this
    // is false, and Release would do nothing.
    isRunning = true;

    // The display may ask for duel() and control(), which dereference `rules` and `controls`, so
    // both must exist by now.
    display->Init(*this);
    display->refreshButtons();
    reporter->netInit();
    if (needDelayProgress)
        attempt([&] { host.showProgressDelay(delayProgressTime); });
    display->setScene();
}

void kelmarShell::Release()
{
    // Cleared first, so a nested or repeated call returns here.
    if (!std::exchange(isRunning, false))
        return;
    // The host may end the duel from within a method of any of these objects.
    for (const auto& part : std::initializer_list<Ref<Object>> { Ref(this), rules, controls, reporter })
        app().keepUntilFrameEnd(part);
    display->deleteFrameRateFun(handler(this, &kelmarShell::enterFrame));
    boost.changFpsRelease();
    controls->Release();
    reporter->netRelease();
    display->Release();
    // Comes last, as the releases above may still read the duel's data.
    emptyInDepth(rules->war.data);
}

// explain() and GetHeroIcon() call this inside attempt(), so a missing host counts there as a
// failed call.
IDuelHost& kelmarShell::host() const
{
    if (!parentPointer)
        throw Error("the duel has no host yet");
    return *parentPointer;
}

// A scene may be reported after the duel has ended; ticks must not start then.
void kelmarShell::setSceneStandYOK()
{
    if (isRunning)
        display->registFrameRateFun(handler(this, &kelmarShell::enterFrame));
}

void kelmarShell::accelerateFps()
{
    if (!boost.caseVipUser)
        return host().ShowMsg(constInfoData["fpsControlPrompt"].toText());
    boost.setAccelerated(true);
    display->refreshButtons();
}

void kelmarShell::decelerateFps()
{
    boost.setAccelerated(false);
    display->refreshButtons();
}

// Id "7" with an empty `intro` looks up "g7" in the table.
void kelmarShell::showHeroInfo(const std::string& id, std::optional<Point> position, const std::string& intro) const
{
    explain("genDetailshengping", intro.empty() ? heroInfo["g" + id]["intro"].toText() : intro, position);
}

void kelmarShell::showCityInfo(const std::string& id, std::optional<Point> position, const std::string& intro) const
{
    explain("cityDetailjianjie", intro.empty() ? cityInfo["city" + id]["intro"].toText() : intro, position);
}

void kelmarShell::showFiveElementInfo(std::optional<Point> position) const
{
    explain("genDetailTitle_wjsx", LanguageInfo::text("genDetailHelp_wjsx"), position);
}

void kelmarShell::explain(const char* titleKey, const std::string& text, std::optional<Point> position) const
{
    if (!text.empty())
        attempt([&] { host().FightShowExpound(LanguageInfo::text(titleKey), text, position); });
}

void kelmarShell::GetHeroIcon(const std::string& headPic, const HeroIconHandler& callBack) const
{
    // If the host fails, the caller still gets an answer: a picture of 10 by 10.
    if (!attempt([&] { host().GetHeroIcon(headPic, callBack); }))
        callBack(headPic, make<Picture>(10, 10));
}

void kelmarShell::enterFrame() { rules->enterFrame(); }

void kelmarShell::choseSkillForMem(ChoiceKind kind) { controls->choseSkillForMem(kind); }

void kelmarShell::resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed)
{
    controls->resetSkillsForFighter(member, skills, allowed);
}

void kelmarShell::combatOver() { reporter->combatOver(); }

// Not wrapped in attempt(), so an exception from the host reaches the rules.
bool kelmarShell::caseFightPermit() { return host().caseFightPermit(); }

void kelmarShell::hideProgressDelayTime()
{
    attempt([&] { host().hideProgressDelay(); });
}

}

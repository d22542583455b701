#pragma once

#include "DuelControl.h"
#include "FrameRateBoost.h"
#include "IDuelHost.h"

#include "runtime/display/Sprite.h"
#include "runtime/display/Stage.h"

namespace game {

class DuelReporter;

/**
 * The duel engine. The host sets its options, adds it to the display tree and calls `Init`. The host then receives the
 * reports and finally the result, after which it calls `Release`.
 *
 * The prefixes "km" and "kmB" in names and art keys stand for this engine. A method that begins with "case" is a
 * yes/no question, a "grain" is a particle, and a "Bmd" is a picture.
 */
class kelmarShell final : public Sprite, private DuelDirector {
public:
    /** Receives whether the player has won, and whether he has surrendered. */
    using EndHandler = Handler<bool, bool>;

    /** Uses `DuelScreen` as its display. */
    kelmarShell();
    explicit kelmarShell(const Ref<DuelDisplay>& display);
    ~kelmarShell() override;

    void setDecodeFormat(int format) { setOption(options.DecodeType, format); }
    void setSmoothingMode(const std::string& mode) { setOption(options.smoothingMode, mode); }
    void setFighterScale(double scale = 1) { setOption(options.fighterScale, scale); }
    void setControlScale(double scale = 1) { setOption(options.controlScale, scale); }
    void setReleaseFighterBmd(bool isOn) { setOption(options.releaseFighterBmd, isOn); }
    void setPreLoad(bool isOn = false) { setOption(options.needPreLoadFighterAndScene, isOn); }
    /** Whether `Init` calls the host's `showProgressDelay`, and with how many frames. */
    void setNeedDelayProgress(bool isNeeded = false, int frames = 100);
    void SetBgmState(bool isOn = true);
    void SetSoundState(bool isOn = true);
    bool GetBgmState() const { return host().GetBgmState(); }
    bool GetSoundState() const { return host().GetSoundState(); }
    /** Calls back after a short delay that lets the GPU view start. */
    void tryRunGpu(const Handler<>& callBack = {}) { display->tryRunGpu(callBack); }

    /**
     * Starts a duel. Without a war object it is a practice duel; the size and the tables have defaults too. The host
     * must stay alive until `Release`.
     */
    void Init(IDuelHost& host, int width = 0, int height = 0, const Value& warObj = {}, const Value& pubinfo = {},
        const Value& fightParObj = {}, const EndHandler& overCallBack = {}, const Value& heroInfo = {},
        const Value& cityInfo = {});
    /** Stops the duel and empties the war object. Does nothing if no duel is running. */
    void Release();

    // For the screen and the windows; valid from `Init` to `Release`.
    IDuelHost& host() const;
    Duel& duel() const { return *rules; }
    DuelControl& control() const { return *controls; }
    const FrameRateBoost& rate() const { return boost; }
    const Ref<DuelDisplay> display;
    Value heroInfo; // the table of generals, with keys like "g7"
    Value cityInfo; // the table of cities, with keys like "city7"
    Value constInfoData; // the duel's language texts

    int getProWidth() const { return programWidth; }
    int getProHeight() const { return programHeight; }
    /** Called when the scene is shown. Starts the ticks. */
    void setSceneStandYOK();
    void accelerateFps();
    void decelerateFps();

    // Show an explanation through the host. An empty `intro` falls back to the table's; without any text nothing opens.
    void showHeroInfo(const std::string& id, std::optional<Point> position = {}, const std::string& intro = "") const;
    void showCityInfo(const std::string& id, std::optional<Point> position = {}, const std::string& intro = "") const;
    void showFiveElementInfo(std::optional<Point> position = {}) const;
    void GetHeroIcon(const std::string& headPic, const HeroIconHandler& callBack) const;

private:
    static constexpr int battleWidth = 960;
    static constexpr int battleHeight = 640;

    template <class Type> void setOption(Type& option, const Type& value)
    {
        option = value;
        display->setOptions(options);
    }

    void choseSkillForMem(ChoiceKind kind) override;
    void resetSkillsForFighter(const DuelMember& member, const SkillList& skills, int allowed) override;
    void combatOver() override;
    bool caseFightPermit() override;
    void hideProgressDelayTime() override;

    void enterFrame();
    void explain(const char* titleKey, const std::string& text, std::optional<Point> position) const;

    DuelOptions options;
    bool needDelayProgress = false;
    int delayProgressTime = 0;
    int programWidth = battleWidth;
    int programHeight = battleHeight;

    IDuelHost* parentPointer = nullptr;
    Ref<Duel> rules;
    Ref<DuelControl> controls;
    Ref<DuelReporter> reporter;
    FrameRateBoost boost;
    bool isRunning = false;
};

}

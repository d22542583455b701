#pragma once

#include "DuelControl.h"
#include "FrameRateBoost.h"
#include "IDuelHost.h"

#include "runtime/display/Sprite.h"
#include "runtime/display/Stage.h"

namespace game {

class DuelReporter;

/**
 * The duel engine. Its host sets its options, adds it to the display tree and calls `Init`; from then on it gets the
 * reports, and once the result, after which it calls `Release`.
 */
class kelmarShell final : public Sprite, private DuelDirector {
public:
    /** Tells whether the player has won, and whether he has given up. */
    using EndHandler = Handler<bool, bool>;

    /** With the game's own screen. */
    kelmarShell();
    explicit kelmarShell(const Ref<DuelDisplay>& display);
    ~kelmarShell() override;

    void setDecodeFormat(int format) { setOption(options.DecodeType, format); }
    void setSmoothingMode(const std::string& mode) { setOption(options.smoothingMode, mode); }
    void setFighterScale(double scale = 1) { setOption(options.fighterScale, scale); }
    void setControlScale(double scale = 1) { setOption(options.controlScale, scale); }
    void setReleaseFighterBmd(bool isOn) { setOption(options.releaseFighterBmd, isOn); }
    void setPreLoad(bool isOn = false) { setOption(options.needPreLoadFighterAndScene, isOn); }
    /** Whether the host counts down so many frames when the combat starts. */
    void setNeedDelayProgress(bool isNeeded = false, int frames = 100);
    void SetBgmState(bool isOn = true);
    void SetSoundState(bool isOn = true);
    bool GetBgmState() const { return host().GetBgmState(); }
    bool GetSoundState() const { return host().GetSoundState(); }
    /** Calls back when the GPU view is warm. */
    void tryRunGpu(const Handler<>& callBack = {}) { display->tryRunGpu(callBack); }

    /**
     * Starts a duel. Without a war object it is one for practice; the size and the tables have their defaults too.
     * The host must last until `Release`.
     */
    void Init(IDuelHost& host, int width = 0, int height = 0, const Value& warObj = {}, const Value& pubinfo = {},
        const Value& fightParObj = {}, const EndHandler& overCallBack = {}, const Value& heroInfo = {},
        const Value& cityInfo = {});
    /** Ends whatever runs, and empties the war object. Nothing happens without a duel. */
    void Release();

    // For the screen and the windows, from `Init` to `Release`.
    IDuelHost& host() const;
    Duel& duel() const { return *rules; }
    DuelControl& control() const { return *controls; }
    const FrameRateBoost& rate() const { return boost; }
    const Ref<DuelDisplay> display;
    Value heroInfo; // the generals' table, by "g" and their id
    Value cityInfo; // the cities' table, by "city" and their id
    Value constInfoData; // the texts of the duels

    int getProWidth() const { return programWidth; }
    int getProHeight() const { return programHeight; }
    /** The scene stands, so that the ticks can begin. */
    void setSceneStandYOK();
    void accelerateFps();
    void decelerateFps();

    // Explanations. Without an intro that of the table is shown, if it has one.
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

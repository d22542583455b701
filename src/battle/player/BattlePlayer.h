#pragma once

#include "BattleOwner.h"
#include "BattlePools.h"
#include "BattleSounds.h"
#include "BattleTextures.h"
#include "Grain.h"
#include "MainLoadClass.h"
#include "Round.h"
#include "runtime/core/Log.h"
#include "runtime/display/Sprite.h"

namespace rt {

class TextField;

}

namespace game {

class DataClassList;
class FighterList;
class FrameSchedule;
class GrainPool;
class PleaseWait;
class RoundRunner;
class SceneSetter;
class gpuViewer;

/**
 * Draws one duel: the scene, fighters and particles on the GPU stage, and effect clips in the display tree. It knows no
 * rules: it plays the rounds that it is given and reports their progress by `RoundEvent`. Everything that moves in a
 * duel is driven by its frame functions.
 */
class BattlePlayer final : public Sprite,
                           public BattlePools,
                           public BattleSounds,
                           public BattleTextures,
                           public MainLoadClass {
public:
    BattlePlayer();
    ~BattlePlayer() override;

    /** The owner must stay alive until `Release`. Calls back within this call, once the view's layers exist. */
    void Init(BattleOwner& owner, const Ref<Stage>& stage, int width, int height, const Handler<>& readyCallBack = {});
    /** `Init` may be called again afterwards. */
    void Release();
    int getProWidth() const { return programWidth; }
    int getProHeight() const { return programHeight; }

    // Settings. They are kept from one duel to the next.

    /** Applies to fighters created from now on. */
    void setFighterScale(double scale = 1);
    void setSmoothingMode(const std::string& mode = "trilinear");
    void setDecodeFormat(int format);
    void setReleaseFighterBmd(bool release) { releaseFighterBmd = release; }
    bool getReleaseFighterBmd() const { return releaseFighterBmd; }
    /** Does nothing: the GPU stage belongs to the render engine, which is already running. */
    void setGpuParam(const Ref<Stage>&, const std::string&, int, int, Point) { }
    /** Calls back once, 10 milliseconds later. */
    void tryRunGpu(const Handler<>& callBack = {});

    // Frame functions and delayed calls. Arguments are bound to the handler.

    /** A new function takes the lowest free slot. Registering a function twice has no effect. */
    void registFrameRateFun(const Handler<>& function);
    void deleteFrameRateFun(const Handler<>& function);
    /** Calls at the start of a later frame: 0 is the next, 1 the one after that. Equal calls are not merged. */
    void createDelayFun(int frames, const Handler<>& function);
    /** Calls at once. */
    void createDelayFun1(int, const Handler<>& function) { function(); }

    // Rounds and fighters.

    /** Queues the rounds. Each starts when all fighters are at rest. Events may be dispatched within this call. */
    void playRound(const std::vector<Round>& rounds);
    // Both return no value while the fighter is not on the stage.
    /** Relative to the fighter's position. */
    std::optional<Rectangle> getFighterBodyRect(const std::string& tag) const;
    std::optional<Point> getFighterNowXY(const std::string& tag) const;

    // The view. It exists from `Init` to `Release`; at other times these do nothing.

    /** Calls back with the scene's record once it is shown. Its "standY" is the ground line on a screen 640 high. */
    void setScene(const std::string& className, int width, int height, Point position,
        const Handler<const Value&>& callBack = {});
    void setSceneAlpha(double alpha);
    /** The alpha of the whole view. It is not reset for the next duel. */
    void setUIAlpha(double alpha);
    void setTitleView(const Ref<gpu::Node>& title);
    void startShake(int life = 15, int stepX = 4, int stepY = 3);
    /** Starts a particle ("grain"). It is dropped if 200 are active already. */
    void createGrain(const GrainRecord& record);
    Ref<Grain> getGrainByTag(const std::string& tag) const;
    Ref<gpu::Sprite> getGpuGrainSpr() const;

    // Two layers for effect clips. Both are in the display tree, so both are drawn over the GPU view.

    void addFighterUpLevel(const Ref<DisplayObject>& clip) { fighterUPSpr->add(clip); }
    void addFighterDownLevel(const Ref<DisplayObject>& clip) { fighterDownSpr->add(clip); }

    // Pictures; see also `BattleTextures`.

    /** Returns a texture list (see `createTextureList`). Calls back two frames later. */
    Value createBmdTexture(const Picture& picture, std::string_view atlasXml, const Handler<>& callBack = {});
    /** `colors` and `mask` are each an art name, a picture or a bitmap. The mask's green channel becomes the alpha. */
    void createPicByChannel(const Value& colors, const Value& mask, const Handler<const Ref<Picture>&>& callBack);

    // Forwarded to the owner. Without an owner they return empty values.

    std::string getResURL(const std::string& className) const;
    std::string getSceneRoot(const std::string& className) const;
    std::string getFighterRoot(const std::string& className) const;
    Point getFighterPos(const std::string& tag) const;
    int getFighterAngle(const std::string& tag) const;
    Ref<Sound> getSoundRes(const std::string& className) const override;
    bool IsExists(const std::string& path) const;

    /** Evaluates + - * / and parentheses. There is no unary minus. */
    static double calc(std::string_view expression);

    // For debugging.

    static void traceMsg(const auto&... parts) { Log::named("battle").debug(parts...); }
    void appendText(const std::string& text);
    void addBmd(const Ref<Picture>& picture);

    // Access for the player's own components.

    const Ref<gpuViewer>& view() const { return viewer; }
    DataClassList& dataClasses() const;
    FighterList& fighters() const;
    RoundRunner& rounds() const;
    PleaseWait& pleaseWait() const;

private:
    void coreInit(int width, int height, const Handler<>& readyCallBack);
    void coreRelease();
    void battleSprInit();
    void battleSprRelease();
    void gpuInit(const Handler<>& readyCallBack);
    void gpuRelease();
    void monitorFrameFun();
    void onGpuTried();

    BattleOwner* owner = nullptr; // set from `Init` to `Release`
    Weak<Stage> stage;
    int programWidth = 720;
    int programHeight = 320;
    bool releaseFighterBmd = false;
    Handler<> gpuCallBack;

    const Ref<FrameSchedule> schedule;
    const Ref<DataClassList> dataClassList;
    const Ref<FighterList> fighterList;
    const Ref<SceneSetter> scene;
    const Ref<GrainPool> grains;
    const Ref<PleaseWait> waitClips;
    const Ref<RoundRunner> runner;

    Ref<gpuViewer> viewer;
    Ref<Sprite> battleSpr;
    const Ref<Sprite> fighterDownSpr = make<Sprite>();
    const Ref<Sprite> fighterUPSpr = make<Sprite>();
    Ref<TextField> debugText;
};

}

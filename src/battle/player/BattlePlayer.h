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
 * Draws one duel: its scene, its fighters and its particles on the GPU stage, and effect clips in the display tree,
 * where its owner places it. It knows no rules: it plays the rounds that it is given, and tells by a RoundEvent how far
 * they have come. Everything in a duel that moves is one of its frame functions.
 */
class BattlePlayer final : public Sprite,
                           public BattlePools,
                           public BattleSounds,
                           public BattleTextures,
                           public MainLoadClass {
public:
    BattlePlayer();
    ~BattlePlayer() override;

    /** The owner must last until `Release`. The call-back comes within this call, when the view's layers are there. */
    void Init(BattleOwner& owner, const Ref<Stage>& stage, int width, int height, const Handler<>& readyCallBack = {});
    /** It can be started again afterwards. */
    void Release();
    int getProWidth() const { return programWidth; }
    int getProHeight() const { return programHeight; }

    // Settings, which last from duel to duel.

    /** For fighters that come from now on. */
    void setFighterScale(double scale = 1);
    void setSmoothingMode(const std::string& mode = "trilinear");
    void setDecodeFormat(int format);
    void setReleaseFighterBmd(bool release) { releaseFighterBmd = release; }
    bool getReleaseFighterBmd() const { return releaseFighterBmd; }
    /** The GPU stage belongs to the render engine, which has started with the game: there is nothing to set. */
    void setGpuParam(const Ref<Stage>&, const std::string&, int, int, Point) { }
    /** Calls back once, 10 milliseconds later. */
    void tryRunGpu(const Handler<>& callBack = {});

    // Frames. Arguments travel in the handler.

    /** A new function takes the lowest free slot. One that is there already stays as it is. */
    void registFrameRateFun(const Handler<>& function);
    void deleteFrameRateFun(const Handler<>& function);
    /** Calls at the beginning of a frame: with 0 of the next, with 1 of the one after that. Equal calls all come. */
    void createDelayFun(int frames, const Handler<>& function);
    /** Calls at once. */
    void createDelayFun1(int, const Handler<>& function) { function(); }

    // Rounds and fighters.

    /** Plays them after those that it has, each when all fighters are at rest. Events may come within this call. */
    void playRound(const std::vector<Round>& rounds);
    // Nothing while the fighter isn't on the stage.
    /** As seen from the fighter's place. */
    std::optional<Rectangle> getFighterBodyRect(const std::string& tag) const;
    std::optional<Point> getFighterNowXY(const std::string& tag) const;

    // The view. Before `Init` and after `Release` there is none, and these do nothing.

    /** Calls back with the scene's record once it shows; "standY" in it is where fighters stand at a height of 640. */
    void setScene(const std::string& className, int width, int height, Point position,
        const Handler<const Value&>& callBack = {});
    void setSceneAlpha(double alpha);
    /** Of the whole view. It lasts into the next duel. */
    void setUIAlpha(double alpha);
    void setTitleView(const Ref<gpu::Node>& title);
    void startShake(int life = 15, int stepX = 4, int stepY = 3);
    /** One is dropped while 200 are there. */
    void createGrain(const GrainRecord& record);
    Ref<Grain> getGrainByTag(const std::string& tag) const;
    Ref<gpu::Sprite> getGpuGrainSpr() const;

    // Two levels for effect clips. Both lie in the display tree, and so over the GPU view.

    void addFighterUpLevel(const Ref<DisplayObject>& clip) { fighterUPSpr->add(clip); }
    void addFighterDownLevel(const Ref<DisplayObject>& clip) { fighterDownSpr->add(clip); }

    // Pictures, beside those of BattleTextures.

    /** A texture list. The call-back comes two frames later. */
    Value createBmdTexture(const Picture& picture, std::string_view atlasXml, const Handler<>& callBack = {});
    /** Colours and mask are names of art, pictures or bitmaps. The green of the mask becomes the alpha. */
    void createPicByChannel(const Value& colors, const Value& mask, const Handler<const Ref<Picture>&>& callBack);

    // What the owner knows. Without one, the answers are empty.

    std::string getResURL(const std::string& className) const;
    std::string getSceneRoot(const std::string& className) const;
    std::string getFighterRoot(const std::string& className) const;
    Point getFighterPos(const std::string& tag) const;
    int getFighterAngle(const std::string& tag) const;
    Ref<Sound> getSoundRes(const std::string& className) const override;
    bool IsExists(const std::string& path) const;

    /** Sums, products and parentheses; numbers have no signs. */
    static double calc(std::string_view expression);

    // For debugging.

    static void traceMsg(const auto&... parts) { Log::named("battle").debug(parts...); }
    void appendText(const std::string& text);
    void addBmd(const Ref<Picture>& picture);

    // The player's pieces reach each other here.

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

    BattleOwner* owner = nullptr; // from `Init` to `Release`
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

/*
 * Measures a small duel between two fighters in two ways: the work of a single frame, and the
 * loading of the scene and fighters. `Sparring` owns the player and also serves as its host,
 * answering its questions about paths, positions and angles. Its constructor works on the stage of
 * the running `App`, so the `App` must be made first. Both benchmarks enter through `begin`, and
 * the first one then keeps the fighters busy through `strike`.
 */
#include "battle/player/BattlePlayer.h"
#include "runtime/art/Art.h"
#include "runtime/gpu/Painter.h"
#include "runtime/gpu/Stage.h"
#include "stage/BPSingletonClass.h"

#include <benchmark/benchmark.h>

using namespace game;

namespace {

// Fits the frame rate of 50 set in the constructor: 1000 / 50 = 20. Change both together.
constexpr double frameTime = 20; // milliseconds

/** Two of the delivered fighters before the city gate. */
class Sparring final : public Object, public BattleOwner {
public:
    Sparring()
    {
        registerArt();
        app().setFrameRate(50);
        const auto engine = BPSingletonClass::getInstance().basePlayer = make<BasePlayer>();
        engine->setGpuParam(app().stage, "baseline", { 960, 640 }, { 1, 1 });
        engine->BasePlayerOverWriteParam(app().stage, { 960, 640 });
        app().stage->add(player);
        app().step(2 * frameTime);
    }

    /** Returns when the scene and both fighters are shown. */
    void begin()
    {
        player->Init(*this, app().stage, 960, 640);
        player->setScene("scene9", 960, 640, {});
        player->playRound({ { { "L", Motion::COME_IN, When::NOW, "fighterg8" },
            { "R", Motion::COME_IN, When::NOW, "fighterg10" } } });
        app().step(5 * frameTime);
    }

    // Serves as the listener for ROUND_ALL_COMPLETE in `duelFrame`: the end of one round starts
    // the next, so the timed frames keep showing a fight.
    void strike()
    {
        player->playRound({ { { "L", Motion::SUPER_COMBO, When::NOW, "", { .target = { "R" } } },
            { "R", Motion::HIT, When::RESPONSE, "", { .rpActIndex = "0", .node = { "hit", "hit_finish" } } } } });
    }

    // The prefix of the name decides: "scene9" gives
    // res/battleRes/scene/1024_512/scene9/scene.dat, and a name without it is taken for a fighter,
    // so "fighterg8" gives res/battleRes/child/fighterg8/fighter.kmf. The paths are relative, so
    // the program has to run in the folder that holds `res`.
    std::string getResURL(const std::string& name) override
    {
        return name.starts_with("scene") ? getSceneRoot(name) + "scene.dat" : getFighterRoot(name) + "fighter.kmf";
    }
    std::string getSceneRoot(const std::string& name) override { return "res/battleRes/scene/1024_512/" + name + '/'; }
    std::string getFighterRoot(const std::string& name) override { return "res/battleRes/child/" + name + '/'; }
    // A tag other than "L" counts as the right side. Both places lie 180 from the middle of the
    // 960 wide screen: 480 - 180 = 300 and 480 + 180 = 660.
    Point getFighterPos(const std::string& tag) override { return { tag == "L" ? 300.0 : 660.0, 520 }; }
    int getFighterAngle(const std::string& tag) override { return tag == "L" ? 0 : 180; }
    Ref<Sound> getSoundRes(const std::string&) override { return {}; }
    bool IsExists(const std::string&) override { return true; }

    const Ref<BattlePlayer> player = make<BattlePlayer>();
};

/** Two fighters, a clip and 200 particles, up to what is handed to the GPU. The goal is 2 ms. */
void duelFrame(benchmark::State& state)
{
    App app(1);
    const auto duel = make<Sparring>();
    auto& player = *duel->player;
    player.SetBgmState(false);
    duel->begin();
    player.addEventListener(RoundEvent::ROUND_ALL_COMPLETE, handler(duel.get(), &Sparring::strike));
    player.addFighterUpLevel(player.getClassObj("bp_pleaseWait_res"));
    const std::vector<GrainFrame> spark { { make<gpu::Texture>(Picture(30, 60, true, 0xC0804020)) } };
    // Spreads the particles evenly, 20 on each of the levels 0 to 9. The tiny speed and the huge
    // `maxLife` are there to keep them in flight, so that late frames carry the same load as early
    // ones.
    for (int i = 0; i < 200; ++i)
        player.createGrain({ .type = Grain::MOVE_TO_POINT,
            .level = i % 10,
            .startPoint = { i * 4.0, 500 },
            .endPoint = Point { 480, 0 },
            .speed = 0.001,
            .maxLife = 1 << 30,
            .auto_ = spark,
            .gSpr = player.getGpuGrainSpr() });
    for (auto _ : state) {
        app.step(frameTime);
        Signature signature;
        app.gpuStage->sign(signature);
        benchmark::DoNotOptimize(signature);
        gpu::Painter painter(960, 640);
        painter.draw(*app.gpuStage);
    }
    player.Release();
}
BENCHMARK(duelFrame)->Unit(benchmark::kMicrosecond);

/** Reads a scene and two fighters from their files. The goal is 300 ms for all of a duel's start. */
void duelFilesLoad(benchmark::State& state)
{
    App app(1);
    const auto duel = make<Sparring>();
    duel->player->SetBgmState(false);
    // `Release` has to end each pass because `begin` calls `Init` again. The timing covers both,
    // including the 5 * 20 = 100 ms of game time that `begin` steps through.
    for (auto _ : state) {
        duel->begin();
        duel->player->Release();
    }
}
BENCHMARK(duelFilesLoad)->Unit(benchmark::kMillisecond);

}

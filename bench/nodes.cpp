/*
 * Times the frame function of the engine's root view with many key nodes, once at rest and once
 * with their parents being moved. Field builds the scene from pooled nodes: a container for each
 * fighter and in it two key nodes with pictures and weights. Its constructor runs the view until
 * the order has settled, so the benchmarks measure steady frames and not the first sorting. An App
 * has to exist before a Field is made.
 */
#include "runtime/display/Picture.h"
#include "runtime/gpu/Painter.h"
#include "runtime/gpu/Stage.h"
#include "stage/BasePlayer.h"
#include "stage/ObjectPool.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"
#include "stage/display/WeightinessClass.h"

#include <benchmark/benchmark.h>

using namespace game;

namespace {

/** Fighters on the ground, each of a shadow and a body with a weight of its own. */
class Field {
public:
    // Half as many fighters as key nodes are made, because each has two: 500 key nodes are 250
    // fighters.
    explicit Field(int keyNodes)
    {
        BSingleton::getInstance().player = make<BasePlayer>();
        view->PlayerViewOverWriteParam();
        for (int i = 0; i < keyNodes / 2; ++i) {
            const auto role = newNode("role" + std::to_string(i), view.get());
            // Spreads the fighters over the ground so that the order of creation is not the order
            // of depth: fighter 45 stands at x = 5 * 24 = 120 and y = 1665 % 640 = 385.
            const Coord at(i % 40 * 24, i * 37 % 640);
            role->setCoord(at);
            for (const auto* band : { "RoleShadow", "RoleBody" }) {
                const auto part = newNode(role->name + band, role.get());
                part->setKeyNode();
                // Picks one of 64 cells of the shared atlas, so fighter 64 has the same cell as
                // fighter 0. One texture for all lets their pictures be drawn together.
                part->setImageData(atlas->part({ i % 8 * 32., i / 8 % 8 * 32., 32, 32 }));
                part->setWeightiness(WeightinessClass::getWeightiness(band, at));
            }
            roles.push_back(role);
        }
        // One frame for each key node gives the view time to finish its sorting before anything is
        // measured.
        for (int i = 0; i < keyNodes; ++i)
            view->FrameFun();
    }

    Ref<PlayerView> view = ObjectPool::GetObject<PlayerView>();
    std::vector<Ref<BDisplayObjectContainer>> roles;

private:
    static Ref<BDisplayObjectContainer> newNode(const std::string& name, BDisplayObject* parent)
    {
        const auto node = ObjectPool::GetObject<BDisplayObjectContainer>();
        node->BDOCOverWriteParam(name, parent);
        return node;
    }

    Ref<gpu::Texture> atlas = make<gpu::Texture>(Picture(256, 256, true, 0xC0804020));
};

/** The root view's work in a frame in which all key nodes are already sorted. */
void frameOfSettledNodes(benchmark::State& state)
{
    App app(1);
    const Field field(int(state.range(0)));
    for (auto _ : state)
        field.view->FrameFun();
}
BENCHMARK(frameOfSettledNodes)->Arg(500)->Arg(2000)->Unit(benchmark::kMicrosecond);

/** The same with all fighters walking, including collecting what the GPU draws. */
void frameOfMovingNodes(benchmark::State& state)
{
    App app(1);
    const Field field(int(state.range(0)));
    app.gpuStage->advance(0);
    double step = 0;
    for (auto _ : state) {
        step = 1 - step;
        // Only the containers are given new places; the shadow and body move along as their
        // children.
        for (const auto& role : field.roles)
            role->setCoord({ role->coord.x + step, role->coord.y });
        field.view->FrameFun();
        gpu::Painter painter(960, 640);
        painter.draw(*app.gpuStage);
        benchmark::DoNotOptimize(painter);
    }
}
BENCHMARK(frameOfMovingNodes)->Arg(500)->Arg(2000)->Unit(benchmark::kMicrosecond);

}

/*
 * Simulates a minute of play in which engine nodes come and go, and reports its time and the
 * allocations made after the first five seconds. Crowd takes nodes from the pool, lets each
 * dispatch an event, and releases others once there are more than 200.
 */
#include "allocations.h"
#include "stage/BDisplayObject.h"
#include "stage/ObjectPool.h"

#include <benchmark/benchmark.h>

using namespace game;

// The cost of creating and releasing engine objects, which the pools reduce.

namespace {

class Listener final : public Object {
public:
    void hear() { ++heard; }

    int heard = 0;
};

/** In each frame some nodes are created and dispatch an event to the view, and others are released. */
class Crowd {
public:
    Crowd() { view->addEventListener("come", handler(listener.get(), &Listener::hear)); }

    void frame(int count)
    {
        for (int i = 0; i < count; ++i) {
            const auto node = ObjectPool::GetObject<BDisplayObject>();
            node->BDisplayObjectoverWriteParam("soldier", view.get());
            node->setCoord({ double(i), 5 });
            // One event object serves all nodes, so that the benchmark does not add allocations of
            // its own here.
            node->dispatchEvent(come);
            nodes.push_back(node);
        }
        // Brings the crowd back to 200: 203 nodes lose three. The last node fills the gap at the
        // front, which avoids shifting the others but does not keep their order.
        for (int i = 0; nodes.size() > 200 && i < count; ++i) {
            nodes.front()->Release();
            nodes.front() = std::move(nodes.back());
            nodes.pop_back();
        }
    }

private:
    Ref<BDisplayObject> view = make<BDisplayObject>();
    Ref<Listener> listener = make<Listener>();
    BEvent come { "come", true };
    std::vector<Ref<BDisplayObject>> nodes;
};

void minuteOfComingAndGoing(benchmark::State& state)
{
    const App app(1);
    constexpr int framesPerSecond = 15;
    std::size_t late = 0;
    for (auto _ : state) {
        Crowd crowd;
        for (int frame = 0; frame < 60 * framesPerSecond; ++frame) {
            // By now, at frame 75, the crowd has long reached its 200 nodes, which takes 16
            // frames. From here `late` holds the starting count, and after the loop the
            // difference; the counter shows that of the last iteration.
            if (frame == 5 * framesPerSecond)
                late = allocations;
            crowd.frame(10 + frame % 7);
        }
        late = allocations - late;
    }
    state.counters["allocations after 5 s"] = double(late);
}
BENCHMARK(minuteOfComingAndGoing)->Unit(benchmark::kMicrosecond);

}

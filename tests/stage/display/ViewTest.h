#pragma once

#include "runtime/gpu/GpuTest.h"
#include "stage/BasePlayer.h"
#include "stage/ObjectPool.h"
#include "stage/display/BSingleton.h"
#include "stage/display/PlayerView.h"

namespace game {

/** The engine's root view, drawing on a small window. */
class ViewTest : public GpuTest {
protected:
    ViewTest()
    {
        BSingleton::getInstance().player = make<BasePlayer>();
        view->PlayerViewOverWriteParam();
    }
    ~ViewTest() override { view->Release(); }

    /** Runs one frame, including the view's step that the engine would call. */
    void passFrame()
    {
        view->FrameFun();
        app.step(1000. / app.frameRate());
    }

    /** A group node without a picture. */
    template <class Class = BDisplayObjectContainer>
    Ref<Class> addGroup(const std::string& name, const Ref<BDisplayObject>& parent = {})
    {
        const auto node = ObjectPool::GetObject<Class>();
        node->BDOCOverWriteParam(name, parent ? parent.get() : view.get());
        return node;
    }
    /** A key node that shows a square of this colour and takes touches there. */
    Ref<BDisplayObjectContainer> add(const std::string& name, std::uint32_t color, double weight,
        const Ref<BDisplayObject>& parent = {}, double size = 10)
    {
        const auto node = addGroup(name, parent);
        node->setKeyNode();
        node->setWeightiness(weight);
        node->setScale(1, 1);
        node->setImageData(make<gpu::Texture>(Picture(size, size, true, color)));
        node->setDisplayRect(0, 0, size, size);
        return node;
    }

    const Ref<PlayerView> view = ObjectPool::GetObject<PlayerView>();
};

}

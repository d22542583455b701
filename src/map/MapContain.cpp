#include "MapContain.h"

#include "MapCellView.h"
#include "MapMaskView.h"
#include "MapResConfigManager.h"
#include "app/ConstInfo.h"
#include "runtime/gpu/Stage.h"

namespace game {

namespace {

Point sceneSize()
{
    const auto& ground = MapResConfigManager::instance();
    return { ground.curWidth, ground.curHeight };
}

bool isFar(double from, double to) { return std::abs(to - from) > ConstInfo::getInstance().ToleranceDP(); }

}

MapContain::MapContain(MapScreen& cmap)
    : cmap(cmap)
{
}

MapContain::~MapContain() = default;

void MapContain::init()
{
    makeLayers();
    initEvent();
    isInit = true;
}

void MapContain::makeLayers()
{
    for (auto* layer : { &tileLayer, &cityLayer, &pickableLayer, &titleLayer })
        if (!*layer)
            add(*layer = make<gpu::Sprite>());
    titleLayer->touchable = false;
    tileLayer->onTouch.add(handler(this, &MapContain::onGround));
}

void MapContain::disposeCity() { cityViewHashMap.clear(); }

void MapContain::start()
{
    _isStart = true;
    app().gpuStage->onFrame.add(handler(this, &MapContain::advanceTime));
}

void MapContain::stop()
{
    _isStart = false;
    app().gpuStage->onFrame.remove(handler(this, &MapContain::advanceTime));
}

void MapContain::refresh() { refreshTiles(); }

void MapContain::refreshTiles()
{
    clearTiles();
    auto tiles = MapResConfigManager::instance().mapResArr;
    std::ranges::stable_sort(tiles, {}, [](const auto& tile) { return tile->index; });
    for (const auto& tile : tiles) {
        const auto view = make<MapCellView>(tile);
        view->x = tile->x;
        view->y = tile->y;
        tileLayer->add(view);
        mapViewArr.push_back(view);
    }
}

void MapContain::clearTiles()
{
    for (const auto& view : std::exchange(mapViewArr, {}))
        view->dispose();
}

bool MapContain::isMoveX() const { return isFar(_down.x, _up.x); }
bool MapContain::isMoveY() const { return isFar(_down.y, _up.y); }

void MapContain::onGround(gpu::TouchEvent& event)
{
    if (event.touches.front().phase == gpu::Touch::Phase::ended && !(maskImage && maskImage->visible))
        cmap.clickMap();
}

void MapContain::mouseEnd()
{
    isMoveToLock = false;
    DragZoomSprite::mouseEnd();
}

void MapContain::showMapMask()
{
    if (!maskImage)
        maskImage = make<MapMaskView>(*cmap.mapMask, sceneSize());
    maskImage->show(*cmap.mapMask, sceneSize());
    for (const auto& layer :
        std::initializer_list<Ref<gpu::Node>> { tileLayer, cityLayer, maskImage, pickableLayer, titleLayer })
        add(layer);
}

void MapContain::hideMapMask()
{
    if (maskImage)
        maskImage->visible = false;
}

void MapContain::startHouseAction(double, double, double, double, double) { stopHouseAction(); }

void MapContain::dispose()
{
    clearTiles();
    disposeCity();
    MapResConfigManager::instance().disposeTextureAtlas();
    releaseTouches();
    removeAll();
    tileLayer = cityLayer = pickableLayer = titleLayer = nullptr;
    maskImage = nullptr;
}

}

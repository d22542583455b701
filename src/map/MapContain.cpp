/*
 * Builds the map's layers, fills them from the shared ground and city managers, and passes taps on
 * to the screen. `init` prepares atlases, layers and city views; `refresh` then parses the ground,
 * merges the player's records into the city manager's table and hands the results to the views by
 * id. The city steps of `refresh` run only between `start` and `stop`. While the mask is shown,
 * pickable cities live in a layer above it and return to `cityLayer` afterwards. `dispose` undoes
 * `init`, and its null layers make the next `init` build new ones.
 */
#include "MapContain.h"

#include "CityView.h"
#include "CityViewManager.h"
#include "HourseActionView.h"
#include "MapCellView.h"
#include "MapMaskView.h"
#include "MapResConfigManager.h"
#include "UtilsPool.h"
#include "app/ConstInfo.h"
#include "module/map/CCityDB.h"
#include "runtime/gpu/Stage.h"
#include "services/LoggingSetup.h"

namespace game {

namespace {

constexpr int pooledCities = 80;

// Reads the last parsed ground, so the size is 0 by 0 until `refresh` has parsed one.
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

// The order matters: the layers need `cityManager` for the cloud picture, and the city views need
// the layers to be added to.
void MapContain::init()
{
    setupAtlases();
    makeLayers();
    // The city resources may be complete already, for which the event can't be awaited; otherwise
    // the views follow when it fires.
    if (cityManager->isComplete)
        makeCityViews();
    else
        cityManager->onComplete.add(handler(this, &MapContain::makeCityViews));
    UtilsPool::instance().registerPool<CityView>(pooledCities);
    initEvent();
    setClickState(true); // the map may have been closed while a pop-up had disabled its touches
    isInit = true;
}

void MapContain::setupAtlases()
{
    // One flag picks both the texture and its description, because the regions of one quality
    // don't fit the picture of the other.
    const bool isSharp = ConstInfo::getInstance().HighQuality();
    const auto& data = CCityDB::getInstance();
    MapResConfigManager::instance().setupAtlas(
        data.GetResBytes(isSharp ? CCityDB::Load_Map_All_GTEX : CCityDB::Load_Map_S_All_GTEX),
        data.GetResBytes(isSharp ? CCityDB::Load_Map_All_XML : CCityDB::Load_Map_S_All_XML));
    cityManager = &CityViewManager::instance();
    cityManager->initResource();
}

void MapContain::makeLayers()
{
    // Each layer is made only if it is missing, so a second `init` without `dispose` neither
    // duplicates layers nor adds handlers twice. New layers go in from back to front.
    if (!tileLayer) {
        tileLayer = make<gpu::Sprite>();
        tileLayer->onTouch.add(handler(this, &MapContain::onGround));
        add(tileLayer);
    }
    if (!cityLayer)
        add(cityLayer = make<gpu::Sprite>());
    if (!pickableLayer)
        add(pickableLayer = make<gpu::Sprite>());
    if (!houseActionView)
        add(houseActionView = make<HourseActionView>(*this));
    if (!cloud) {
        cloud = make<gpu::Image>(cityManager->getResource("city/cloud"));
        cloud->touchable = cloud->visible = false;
        add(cloud);
    }
    if (!titleLayer) {
        // Titles lie above the cities but take no touches, so a tap on a title can still reach
        // what is below.
        add(titleLayer = make<gpu::Sprite>());
        titleLayer->touchable = false;
    }
}

void MapContain::makeCityViews()
{
    // Drops earlier views first, so that a repeated call rebuilds the cities instead of doubling
    // them.
    disposeCity();
    const auto& cities = cityManager->cityVoHashMap;
    for (const auto& id : cities.keyList)
        if (!cityViewHashMap.containsKey(id))
            cityViewHashMap.put(id, makeCityView(cities.get(id)));
    for (const auto& id : cityViewHashMap.keyList)
        titleLayer->add(cityViewHashMap.get(id)->titleSp);
}

Ref<CityView> MapContain::makeCityView(const Ref<CityVo>& city)
{
    const auto view = make<CityView>(*this);
    view->setVo(city);
    view->x = city->x;
    view->y = city->y;
    view->onTouch.add(handler(this, &MapContain::onCity));
    cityLayer->add(view);
    return view;
}

void MapContain::disposeCity()
{
    for (const auto& id : cityViewHashMap.keyList) {
        const auto view = cityViewHashMap.get(id);
        // The handler is removed before the view goes back to the pool, or a reused view would
        // still report its taps here.
        view->onTouch.remove(handler(this, &MapContain::onCity));
        view->titleSp->removeFromParent();
        view->removeFromParent();
        UtilsPool::instance().returnObject(view);
    }
    cityViewHashMap.clear();
}

// Besides the scrolling, this lets `refresh` update the cities; before it, `refresh` shows just
// the ground.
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

void MapContain::refresh()
{
    const auto& data = CCityDB::getInstance();
    if (!data.isAllResReady)
        return;
    auto& ground = MapResConfigManager::instance();
    // Parsing comes first: the scene size, the mask size and the tiles below are read from its
    // result.
    ground.parse(data.GetResData(data.getCurMapViewUrl()));
    sceneW = ground.curWidth;
    sceneH = ground.curHeight;
    cmap.mapMask->stageW = Value(sceneW).toInt();
    cmap.mapMask->stageH = Value(sceneH).toInt();
    refreshTiles();
    if (!_isStart)
        return;
    // The fixed data is parsed once and has to precede the player's records, which are merged into
    // the table on each refresh.
    if (!cityManager->isParse)
        cityManager->parseMapVo(data.cityFixedData);
    refreshCityData();
    refreshCityViews();
    refreshCloud();
}

void MapContain::refreshTiles()
{
    clearTiles();
    // Sorts a copy, so the manager keeps the order of the description. The sort is stable: tiles
    // with index 2, 0, 2 are added as second, first, third, and equal ones keep their order.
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
    // The member is emptied before the old views are disposed of, so it never lists a disposed
    // view.
    for (const auto& view : std::exchange(mapViewArr, {}))
        view->dispose();
}

/** A city that is no longer in the player's data shows only its title. */
void MapContain::refreshCityData()
{
    auto& cities = cityManager->cityVoHashMap;
    // Clearing everything first keeps stale player data from surviving in cities that have no
    // record this time.
    for (const auto& id : cities.keyList)
        cities.get(id)->clear();
    const auto& data = CCityDB::getInstance();
    for (const auto& [key, record] : data.cityData.fields()) {
        const auto city = make<CityVo>();
        city->parse2(record);
        // Only ids already in the table are accepted; other records are dropped. The new object
        // takes over data from the former one and replaces it, so views hold the old object until
        // `refreshCityViews` runs.
        if (const auto former = cities.get(city->id)) {
            city->copyParse1(*former);
            cities.put(city->id, city);
        }
    }
    // Runs after the merge, so that positions land on the new objects. City 7 is looked up as
    // "CMap_city7"; without an entry it keeps its coordinates.
    for (const auto& id : cities.keyList)
        if (const auto place = data.GetCityPos("CMap_city" + id.toText())) {
            const auto city = cities.get(id);
            city->x = place->x;
            city->y = place->y;
        }
}

void MapContain::refreshCityViews()
{
    if (!cityManager->isParse)
        return;
    bool isAny = false;
    for (const auto& id : cityViewHashMap.keyList)
        if (const auto city = cityManager->cityVoHashMap.get(id)) {
            cityViewHashMap.get(id)->setVo(city);
            isAny = true;
        }
    LoggingSetup::instance().log(
        std::string("refreshCityView ---") + (isAny ? "true" : "false"), LoggingSetup::INFO, {}, "fly");
}

void MapContain::refreshCloud()
{
    // `moveCamara` also reads this visibility to decide whether the map may stay where it was
    // dragged.
    cloud->visible = cmap.IsCloud();
    if (!cloud->visible)
        return;
    cloud->setWidth(sceneW);
    cloud->setHeight(sceneH);
}

void MapContain::onCity(gpu::TouchEvent& event)
{
    using Phase = gpu::Touch::Phase;
    const auto& touch = event.touches.front();
    if (touch.phase == Phase::began) {
        _down = touch.at;
        _isTouchAndMove = false;
    } else if (touch.phase == Phase::moved) {
        _isTouchAndMove = true;
    } else if (touch.phase == Phase::ended) {
        _up = touch.at;
        // Compares just the first and last points, so a finger that strays and comes back still
        // taps. With a tolerance of 10, a touch from x 100 over 140 to 105 is a tap, and one that
        // ends at 115 isn't.
        if (_isTouchAndMove && (isMoveX() || isMoveY()))
            return;
        _isTouchAndMove = false;
        // The cast holds because this handler is added to city views alone.
        const auto& city = *dynamic_cast<CityView&>(*event.currentTarget).vo();
        const auto& id = city.cid.empty() ? city.id : city.cid;
        LoggingSetup::instance().log("点击了city" + id, LoggingSetup::INFO, {}, "fly");
        cmap.clickCity("city" + id);
    }
}

bool MapContain::isMoveX() const { return isFar(_down.x, _up.x); }
bool MapContain::isMoveY() const { return isFar(_down.y, _up.y); }

void MapContain::onGround(gpu::TouchEvent& event)
{
    // While the mask is visible, the end of a touch on the ground is ignored.
    if (event.touches.front().phase == gpu::Touch::Phase::ended && !(maskImage && maskImage->visible))
        cmap.clickMap();
}

void MapContain::mouseEnd()
{
    moveCamara();
    DragZoomSprite::mouseEnd();
}

/** While clouds cover the map, it scrolls back to the first city after each drag. */
void MapContain::moveCamara()
{
    // Position 0 in the lookup below is a city id, not an index. Without that city, or without
    // clouds, the map stays where the drag left it.
    isMoveToLock = false;
    if (const auto first = cityViewHashMap.get(0); first && cloud && cloud->visible)
        moveTo(Point { first->vo()->x, first->vo()->y });
}

void MapContain::showMapMask()
{
    // The view is created on first use and then redrawn by `show`, since the mask's shape may have
    // changed.
    if (!maskImage)
        maskImage = make<MapMaskView>(*cmap.mapMask, sceneSize());
    maskImage->show(*cmap.mapMask, sceneSize());
    for (const Ref<gpu::Node>& layer : std::initializer_list<Ref<gpu::Node>> {
             tileLayer, cityLayer, maskImage, houseActionView, pickableLayer, titleLayer, cloud })
        add(layer);
    // Adding a city to this layer takes it out of `cityLayer`, which lifts it above the mask.
    for (const auto& key : cmap.sltCityArr().items())
        if (const auto city = cityViewHashMap.get(CityVo::getID(key.toText())))
            pickableLayer->add(city);
}

// The loop walks its own copy of the child list, because each `add` moves a city out of the layer
// being walked.
void MapContain::hideMapMask()
{
    if (maskImage)
        maskImage->visible = false;
    if (!pickableLayer)
        return;
    // Uses the layer's children, because the screen's `sltCityArr` may have changed since.
    for (const auto cities = pickableLayer->children(); const auto& city : cities)
        cityLayer->add(city);
}

void MapContain::startHouseAction(double fromX, double fromY, double toX, double toY, double speedFactor)
{
    // Without a horse view the request is dropped, and the screen gets no completion call.
    if (houseActionView)
        houseActionView->playAction(fromX, fromY, toX, toY, speedFactor);
}

void MapContain::dispose()
{
    // Goes first, to unhook a running march from the stage's frame event; the screen isn't told.
    // The map's own frame handler is removed by `stop`, not here.
    if (houseActionView)
        houseActionView->dispose();
    clearTiles();
    if (tileLayer)
        tileLayer->onTouch.remove(handler(this, &MapContain::onGround)); // a finger may still be on it
    disposeCity();
    // `init` may still be waiting for this event; its late arrival would build views in layers
    // that are gone.
    if (cityManager)
        cityManager->onComplete.remove(handler(this, &MapContain::makeCityViews));
    cityManager = nullptr;
    // Has to follow `disposeCity`, which returns views to this pool.
    UtilsPool::instance().unRegisterPool<CityView>();
    CityViewManager::instance().disposeResource();
    releaseTouches();
    removeAll();
    tileLayer = cityLayer = pickableLayer = titleLayer = nullptr;
    houseActionView = nullptr;
    cloud = nullptr;
    maskImage = nullptr;
}

}

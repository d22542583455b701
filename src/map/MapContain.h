#pragma once

#include "DragZoomSprite.h"
#include "HashMap.h"
#include "MapScreen.h"

namespace rt::gpu {

class Image;

}

namespace game {

class CityView;
class CityViewManager;
class CityVo;
class HourseActionView;
class MapCellView;
class MapMaskView;

/**
 * The world map on the GPU stage: the ground, the cities with their titles, the dimming mask, the horse and the clouds.
 * Its screen fills `CCityDB` and then calls `init`, `start` and `refresh`. `stop` and `dispose` close it; `init` may
 * then be called again.
 */
class MapContain final : public DragZoomSprite {
public:
    explicit MapContain(MapScreen& cmap);
    ~MapContain() override;

    void init();
    /** Starts the per-frame scrolling and zooming. */
    void start();
    void stop();
    void dispose();

    /** Shows what `CCityDB` holds now. */
    void refresh();
    /** Removes the views of all cities. */
    void disposeCity();

    /** Dims everything but the cities that can be picked. */
    void showMapMask();
    void hideMapMask();

    /** Sends the horse from one point to the other, in about 1 / `speedFactor` frames. */
    void startHouseAction(double fromX, double fromY, double toX, double toY, double speedFactor = 0.06);
    /** Called by the horse when it arrives. */
    void stopHouseAction() { cmap.completeMovingHorseForMapContain(); }

    /** Whether the map takes touches. */
    void setClickState(bool isOn = false) { touchable = isOn; }
    gpu::Node* touched(Point own) override { return cmap.takesTouches() ? DragZoomSprite::touched(own) : nullptr; }
    // Whether the finger moved too far for a tap on a city.
    bool isMoveX() const;
    bool isMoveY() const;

    const Ref<gpu::Sprite>& mapContainBack() const { return tileLayer; }

    MapScreen& cmap;
    HashMap<Ref<CityView>> cityViewHashMap; // by the city's id
    bool isInit = false; // `init` has been called at least once
    bool bolChildEnabled = true; // cities take touches

protected:
    void mouseEnd() override;

private:
    void setupAtlases();
    void makeLayers();
    void makeCityViews();
    Ref<CityView> makeCityView(const Ref<CityVo>& city);

    void refreshTiles();
    void clearTiles();
    void refreshCityData();
    void refreshCityViews();
    void refreshCloud();

    void onCity(gpu::TouchEvent& event);
    void onGround(gpu::TouchEvent& event);
    void moveCamara();

    Ref<gpu::Sprite> tileLayer;
    Ref<gpu::Sprite> cityLayer;
    Ref<gpu::Sprite> pickableLayer; // above the dimming mask
    Ref<gpu::Sprite> titleLayer;
    Ref<HourseActionView> houseActionView;
    Ref<gpu::Image> cloud;
    Ref<MapMaskView> maskImage;
    std::vector<Ref<MapCellView>> mapViewArr;
    CityViewManager* cityManager = nullptr;

    bool _isStart = false;
    // Where a touch on a city began and ended, in pixels of the GPU stage.
    Point _down;
    Point _up;
    bool _isTouchAndMove = false;
};

}

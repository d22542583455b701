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
 * The world map on the GPU stage: the ground, the cities with their titles, what dims them, the horse and the clouds.
 * The screen that shows it fills `CCityDB` and then calls `init`, `start` and `refresh`; `stop` and `dispose` end it,
 * and `init` begins anew.
 */
class MapContain final : public DragZoomSprite {
public:
    explicit MapContain(MapScreen& cmap);
    ~MapContain() override;

    void init();
    /** From now on it follows the fingers. */
    void start();
    void stop();
    void dispose();

    /** Shows what `CCityDB` holds now. */
    void refresh();
    /** Takes the views of all cities down. */
    void disposeCity();

    /** Dims everything but the cities that can be picked. */
    void showMapMask();
    void hideMapMask();

    /** Sends the horse from one place to the other. With another factor it takes 1 / factor frames. */
    void startHouseAction(double fromX, double fromY, double toX, double toY, double speedFactor = 0.06);
    /** The horse tells that it is there. */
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
    bool isInit = false; // at least once
    bool bolChildEnabled = true; // cities can be hit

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
    Ref<gpu::Sprite> pickableLayer; // above what dims the others
    Ref<gpu::Sprite> titleLayer;
    Ref<HourseActionView> houseActionView;
    Ref<gpu::Image> cloud;
    Ref<MapMaskView> maskImage;
    std::vector<Ref<MapCellView>> mapViewArr;
    CityViewManager* cityManager = nullptr;

    bool _isStart = false;
    // The finger on a city, in pixels of the GPU stage.
    Point _down;
    Point _up;
    bool _isTouchAndMove = false;
};

}

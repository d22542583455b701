#pragma once

#include "CityLook.h"
#include "IPool.h"
#include "runtime/gpu/Sprite.h"

namespace rt::gpu {

class Image;
class Text;

}

namespace game {

class MapContain;
class ScrollImage;

/**
 * A city on the map: its picture ("tower") with flag, icons and time bar, and its title. The origin is the tower's
 * bottom centre.
 */
class CityView final : public gpu::Sprite, public IPool {
public:
    static constexpr double RADIUS = 25; // the smallest radius of the touch area

    explicit CityView(const MapContain& map);
    ~CityView() override;

    /** Shows the city's current state. Redraws only if its look has changed. */
    void setVo(const Ref<CityVo>& city);
    const Ref<CityVo>& vo() const { return city; }

    int clickState = 0; // the title: 0 hidden, 1 half transparent, 2 shown
    void setState(int state);
    /** The name on its plate. The map moves it to a layer above all cities. */
    const Ref<gpu::Sprite> titleSp = make<gpu::Sprite>();
    /** Fits the plate to the name if that has changed, and positions the title above the tower. */
    void refreshTitleTxt();
    /** The title plate's rectangle on the screen, while the map is not zoomed. */
    Rectangle getRctLocalToGlobal() const;

    const Ref<gpu::Image>& cityTowerImage() const { return tower; }
    int curTime = 0; // seconds left on the time bar

    gpu::Node* touched(Point own) override;
    void reset() override { stopTime(); }
    void dispose() override;

private:
    void update();
    void draw(const CityLook& look);
    void drawTower(const CityLook& look);
    void drawFlag(const CityLook& look);
    void showTitle();

    void followTime();
    void stopTime();
    void updateTimeProgressBarFun();
    void showTime(int left);
    void showBar(bool isOn);

    const MapContain& map;
    Ref<CityVo> city;
    CityLook shown;

    Ref<gpu::Image> tower;
    Ref<gpu::Image> flagStick;
    Ref<gpu::Image> flag;
    Ref<gpu::Image> taxIcon;
    Ref<gpu::Image> levelIcon;
    Ref<gpu::Image> timeBack;
    Ref<ScrollImage> timeBar;
    Ref<gpu::Image> warIcon;
    Ref<gpu::Image> spyIcon;
    Ref<gpu::Image> attackMark;
    Ref<gpu::Image> plate;
    Ref<gpu::Text> title;
    std::string _oldTitleTxt; // the name that was measured last
    std::string timeKey; // `EnterFrame` key of the function that updates the bar
};

}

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

/** A city on the map, standing on the middle of its foot: its tower with flag and signs, and its title. */
class CityView final : public gpu::Sprite, public IPool {
public:
    static constexpr double RADIUS = 25; // where a small tower takes touches

    explicit CityView(const MapContain& map);
    ~CityView() override;

    /** What the city is like now. Only what has changed is drawn anew. */
    void setVo(const Ref<CityVo>& city);
    const Ref<CityVo>& vo() const { return city; }

    int clickState = 0; // the title: 0 hidden, 1 half transparent, 2 shown
    void setState(int state);
    /** With the name on its plate. Whoever shows the city puts it above all cities. */
    const Ref<gpu::Sprite> titleSp = make<gpu::Sprite>();
    /** Measures the name when it is a new one, and puts the title above the tower. */
    void refreshTitleTxt();
    /** Where the title's plate stands on the screen while the map has its own size. */
    Rectangle getRctLocalToGlobal() const;

    const Ref<gpu::Image>& cityTowerImage() const { return tower; }
    int curTime = 0; // seconds left, as the bar counts them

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
    std::string timeKey; // of the function that counts the seconds
};

}

#pragma once

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextFormat.h"
#include "services/BaseCfg.h"

namespace game {

/** Switches the sounds, the adviser's tips and the VIP mark on and off. */
class SystemSetting final : public CUi {
public:
    static SystemSetting& getInstance() { return single<SystemSetting>(); }

    void init() override;
    void release() override;
    void refresh() override;

private:
    void paintPage();
    void paintNote(const std::string& text, const Rectangle& room);
    void paintArt(const char* art, Point at, Point size = {});
    void paintText(const std::string& text, const Rectangle& room, const TextFormat& format, double wrapWidth = 0);
    void onPlayer(const Value& answers);
    bool isOn(std::size_t row) const;
    void place(std::size_t row, bool on);
    void touch(TouchEvent& touch);
    void set(std::size_t row, bool on);
    void close();

    OnlyOne<SystemSetting> onlyOne { BaseCfg::SINGLETON_MSG };
    Point origin; // where the 960 x 640 layout begins on the stage
    Ref<Bitmap> canvas;
    std::vector<Ref<Bitmap>> hokeArr; // one tick for each row
    Value userData0;
};

}

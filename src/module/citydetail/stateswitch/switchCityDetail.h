#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"

namespace game {

/** The cities that the city's screen pages through. The server's acts can set these fields, so they may be invalid. */
class switchCityDetail final : public ISwitch {
public:
    static switchCityDetail& getInstance() { return single<switchCityDetail>(); }

    Value cityid; // list of keys
    int cityIndex = 0; // the shown city; the screen updates it
    std::string UID; // the lord whose cities they are

    void clearStyle() override;
    const PropertyTable& properties() const override;

private:
    OnlyOne<switchCityDetail> onlyOne { BaseCfg::SINGLETON_MSG };
};

}

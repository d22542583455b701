#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"

namespace game {

/** The cities that the city's screen pages through. Acts of the server may fill it with anything. */
class switchCityDetail final : public ISwitch {
public:
    static switchCityDetail& getInstance() { return single<switchCityDetail>(); }

    Value cityid; // keys
    int cityIndex = 0; // the one that shows; the screen writes it back
    std::string UID; // whose cities

    void clearStyle() override;
    const PropertyTable& properties() const override;

private:
    OnlyOne<switchCityDetail> onlyOne { BaseCfg::SINGLETON_MSG };
};

}

#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"

namespace game {

class switchCityDetail final : public ISwitch {
public:
    static switchCityDetail& getInstance() { return single<switchCityDetail>(); }
    Value cityid; // keys of the cities to page through
    int cityIndex = 0; // the one that shows first
    std::string UID; // whose cities
    void clearStyle() override;
};

}

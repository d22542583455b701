#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"

namespace game {

/** The parameters of the example's screen. */
class switchExamplet final : public ISwitch {
public:
    static switchExamplet& getInstance() { return single<switchExamplet>(); }

    int type = 0; // 0: the player's sex; else the name

    void clearStyle() override { type = 0; }
    const PropertyTable& properties() const override;

private:
    OnlyOne<switchExamplet> onlyOne { "switchExamplet Singleton already constructed!" };
};

}

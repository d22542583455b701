#pragma once

#include "RecipeList.h"
#include "app/CUi.h"
#include "services/BaseCfg.h"
#include "toolkit/Controls.h"

namespace game {

/** Lists the recipes for exchanging equipment on one tab, and those for upgrading it on the other. */
class CWeaponExchange final : public CUi {
public:
    static CWeaponExchange& getInstance() { return single<CWeaponExchange>(); }

    void init() override;
    void release() override;

private:
    void GetDataOK(const Value& all);
    void RefreshUI();
    void ClickMainContain(TouchEvent& event);
    void onChoice(int index);

    OnlyOne<CWeaponExchange> onlyOne { BaseCfg::SINGLETON_MSG };
    Controls controls;
    Ref<RecipeList> recipeList; // null until the data has arrived
    std::array<std::vector<EquipmentRecipe>, 2> recipes; // by tab
    int nowSelectIndex = 0;
};

}

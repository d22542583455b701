/*
 * Holds the two constant sets of table names, text keys and god names that let the other code
 * treat cellar and furnace alike. `ofTab` picks one of them by tab, and callers then look up
 * tables and texts through its fields.
 */
#include "ProductionKind.h"

#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"

namespace game {

const ProductionKind& ProductionKind::ofTab(int tab)
{
    // The inner lists are filled by position, so their strings must follow the order of the
    // struct's fields; two swapped names would still compile but read the wrong table. Being
    // static, both sets outlive every reference that `ofTab` hands out.
    static constexpr ProductionKind cellar {
        .icon = "CPublic_gift_wine",
        .god = "god9",
        .tables = { "cellarConfv1", "cellarConfv2", "maxCellarLv", "vintageProducs", "vintageNeedMaterial",
            "vintageNeedMaterialNum", "vintageNeedFood", "vintageCompNow", "vintageMultiCompNow" },
        .labels = { "cellarAlchemy_cellarMulti", "multiMakeCellarNoNeed", "cellarAlchtmy_buildCellar",
            "cellarAlchtmy_buildCellarFinish", "cellarAlchtmy_makeCellar" },
        .questions = { "cellarAlchemy_cellarTitle", "cellarAlchemy_cellarMakeCost", "cellarAlchemy_cellarHasNoCellar",
            "cellarAlchemy_cellarBuildCellar", "cellarAlchemy_cellarSelect", "@foods", "cellarAlchemy_cellarRemoveTime",
            "cellarAlchemy_cellarRemoveTimeFree" },
    };
    static constexpr ProductionKind furnace {
        .icon = "CPublic_btn_alchemy",
        .god = "god10",
        .tables = { "alchemyConfv1", "alchemyConfv2", "maxAlchemyLv", "alchemyProducs", "alchemyNeedMaterial",
            "alchemyNeedMaterialNum", "alchemyNeedFood", "alchemyCompNow", "alchemyMultiCompNow" },
        .labels = { "cellarAlchemy_alchemyMulti", "multiMakeAlchemyNoNeed", "cellarAlchtmy_buildAlchemy",
            "cellarAlchtmy_buildAlchemyFinish", "cellarAlchtmy_makeAlchemy" },
        .questions = { "cellarAlchemy_alchemyTitle", "cellarAlchemy_alchemyMakeCost",
            "cellarAlchemy_alchemyHasNoAlchemy", "cellarAlchemy_alchemyBuildAlchemy", "cellarAlchemy_alchemySelect",
            "@needFood@", "cellarAlchemy_alchemyRemoveTime", "cellarAlchemy_alchemyRemoveTimeFree" },
    };
    // Any tab other than the cellar's gets the furnace.
    return tab == ProductionTab::cellar ? cellar : furnace;
}

}

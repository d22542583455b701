/*
 * Builds the screen's layout and the buttons of its rows as plain data, with no display objects
 * and no state. The layout rows name a control by its key, while a RowButton carries the type that
 * MultiButtonItem posts when it is tapped. Texts are looked up at each call, so every call returns
 * finished labels.
 */
#include "CellarAlchemyUIConfig.h"

#include "app/LanguageInfo.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "services/CreateFilters.h"

namespace game {

namespace CellarAlchemyUIConfig {

namespace {

namespace Type = CellarAlchemyEventType;

Filters redFilters() { return { CreateFilters::CreateColorMatrixFilter(140, 0, 0, 0) }; }

// The label is only the end of a language key: "jiasu" looks up "cellarAlchtmy_label_jiasu".
// Without filters the button keeps its plain background.
RowButton labelled(const std::string& label, const char* type, const Filters& filters = {})
{
    return { .type = type, .label = LanguageInfo::text("cellarAlchtmy_label_" + label), .filters = filters };
}

// Both batch buttons share the height and the flags here, so only the key, the position and the
// text can differ between them.
LayoutRow batchButton(const char* key, double x, const char* label)
{
    return { .type = "button",
        .key = key,
        .x = x,
        .y = 8,
        .nopianyiy = true,
        .refresh = true,
        .mouse = true,
        .config = ButtonConfig { .type = "button", .label = LanguageInfo::text(label) } };
}

}

std::vector<LayoutRow> mainUIConfig()
{
    const TabBarConfig tabs { .type = "shoptable",
        .noselectstr = { LanguageInfo::text("cityDetailcellar"), LanguageInfo::text("cityDetailalchemy") },
        .jiangex = -5,
        .openArea = { .top = 10 } };
    return {
        { .type = "add",
            .className = "CDsp_But_Return",
            .key = Type::close,
            .x = 5,
            .y = 3,
            .nopianyi = true,
            .mouse = true },
        { .type = "add",
            .className = "CPublic_btn_help",
            .key = Type::help,
            .x = 525,
            .y = 20,
            .nopianyiy = true,
            .mouse = true },
        { .type = "selectTab",
            .key = mainSelect,
            .x = 165,
            .y = 10,
            .nopianyiy = true,
            .refresh = true,
            .mouse = true,
            .config = tabs },
        batchButton(Type::multiMakeUp, 570, "alchemy_batchMake"),
        batchButton(Type::multiSpeedUp, 768, "alchemy_batchAccelerate"),
    };
}

RowButton MakeCellarButtonConfig() { return labelled("niangzao", Type::makeCellarAlchemy); }
// Posts the same type as the cellar's button, so a receiver can't tell wine from alchemy by the
// type and has to know the selected tab.
RowButton MakeAlchemyButtonConfig() { return labelled("lianzhi", Type::makeCellarAlchemy); }
RowButton SpeedButtonConfig() { return labelled("jiasu", Type::speedup, redFilters()); }
RowButton BuildButtonConfig() { return labelled("jianzao", Type::buildCellarAlchemy); }
RowButton BuyButtonConfig() { return labelled("goumai", Type::buyOthers, redFilters()); }
RowButton UpdateButtonConfig() { return labelled("shengji", Type::update); }

}

}

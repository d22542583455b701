/*
 * Builds a pet's pop-up once and refills it through Refresh for each pet. The constructor lays a
 * mask over the whole stage, with the panel on top, so a tap beside the panel closes the pop-up.
 * The value bands are kept in the order of their labels, and Refresh relies on that order. Each
 * button's action serves both as its name in the row and as the type in the notice it posts.
 */
#include "CPetDetail.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/genRules.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "words/figures.h"

namespace game {

namespace {

constexpr Point petPanelSize { 640, 320 };

// Shows a fifth of the stored figure with one decimal: 123 gives 24.6.
std::string fifthOf(const Value& figure) { return withDecimals(figure.toNumber() / 5, 1); }

}

CPetDetail::CPetDetail()
    : panel(make<TapCanvas>(petPanelSize))
    , portrait(make<PortraitView>(Rectangle { 33, 61, 128, 128 }))
    , buttons(make<ButtonRow>(TextAlign::center))
{
    const auto stage = ConstInfo::getInstance().gameSize();
    const auto mask = BaseFun::GetObjByClassName("CBackMask");
    DisplayUtils::cover(*mask, { 0, 0, stage.x, stage.y });
    mask->onTap.add(handler(this, &CPetDetail::hide));
    // Added before the panel so that it lies beneath it.
    add(mask);

    panel->x = half(stage.x - petPanelSize.x);
    panel->y = half(stage.y - petPanelSize.y);
    panel->paintArt("CPublic_bk_black", { 0, 0, petPanelSize.x, petPanelSize.y });
    panel->paintArt("CPublic_head_bk", { 24, 40, 147, 160 });
    panel->add(portrait);
    add(panel);
    addValues();
    addButtons();
}

void CPetDetail::addValues()
{
    for (const auto* label : { "genDetails_petName", "gendetails_level", "genDetails_petJiacheng", "genDetailJingyan",
             "genDetailgongji", "genDetailfangyu", "genDetailsudu", "genDetailtili" }) {
        // The number of bands made so far gives the place: the first four go left, the rest right.
        // The sixth label finds 5 bands, so it lands in the right column, second row, at y 80. The
        // band must therefore be added last in the loop.
        const bool isLeft = values.size() < 4;
        const Rectangle name { isLeft ? 185.0 : 425.0, 34 + 46.0 * double(values.size() % 4), 70, 36 };
        const Rectangle value { name.x + 72, name.y, isLeft ? 156.0 : 118.0, 36 };
        panel->paintArt("C_TextFieldBack4", name);
        panel->paintText(LanguageInfo::text(label), mainFormat(22, 0xFFEA97), name);
        panel->paintArt("C_CountDownBack", value);
        panel->add(values.emplace_back(make<ValueBand>(value, mainFormat(22))));
    }
}

void CPetDetail::addButtons()
{
    for (const auto& [action, label] : { std::pair(ETGenDetails::pet_liaoshang, "genDetails_pet_liaoshang"),
             { ETGenDetails::pet_bingqi, "genDetails_pet_bingqi" },
             { ETGenDetails::killWochong, "genDetails_pet_chujue" },
             { ETGenDetails::pet_tunshi, "genDetails_pet_tunshi" },
             { ETGenDetails::pet_chuzhan, "genDetails_pet_fight" } })
        buttons->addButton(action, LanguageInfo::text(label));
    // The row is centred on this x, so it stays in the middle however many buttons show.
    buttons->x = petPanelSize.x / 2;
    buttons->y = 242;
    buttons->onChoice.add(handler(this, &CPetDetail::choose));
    panel->add(buttons);

    const auto help = BaseFun::GetObjByClassName("CPublic_btn_help");
    help->name = ETGenDetails::pet_detailHelp;
    DisplayUtils::cover(*help, { 16, 16, 36, 36 });
    help->onTap.add(handler(this, &CPetDetail::showHelp));
    panel->add(help);
}

void CPetDetail::Refresh(const Value& pet, const Value& row, const Value& wochongExpArr, bool isHurt)
{
    portrait->showHead(row["headPic"].toInt());
    // The level is stored from 0. The raised number is both the one shown and the index of the
    // experience for the next level; where the list ends, the experience stands alone.
    const Value level = pet["level"].toNumber() + 1;
    // Added as doubles to avoid overflow. The life shown is a third of the sum, cut to a whole:
    // 331 gives 110.
    const double sum = double(row["maxatk"].toInt()) + row["maxdfs"].toInt() + row["maxspd"].toInt();
    // One text for each label of addValues, in the same order. A new label needs its text here
    // too, or the loop below reads past the array.
    const std::string texts[] { pet["name"].toText(), level.toText(),
        genRules::tidyNumber(pet["ratio"].toNumber() * 100) + "%",
        pet["exp"].toText() + (wochongExpArr.has(level) ? "/" + wochongExpArr[level].toText() : ""),
        fifthOf(row["maxatk"]), fifthOf(row["maxdfs"]), fifthOf(row["maxspd"]), Value(std::trunc(sum / 3)).toText() };
    for (std::size_t place = 0; place < values.size(); ++place)
        values[place]->setText(texts[place]);
    buttons->child(ETGenDetails::pet_liaoshang)->visible = isHurt;
    // Must follow the change of visibility, so that the row is arranged for the buttons now shown.
    buttons->lineUp();
}

void CPetDetail::choose(const std::string& action)
{
    SetNotice(ModuleName::genDetails, ETGenDetails::pet_setnotice, record({ { "type", action } }));
}

void CPetDetail::showHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_wochongLevel)); }

}

/*
 * Shows five lines of limits and levels for one of the lord's cities, with a tappable help area on
 * each. RefreshNumHelp stores the city and fills the lines, then SRefreshCountDown settles the
 * research line, which holds either the level or a running countdown. When the countdown ends,
 * onResearchZero leads back to SRefreshCountDown, so the line returns to the level without a new
 * call from outside. Taps on the lines, the help text and the research button all go to the one
 * handler.
 */
#include "CityNumbers.h"

#include "app/LanguageInfo.h"
#include "module/citydetail/rules/cityRules.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

struct NumberLine {
    const char* action;
    const char* caption;
    const char* icon;
};

// RefreshNumHelp lists its texts in this same order.
constexpr NumberLine genNumHelp[] {
    { ETCityDetail::workNum, "cityDetail_workNum", "C_CityDetail_WorkNum" },
    { ETCityDetail::fightNum, "cityDetail_fightNum", "C_CityDetail_FightNum" },
    { ETCityDetail::scientificNum, "cityDetail_scientificNum", "C_CityDetail_ScientificNum" },
    { ETCityDetail::shuishouLvHelp, "cityDetail_shuishouLevel", "CIcon_tongqian" },
    { ETCityDetail::zhengliangLvHelp, "cityDetail_zhengliangLevel", "CIcon_food" },
};
// The index of scientificNum in the table above; it must follow if the lines are reordered.
constexpr int researchLine = 2;

}

CityNumbers::CityNumbers(const OnAction& onAction)
    : TapCanvas({ 260, 260 })
    , onAction(onAction)
    , researchButton(BaseFun::GetObjByClassName("CPublic_btn_LvUP"))
{
    const auto format = mainFormat(24, cityDetailConstInfo::captionColor);
    // The lines start at 5, 45, 85, 125 and 165. The research button and timer below are placed at
    // 83 and 88 to fit the third line, so they must move with it.
    double top = 5;
    for (const auto& [action, caption, icon] : genNumHelp) {
        paintArt("C_CountDownBack", { 0, top, 260, 36 });
        paintArt("C_TextFieldBack4", { 0, top, 160, 36 });
        paintText(LanguageInfo::text(caption), format, { 46, top, 0, 36 });
        paintArt(icon, { 7, top, 36, 36 });
        addArea({ 0, top, 260, 36 }, handler(this, &CityNumbers::act, action));
        values.push_back(make<ValueBand>(Rectangle { 160, top, 95, 36 }, mainFormat(24)));
        add(values.back());
        top += 40;
    }
    // The tappable area is the one that the painted text takes up.
    addArea(paintText(LanguageInfo::text("citydetail_checkAllHelp"), format, { 15, 215 }),
        handler(this, &CityNumbers::act, ETCityDetail::checkAllHelp));

    researchButton->name = ETCityDetail::scientificUp;
    researchButton->onTap.add(handler(this, &CityNumbers::act, ETCityDetail::scientificUp));
    add(placed(researchButton, { 236, 83 }));
    researchTimer->onZero.add(handler(this, &CityNumbers::onResearchZero));
    add(placed(researchTimer, { 156, 88 }));
}

void CityNumbers::RefreshNumHelp(const ShownCity& city)
{
    shown = city;
    visible = isLordsCity(city.city);
    const std::string texts[] { std::to_string(cityRules::GetMaxWorkNum(city.city)),
        std::to_string(cityRules::GetMaxFightNum(city.city)), city.GetScienceLevel(), city.GetMoneyLevel(),
        city.GetFoodsLevel() };
    for (std::size_t line = 0; line < values.size(); ++line)
        values[line]->setText(texts[line]);
    SRefreshCountDown();
}

void CityNumbers::SRefreshCountDown()
{
    const double left = shown.researchSecondsLeft();
    // A city that was only spied on shows its level but no countdown.
    const bool isRunning = shown.showMyCityDetail() && left > 0;
    values[researchLine]->setText(shown.GetScienceLevel());
    values[researchLine]->visible = !isRunning;
    // Hidden during research, so that a second one can't be started from here.
    researchButton->visible = !isRunning && shown.offersResearch();
    if (isRunning)
        researchTimer->start(Value(left).toInt());
    else
        researchTimer->stop();
}

/** The timer counts whole seconds, so a fraction of one may be left. */
void CityNumbers::onResearchZero()
{
    // Waiting a second lets a remainder such as 0.4 run out. SRefreshCountDown then finds no
    // research running and brings back the level and, if more research is possible, the button.
    if (shown.researchSecondsLeft() > 0)
        app().clock.after(1000, handler(this, &CityNumbers::SRefreshCountDown));
    else
        SRefreshCountDown();
}

}

/*
 * Runs the activity screen from opening to closing. `init` copies the wanted city and view, builds
 * an empty layout and asks for the data; the tables, the attempts and the ranking then arrive in
 * turn, and only the last step selects the kinds and shows an activity. From then on, arrows and
 * tabs change just `kindIndex` and `position` and display again. Until `kinds` is filled, the
 * arrows and the challenge button do nothing. Starting a challenge and closing leave as orders to
 * the module's command.
 */
#include "BossOrChallenge.h"

#include "ActivitySheet.h"
#include "app/LanguageInfo.h"
#include "module/challengeActive/constInfo/ChallengeNames.h"
#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/ItemSelectTab.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/button.h"
#include "words/words.h"

namespace game {

// Defined here because the header only declares `ActivitySheet` and `ItemSelectTab`, whose full
// types are included in this file.
BossOrChallenge::BossOrChallenge() = default;
BossOrChallenge::~BossOrChallenge() = default;

void BossOrChallenge::init()
{
    // A second call while the screen is open is ignored, so listeners and layout aren't set up
    // twice.
    if (isOpen())
        return;
    CUi::init();
    const auto& wanted = switchChallenge::getInstance();
    rules.cityKey = wanted.cityID;
    rules.isGuildView = wanted.showGroup;
    build();
    AddListener(moduleName, ChallengeEventType::getData8, whileOpen(&BossOrChallenge::onAttempts));
    AddListener(moduleName, ChallengeEventType::checkGroupMatch, whileOpen(&BossOrChallenge::onRanking));
    askData({ .player = "0|1", .tables = "actWarCon.data|cityConProp.data|generalConProp.data|pubinfo.data" },
        whileOpen(&BossOrChallenge::onData));
}

void BossOrChallenge::release()
{
    // `tabs` is cleared before the bar is released, and the null pointer lets the next opening
    // build a new bar.
    if (const auto bar = std::exchange(tabs, nullptr))
        bar->release();
    removeAll();
    page = nullptr;
    sheet = nullptr;
    rules = {};
    table = {};
    // Empty `kinds` make the next opening select again; old ones would keep the previous city's
    // activities.
    kinds.clear();
    kindIndex = position = 0;
    switchChallenge::getInstance().clearStyle();
    CUi::release();
}

void BossOrChallenge::build()
{
    const auto offset = ScreenFrame::offset();
    const auto backdrop = make<TapCanvas>(ConstInfo::getInstance().gameSize(), 0xEE443333);
    backdrop->paintArt("transparentBG", { offset.x + 10, offset.y + 62, 940, 516 });
    backdrop->paintArt("CPublic_bk_black", { offset.x + 30, offset.y + 430, 360, 140 });
    backdrop->paintArt("CPublic_bk_black", { offset.x + 410, offset.y + 430, 520, 140 });
    add(backdrop);

    page = make<Sprite>();
    page->x = offset.x;
    page->y = offset.y;
    add(page);
    // Needs `page`, so it must come after the page is created.
    replaceSheet();
    for (const auto& [art, x, direction] :
        { std::tuple("CPublic_but_yellowPre", 368.0, -1), { "CPublic_but_yellowNext", 536.0, 1 } }) {
        const auto arrow = BaseFun::GetObjByClassName(art);
        arrow->name = direction < 0 ? "previous" : "next";
        addControl(arrow, { x, 582 }, whileOpen(&BossOrChallenge::step, direction));
    }
    const auto start = make<button>();
    start->setLabel(LanguageInfo::text("challenge_challenge"));
    // Subtracting the width keeps the button's right edge at 930, however long its label is.
    addControl(start, { 930 - start->width(), 582 }, whileOpen(&BossOrChallenge::challenge));

    const auto back = returnButton();
    back->name = "back";
    back->onTap.add(whileOpen(&BossOrChallenge::order, ChallengeEventType::close, record()));
    add(back);
}

void BossOrChallenge::addControl(const Ref<DisplayObject>& control, Point place, const Handler<TouchEvent&>& onTapped)
{
    control->x = place.x;
    control->y = place.y;
    control->onTap.add(onTapped);
    page->add(control);
}

void BossOrChallenge::addTabs()
{
    TabBarConfig config { .type = "change",
        .jiangex = -5,
        .noSelectSp = "CDsp_Spr_NoSelectedShopTable",
        .selectSp = "SDsp_Spr_SelectedShopTable",
        .width = 150,
        .height = 50,
        .format = mainFormat(28, 0xFFEA97) };
    // Tabs follow the order of `kinds`, so a tab's index is also its `kindIndex`.
    for (const auto& kind : kinds)
        config.noselectstr.push_back(LanguageInfo::text(kind.tabKey));
    tabs = make<ItemSelectTab>();
    tabs->init(config);
    tabs->setNowSelected(0);
    tabs->x = 140;
    tabs->y = 10;
    tabs->onTap.add(whileOpen(&BossOrChallenge::onTabTap));
    add(tabs);
}

void BossOrChallenge::onData(const Value& all)
{
    table = all["actWarCon.data"]["con"];
    rules.player = all[Root::record];
    rules.cities = all[Root::cities]["citys"];
    rules.cityRows = all["cityConProp.data"];
    rules.generalRows = all["generalConProp.data"];
    // If any part is missing, the chain stops here: no attempts are asked for and the sheet keeps
    // its empty rows.
    if (table && std::ranges::all_of(all.fields(), [](const Field& part) { return bool(part.value); }))
        renew({});
}

/** The price depends on the number of attempts. */
void BossOrChallenge::renew(const Value&) { order(ChallengeEventType::data8, record({ { "cid", rules.cityKey } })); }

void BossOrChallenge::onAttempts(const NoticeEvent& notice)
{
    rules.attempts = notice.body["returndata"]["8"]["actWarRecord"];
    order(ChallengeEventType::getGroupName, record({ { "cid", rules.cityKey } }));
}

/** May be called twice, if the screen was closed and reopened while it was loading. */
void BossOrChallenge::onRanking(const NoticeEvent& notice)
{
    rules.ranking = notice.body["returndata"];
    // Kinds are selected once per opening. After a later `renew` the same kind and position are
    // shown again with new attempts and ranking.
    if (kinds.empty())
        kinds = rules.select(table);
    if (kinds.empty())
        return;
    display();
    if (!tabs)
        addTabs();
}

void BossOrChallenge::replaceSheet()
{
    // Index 0 puts the new sheet beneath the arrows and the button, which would otherwise be
    // covered after the first change.
    DisplayUtils::removeFromParent(std::exchange(sheet, make<ActivitySheet>()));
    page->addAt(sheet, 0);
}

void BossOrChallenge::display()
{
    // The time must be set before `rotate` and `termsOf`, which both judge by it.
    rules.now = serverSeconds();
    auto& kind = kinds[kindIndex];
    rules.rotate(kind.activities);
    replaceSheet();
    sheet->fill(kind, position, rules.termsOf(kind.activities[position]), whileOpen(&BossOrChallenge::showCostDetails));
}

void BossOrChallenge::step(int direction)
{
    if (kinds.empty())
        return;
    const auto count = kinds[kindIndex].activities.size();
    // Adding `count` first keeps the unsigned sum from falling below 0: from position 0 of 3, a
    // step of -1 gives (0 + 3 - 1) % 3 = 2, the last activity.
    position = (position + count + direction) % count;
    display();
}

void BossOrChallenge::onTabTap()
{
    const auto selected = static_cast<std::size_t>(tabs->nowSelected());
    // A tap on the current tab is ignored and so keeps the position; another tab starts at its
    // first activity.
    if (selected == kindIndex || selected >= kinds.size())
        return;
    kindIndex = selected;
    position = 0;
    display();
}

void BossOrChallenge::showCostDetails()
{
    // Details exist only for a price in several currencies, so a tap on any other cost shows
    // nothing.
    if (const auto details = rules.termsOf(kinds[kindIndex].activities[position]).costDetails; !details.empty())
        ShowExpound(LanguageInfo::text("challenge_cost"), details, "", {}, false);
}

void BossOrChallenge::challenge()
{
    if (kinds.empty())
        return;
    rules.now = serverSeconds(); // the activity may have begun or ended while the player read
    const auto activity = kinds[kindIndex].activities[position];
    if (const auto reason = rules.refusal(activity))
        return AddMsg(*reason);
    const auto fields = record({ { "cid", activity["activeCity"][0] }, { "activeID", activity["id"] } });
    // The field is left out altogether if no general is required.
    if (const auto general = activity["genId"][0]; general != nullptr)
        fields.set("genID", general);
    order(kinds[kindIndex].beginOrder, fields);
}

void BossOrChallenge::order(const char* type, const Value& fields)
{
    fields.set("start", 1);
    postOrder(ChallengeEventType::challengeCmd, type, fields);
}

}

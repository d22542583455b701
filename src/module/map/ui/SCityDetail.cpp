/*
 * Builds a pop-up for one city and turns taps on it into orders for other modules. `init` makes
 * the parts once; `refresh` then works from `dbItem`: it fixes whose city it is, places the panel,
 * fills the texts and decides which buttons show. The steps of `refresh` build on each other, as
 * the state section reads which buttons show, and the lower buttons go where the description ends.
 * A tap is matched against the visible buttons by position and leads to a notice, a module start
 * or a message. `close` takes the pop-up off the stage but keeps its parts for the next city,
 * while `release` drops them.
 */
#include "SCityDetail.h"

#include "CMap.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/challengeActive/stateswitch/switchChallenge.h"
#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/citydetail/ui/cityDetail.h"
#include "module/map/constInfo/MapNames.h"
#include "runtime/display/Picture.h"
#include "services/ClockData.h"
#include "services/CreateFilters.h"
#include "services/Drawing.h"
#include "services/Utilities.h"
#include "toolkit/Attribute.h"
#include "toolkit/BlueBlue.h"
#include "toolkit/Countdown.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

namespace {

// Places in the panel, before it is scaled.
constexpr double margin = 10;
constexpr Point firstInfo { 26, 10 };
constexpr double infoHeight = 28;
constexpr double stateTop = 130;
constexpr double descriptionTop = 132;
constexpr double descriptionBelowState = 186;
constexpr double lowerButtonsTop = 225;

constexpr Point fightIconPlace { 14, 3 };
constexpr double fightIconSize = 48;
constexpr double besideIcon = 70;
constexpr double stateTextTop = 0;
constexpr double loneTextTop = 12;
constexpr double countdownTop = 26;

constexpr double belowButtons = 20; // of the stage, to the panel's lower edge

TextFormat textFormat(double scale, std::uint32_t color = 0xFFFFFF) { return mainFormat(18 * scale, color); }

}

// `isShown` is not const because `canAttack` also sets the button's label and action.
struct SCityDetail::ButtonRow {
    const char* action;
    const char* label; // key of the text
    Point place;
    bool (SCityDetail::*isShown)();
};

/** The constants below index this table. The attack button's action and label depend on the city: see `canAttack`. */
const std::vector<SCityDetail::ButtonRow>& SCityDetail::buttonRows()
{
    // Repair and upgrade share a place, which works because `isDamaged` lets at most one of them
    // show. The tops of the attack and spy buttons are starting values that
    // `placeBelowDescription` replaces.
    static const std::vector<ButtonRow> rows {
        { ETSCityDetail::ShowAllGens, "sCityDetail_buts_gens", { 140, 12 }, &SCityDetail::always },
        { ETSCityDetail::ShowCityDetail, "sCityDetail_buts_detail", { 140, 51 }, &SCityDetail::always },
        { "attack", "sCityDetail_buts_atttak", { 140, lowerButtonsTop }, &SCityDetail::canAttack },
        { ETCityDetail::diebao, "cityDetailLabel5", { 14, lowerButtonsTop }, &SCityDetail::canSpy },
        { ETCityDetail::repairs, "cityDetailLabel3", { 140, 90 }, &SCityDetail::canRepair },
        { ETCityDetail::updateCity, "cityDetailLabel7", { 140, 90 }, &SCityDetail::canUpgrade },
        { ETCityDetail::active, "cityDetailLabel8", { 14, 188 }, &SCityDetail::hasActivity },
    };
    return rows;
}

namespace {

// These must move along with the rows: a row inserted above the attack button makes it 3 and
// shifts the others as well.
constexpr std::size_t attackButton = 2;
constexpr std::size_t spyButton = 3;
constexpr std::size_t upgradeButton = 5;
constexpr std::size_t activityButton = 6;

}

// With 1.5, the panel of 220 by 285 takes 330 by 427.5 units of the stage.
SCityDetail::SCityDetail()
    : scale(ConstInfo::getInstance().HighQuality() ? 1 : 1.5)
{
}

// Defined here, where `Attribute`, `BlueBlue` and `Countdown` are complete types; the header
// merely declares them.
SCityDetail::~SCityDetail() = default;

// --- Building

void SCityDetail::init()
{
    // The children get no touches of their own, so `onStageTap` has to find the button from the
    // tap's position.
    mouseChildren = false;
    add(stageCover());
    onTap.add(handler(this, &SCityDetail::onStageTap));

    // The panel is not yet a child of the pop-up; `refresh` adds it above the cover once its
    // corner is known. The background goes in first so that it lies behind the rest.
    panel = make<Sprite>();
    back = BaseFun::GetObjByClassName("CDsp_Spr_SCityDetailBack");
    back->setWidth(size().x);
    back->setHeight(size().y);
    panel->add(back);
    addInfoRows();
    addLine(*panel, stateTop);
    description = make<Bitmap>();
    description->x = scaled(margin);
    panel->add(description);
    addState();
    addButtons();
}

void SCityDetail::addInfoRows()
{
    // The four rows match the four entries in `refreshInfo` by index, so both must grow together.
    // Their tops are 10, 38, 66 and 94 before scaling.
    for (int index = 0; index < 4; ++index) {
        const auto row = make<Attribute>(scale);
        row->x = scaled(firstInfo.x);
        row->y = scaled(firstInfo.y + index * infoHeight);
        panel->add(row);
        infoRows.push_back(row);
    }
}

void SCityDetail::addLine(Sprite& parent, double y)
{
    const auto line = BaseFun::GetObjByClassName("CDsp_Spr_Line");
    line->setWidth(size().x - 2 * scaled(margin));
    line->x = scaled(margin);
    line->y = scaled(y);
    parent.add(line);
}

void SCityDetail::addButtons()
{
    for (const auto& row : buttonRows()) {
        const auto button = make<BlueBlue>();
        button->labelSize = 20;
        button->setLabel(LanguageInfo::text(row.label));
        button->scaleX = button->scaleY = scale;
        button->x = scaled(row.place.x);
        button->y = scaled(row.place.y);
        panel->add(button);
        buttons.push_back(button);
    }
}

void SCityDetail::addState()
{
    state = make<Sprite>();
    state->y = scaled(stateTop);
    // Places inside `state` count from its own top: 186 - 130 - 3 = 53, which is 183 in the panel,
    // 3 above the description.
    addLine(*state, descriptionBelowState - stateTop - 3);
    stateText = make<Bitmap>();
    state->add(stateText);

    const auto icon = make<Picture>(fightIconSize, fightIconSize);
    BaseFun::DrawToCanvas(icon, app().classes.get<Picture>("CMapres_fight"));
    fightIcon = make<Bitmap>(icon);
    fightIcon->scaleX = fightIcon->scaleY = scale;
    fightIcon->x = scaled(fightIconPlace.x);
    fightIcon->y = scaled(fightIconPlace.y);
    state->add(fightIcon);

    addFightCountdown(false);
    upgradeCountdown = addCountdown(true);
    // Centred once, here; `showDefense` restarts this count-down without moving it.
    upgradeCountdown->x = half(size().x - upgradeCountdown->width());
    panel->add(state);
}

// Switches between a count-down with hours and one without by making a new one. The old one is
// released and taken out of `state` first, or both would be drawn in the same place. The listener
// has to be added again for each new object.
void SCityDetail::addFightCountdown(bool showsHours)
{
    if (fightCountdown) {
        fightCountdown->Release();
        fightCountdown->removeFromParent();
    }
    hasFightHours = showsHours;
    fightCountdown = addCountdown(showsHours);
    fightCountdown->x = scaled(besideIcon);
    fightCountdown->addEventListener(Countdown::TIMEUP, handler(this, &SCityDetail::onFightTimeUp));
}

Ref<Countdown> SCityDetail::addCountdown(bool showsHours)
{
    const auto countdown = make<Countdown>(make<ClockData>());
    countdown->setShowHour_(showsHours);
    // A format that was already scaled would be enlarged twice, by 1.5 * 1.5 = 2.25.
    countdown->Init(textFormat(1), false, false); // scaled as a whole
    countdown->scaleX = countdown->scaleY = scale;
    countdown->y = scaled(countdownTop);
    state->add(countdown);
    return countdown;
}

void SCityDetail::release()
{
    // Cleared first, so that a count-down that ends from here on does not make `onFightTimeUp`
    // touch parts that are gone. `init` must run again before the next `refresh`.
    isRunning = false;
    onTap.remove(handler(this, &SCityDetail::onStageTap));
    // Both are null if `init` has not run.
    for (const auto& countdown : { fightCountdown, upgradeCountdown })
        if (countdown)
            countdown->Release();
    for (const auto& button : buttons)
        button->release();
    removeAll();
    infoRows.clear();
    buttons.clear();
    panel = state = nullptr;
    back = fightIcon = nullptr;
    description = stateText = nullptr;
    fightCountdown = upgradeCountdown = nullptr;
    dbItem = {};
}

// --- Showing

void SCityDetail::refresh()
{
    isRunning = true;
    // Both flags must be set before the buttons and the state section are refreshed, since
    // `canAttack`, `canRepair`, `canUpgrade` and `showDefense` read them.
    isMyCity = isOwnWorld() && isLordsCity(dbItem.cData);
    isPeopleEnough = dbItem.cData["pNum"].toInt() >= dbItem.cityUpdatePeople;
    const auto corner = placeBeside(dbItem.globalCenterPos, size(), CMap::CanDspRect());
    panel->x = corner.x;
    panel->y = corner.y;
    add(panel);
    refreshInfo();
    refreshDescription();
    // Must come before `refreshState`, which hides the description if the activity button shows.
    refreshButtons();
    refreshState();
    placeBelowDescription();
}

// In a room 640 wide, a panel of 220 beside a title at x 300, 80 wide, starts at 380 and ends at
// 600. With the title at 400 it would end at 700, so it moves left by 80 + 220 = 300 to 180 and
// ends at the title's left edge.
Point SCityDetail::placeBeside(const Rectangle& title, Point size, const Rectangle& room)
{
    const double right = room.x + room.width, bottom = room.y + room.height;
    const double belowTitle = title.y + title.height;
    const double toTheLeft = title.width + size.x;
    Point corner { title.x + title.width, title.y };
    // The title starts above the room, so the panel goes below it, or to the room's top if that is
    // lower. It then lines up with the title's left edge, unless it would have stuck out at a
    // side.
    if (corner.y < room.y) {
        corner.y = std::max(belowTitle, room.y);
        if (corner.x < room.x)
            corner.x = room.x;
        else if (corner.x + size.x > right)
            corner.x = right - size.x;
        else
            corner.x = title.x;
    }
    // Too low: the panel moves up until it ends at the room's lower edge, and stays beside the
    // title so as not to cover it.
    if (corner.y + size.y > bottom) {
        corner.y = bottom - size.y;
        if (corner.x < room.x)
            corner.x = room.x;
        else if (corner.x + size.x > right)
            corner.x -= toTheLeft;
    }
    if (corner.x + size.x > right)
        corner.x -= toTheLeft;
    // Comes last, so the left edge wins if neither side has room: the panel may then cover the
    // title.
    if (corner.x < room.x)
        corner.x = room.x;
    return corner;
}

void SCityDetail::refreshInfo()
{
    // `cLevel` adds one to the stored level, so a city with level 0 is shown as level 1.
    const std::pair<const char*, int> infos[] {
        { "sCityDetail_info_level", dbItem.cLevel() },
        { "sCityDetail_info_jogs", dbItem.genJogs },
        { "sCityDetail_info_opps", dbItem.genOpps },
        { "sCityDetail_info_inJails", dbItem.genInJails },
    };
    for (std::size_t index = 0; index < infoRows.size(); ++index)
        infoRows[index]->refresh(LanguageInfo::text(infos[index].first), infos[index].second);
}

void SCityDetail::refreshDescription()
{
    // A city without a description must not keep the text of the one before;
    // `placeBelowDescription` also takes a null picture to mean that there is none.
    description->picture = nullptr;
    if (dbItem.cMsg)
        description->picture = BaseFun::createStrCacheBmd(
            dbItem.cMsg.toText(), textFormat(scale, 0xF0DDB0), {}, size().x - 2 * scaled(margin));
}

void SCityDetail::refreshButtons()
{
    // Each check runs on every refresh, and for the attack button this is also what sets
    // `attackAction` before a tap can use it.
    for (std::size_t index = 0; index < buttons.size(); ++index)
        buttons[index]->visible = (this->*buttonRows()[index].isShown)();
}

/** Places the lower buttons below the description, and ends the panel below them. */
void SCityDetail::placeBelowDescription()
{
    const bool isDescribed = description->picture && description->visible;
    // With a description at 186 that is 60 high, at scale 1, the buttons start at 246. Without
    // one, or with the activity button in its place, they start at 225.
    const double top = isDescribed ? description->y + description->height() : scaled(lowerButtonsTop);
    for (const auto index : { attackButton, spyButton })
        buttons[index]->y = top;
    const auto& attack = *buttons[attackButton];
    // The attack button's place counts even while it is hidden, as the spy button has the same
    // top.
    back->setHeight(attack.y + attack.height() + belowButtons);
}

// --- Which buttons show

bool SCityDetail::isOwnWorld() const { return dbItem.UID == ownUid(); }

// Chooses label and action as well as visibility. The player's own city gives `fight`, another
// city in his world `fightOthers`, and a city in someone else's world `plunder`. The last shows
// only if the city's number is in `canAttackOther`.
bool SCityDetail::canAttack()
{
    const char* label = nullptr;
    if (isMyCity) {
        attackAction = ETSCityDetail::fight;
        label = "sCityDetail_buts_atttak";
    } else if (isOwnWorld()) {
        attackAction = ETSCityDetail::fightOthers;
        label = isSpecial() ? "sCityDetail_buts_atttakOtherC" : "sCityDetail_buts_atttakOther";
    } else {
        attackAction = ETSCityDetail::plunder;
        label = "sCityDetail_buts_plunder";
    }
    buttons[attackButton]->setLabel(LanguageInfo::text(label));
    return isOwnWorld() || BaseFun::holds(dbItem.canAttackOther, cityNumber(dbItem.cID));
}

bool SCityDetail::canSpy() { return !isSpiedOn(dbItem.cData) && !isMyCity; }

// A city at the highest level gets neither repair nor upgrade, because both need `canGrow`. Below
// it, a life of 80 out of 100 shows repair, and 100 out of 100 shows upgrade.
bool SCityDetail::canRepair()
{
    return isMyCity && dbItem.cData["status"].toInt() == CityStatus::collecting && isDamaged() && canGrow();
}

bool SCityDetail::canUpgrade()
{
    return isMyCity && dbItem.cData["status"].toInt() == CityStatus::collecting && !isDamaged() && canGrow();
}

bool SCityDetail::hasActivity()
{
    if (!isOwnWorld())
        return false;
    constexpr int notForLords = 4;
    const auto key = cityKey(dbItem.cData["id"]);
    // An activity of type 4 is passed over for a lord's city, but the search goes on, so another
    // activity there can still show the button.
    for (const auto& activity : dbItem.actWarConData.items()) {
        const int type = activity["type"].toInt();
        if (BaseFun::holds(activity["activeCity"], key) && type > 0
            && !(type == notForLords && isLordsCity(dbItem.cData)))
            return true;
    }
    return false;
}

// --- The count-down and the defence

void SCityDetail::refreshState()
{
    upgradeCountdown->visible = false;
    // Set before `showFightCountdown`, which reads it. `showDefense` may turn the section on
    // afterwards, so the description's place is chosen after both.
    state->visible = isOwnWorld() && isSpecial();
    showFightCountdown();
    if (isMyCity && canGrow())
        showDefense();
    description->y = scaled(state->visible ? descriptionBelowState : descriptionTop);
    description->visible = !buttons[activityButton]->visible;
}

void SCityDetail::showFightCountdown()
{
    // Stays -1 when the section is hidden, which hides the icon and the count-down too.
    int seconds = -1;
    if (state->visible)
        seconds = cityDetail::getInstance().GetFightCountdownTime(dbItem.cData, dbItem.loginDays, dbItem.fightNeedtime,
            dbItem.fightTimes, dbItem.limitFightTimes, dbItem.vipTimeMinus, dbItem.myGodData);
    // 3600 seconds need the hours, 3599 do not. The count-down is made anew just when this answer
    // changes.
    const bool needsHours = seconds >= 3600;
    if (needsHours != hasFightHours)
        addFightCountdown(needsHours);
    fightIcon->visible = fightCountdown->visible = seconds > 0;
    if (seconds > 0) {
        showText("scitydetail_fightRemain");
        // `showText` has centred the text, so it is moved beside the icon afterwards.
        stateText->x = scaled(besideIcon);
        stateText->y = scaled(stateTextTop);
        fightCountdown->restart(Time::ofSeconds(seconds));
    } else if (state->visible) {
        showText("scitydetail_countdownEndTip");
    }
}

void SCityDetail::onFightTimeUp()
{
    // The count-down is not released on closing and may end later. While the pop-up shows, the
    // remaining time is worked out again, which normally swaps the count-down for the closing
    // text.
    if (isRunning)
        refreshState();
}

void SCityDetail::showDefense()
{
    state->visible = true;
    const auto city = dbItem.cData;
    const int status = city["status"].toInt();
    // Removes what `showFightCountdown` may have written. A status that is neither upgrading nor
    // collecting leaves the text empty.
    stateText->picture = nullptr;
    if (status == CityStatus::upgrading) {
        showText("scitydetail_updatingCountdown");
        // Moves the text up from where `showText` puts it, to leave room for the count-down below.
        stateText->y = scaled(stateTextTop);
        upgradeCountdown->visible = true;
        upgradeCountdown->restart(Time::ofSeconds(std::max(city["timeRe"].toInt(), 0)),
            city["isWar"] == 1); // a war stops the city's timer
    }
    if (status != CityStatus::collecting)
        return;
    if (isDamaged()) {
        showText("scitydetail_nowcitydefense",
            { { "@now", Value(city["life"].toInt()).toText() }, { "@max", Value(city["maxLife"].toInt()).toText() } });
        return;
    }
    showText(isPeopleEnough ? "scitydetail_canupdate" : "scitydetail_noEnoughPeople");
    // An empty list is set as well, because the same button serves the next city and would
    // otherwise keep the look. The button can still be tapped without enough people;
    // `orderCityDetail` then explains what is needed.
    Filters look;
    if (!isPeopleEnough)
        look.push_back(CreateFilters::CreateColorMatrixFilter(0, -100, -10, 0));
    buttons[upgradeButton]->setBackFilters(look);
}

/** Shows a text, centred in the state section. */
void SCityDetail::showText(
    const std::string& key, std::initializer_list<std::pair<std::string_view, std::string>> values)
{
    stateText->picture = BaseFun::createStrCacheBmd(LanguageInfo::text(key, values), textFormat(scale));
    // Needs the new picture's width: a text of 100 in a panel of 220 starts at 60.
    stateText->x = half(size().x - stateText->width());
    stateText->y = scaled(loneTextTop);
}

// --- Taps

void SCityDetail::onStageTap(TouchEvent& event)
{
    const auto point = toLocal(event.stage);
    // The buttons' bounds count from the panel's corner, so its offset is taken off the point.
    const Point inPanel { point.x - panel->x, point.y - panel->y };
    for (std::size_t index = 0; index < buttons.size(); ++index)
        if (buttons[index]->visible && UIMakerFunction::IsMouseInArea(inPanel, buttons[index]->outerBounds())) {
            // The attack row's own action is a placeholder; `canAttack` has stored the real one.
            act(index == attackButton ? attackAction : buttonRows()[index].action);
            return;
        }
    // A tap inside the panel that hits no button does nothing.
    if (!UIMakerFunction::IsMouseInArea(inPanel, { 0, 0, size().x, size().y })) {
        close();
        single<DoubleTapGuard>().forget(); // a second tap may open the city that the player sees there
    }
}

void SCityDetail::act(const std::string& action)
{
    if (action == ETSCityDetail::ShowAllGens || action == ETSCityDetail::ShowCityDetail)
        order(action, false);
    else if (action == attackAction)
        order(action, true);
    else if (action == ETCityDetail::active)
        openActivities();
    else
        orderCityDetail(action);
}

void SCityDetail::order(const std::string& action, bool isAttack)
{
    const auto body = record({ { "logicName", action }, { "cid", cityNumber(dbItem.cID) }, { "cityName", dbItem.cName },
        { "UID", dbItem.UID } });
    if (isAttack) {
        body.set("ctype", dbItem.cData["ctype"]);
        body.set("masterID", dbItem.cData["masterID"]);
    }
    SetNotice(ModuleName::map, MapEventType::sCityDetail, body);
    close();
}

void SCityDetail::orderCityDetail(const std::string& action)
{
    const int people = dbItem.cData["pNum"].toInt();
    // The people are counted again at the tap. If 500 are needed and the panel was drawn at 480,
    // the order still goes out once there are 505. Otherwise the message appears and the pop-up
    // stays open.
    if (action == ETCityDetail::updateCity && !isPeopleEnough && people < dbItem.cityUpdatePeople) {
        AddMsg(LanguageInfo::text("scitydetail_noEnoughPeopleTip",
            { { "@num", std::to_string(dbItem.cityUpdatePeople) }, { "@now", std::to_string(people) } }));
        return;
    }
    const auto start = cityDetail::getInstance().GetEventStartObj(
        action, cityNumber(dbItem.cID), dbItem.cData, dbItem.cityConfData, ConstInfo::getInstance().currentMapUid);
    start.set("donotback", true);
    SetNotice(ModuleName::cityDetail, CityDetailCommandName::cityDetail, start);
    close();
}

void SCityDetail::openActivities()
{
    // Set before the module starts, as the start call itself names no city.
    switchChallenge::getInstance().cityID = dbItem.cID;
    StartModule(ModuleName::challenge);
    close();
}

void SCityDetail::closeIfOutdated(const std::string& changedPath)
{
    // For city 12, a change at "1.citys.12" or at "1.citys" closes the pop-up, while
    // "1.citys.12.pNum" does not. The added dots keep a change of city 1 from matching city 12.
    if (isOnStage() && ("1.citys." + dbItem.cID + '.').starts_with(changedPath + '.'))
        close();
}

void SCityDetail::close()
{
    isRunning = false;
    removeFromParent();
    // Null before `init` and after `release`, so closing is possible then too.
    if (description)
        description->picture = nullptr;
    HideTopLevel();
}

}

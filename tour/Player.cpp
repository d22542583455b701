/*
 * Turns a player's actions into finger and key input, and lets game time pass so that the game can
 * respond. Looking for texts, controls, screens or changed data comes down to polling in
 * waitsUntil, which throws when the time is up. The ways to a city and back to the map repeat
 * their input until the goal shows, within a fixed number of tries. takesStock must run before
 * findsChanged, which compares the live data with that copy.
 */
#include "Player.h"

#include "app/ConstInfo.h"
#include "app/View.h"
#include "map/CityView.h"
#include "map/CityVo.h"
#include "map/MapContain.h"
#include "module/map/ui/CMap.h"
#include "module/shell/lookUps.h"
#include "runtime/data/Json.h"
#include "runtime/input/Keyboard.h"
#include "services/Split.h"

namespace game::tour {

namespace {

constexpr int reaction = 700; // milliseconds after a tap, in which a screen opens or a box slides in

/** Where the city's gate is on the stage. */
Point placeOfCity(const std::string& key)
{
    const auto view = CMap::getInstance().mapContain->cityViewHashMap.get(CityVo::getID(key));
    const auto pixel = view->toStage({ 0, -12 });
    return { pixel.x / app().stage->scale(), pixel.y / app().stage->scale() };
}

}

Player::Player(Album& album, Sandbox& sandbox)
    : sandbox(sandbox)
    , album(album)
{
}

void Player::waitsUntil(const std::function<bool()>& isSo, const std::string& what, int seconds)
{
    // Checks before the first wait, so a condition that already holds costs no time. With 10
    // seconds it waits 100 times for 100 ms, and throws if the check after that still fails.
    for (int tenths = 0; !isSo(); ++tenths) {
        if (tenths == seconds * 10)
            throw Error("waited in vain for " + what);
        waits(100);
    }
}

Point Player::reads(const std::string& text, int seconds)
{
    waitsUntil([&] { return sees(text); }, "the text \"" + text + '"', seconds);
    return *eyes.find(text);
}

Point Player::spots(const std::string& name)
{
    waitsUntil([&] { return has(name); }, "the control " + name);
    return *eyes.findNamed(name);
}

bool Player::isAt(const char* module) { return View::getInstance().isShown(module); }

void Player::arrivesAt(const char* module, int seconds)
{
    waitsUntil([&] { return isAt(module); }, std::string("the screen ") + module, seconds);
}

void Player::tapsAt(Point place)
{
    finger.tap(place);
    waits(reaction);
}

void Player::confirms(const std::string& text)
{
    // Without this wait, the tap could hit the "确定" of another box that is still open.
    reads(text);
    taps("确定");
}

void Player::drags(Point from, Point way)
{
    constexpr int steps = 8;
    finger.press(from);
    for (int step = 1; step <= steps; ++step) {
        finger.move({ from.x + way.x * step / steps, from.y + way.y * step / steps });
        waits(70);
    }
    waits(600); // resting before the release keeps the map from gliding on
    finger.release({ from.x + way.x, from.y + way.y });
    waits(2000);
}

void Player::types(const std::string& text)
{
    Keyboard keyboard(app().stage);
    if (!keyboard.field())
        throw Error("no field takes the text \"" + text + '"');
    keyboard.field()->selectAll();
    keyboard.type(text);
}

void Player::pressesBackKey()
{
    KeyEvent key;
    key.code = KeyEvent::back;
    Keyboard(app().stage).press(key);
    Keyboard(app().stage).release(key);
    waits(reaction);
}

Point Player::stageSize() { return ConstInfo::getInstance().gameSize(); }

Point Player::centred(Point place)
{
    constexpr auto design = ConstInfo::buildSize;
    // Adds half of what the stage has beyond the layout: on a stage 1136 wide, x = 480 becomes 480
    // + 176 / 2 = 568.
    return { place.x + (stageSize().x - design.x) / 2, place.y + (stageSize().y - design.y) / 2 };
}

void Player::tapsCity(const std::string& key)
{
    const Point middle = centred({ 480, 320 });
    // The place is looked up anew each time because a drag moves the city on the stage.
    for (int times = 0; times < 10 && !CMap::CanDspRect().contains(placeOfCity(key)); ++times) {
        const auto place = placeOfCity(key);
        // Drags against the city's offset from the middle, at most 300 by 200 at a time to keep
        // the finger on the stage. A city 700 to the right gives a drag of -300 first.
        drags(middle, { std::clamp(middle.x - place.x, -300.0, 300.0), std::clamp(middle.y - place.y, -200.0, 200.0) });
    }
    tapsAt(placeOfCity(key));
}

void Player::opensInCapital(const std::string& column, const std::string& entry)
{
    presses("Capital");
    const auto title = reads(column);
    tapsAt({ title.x, title.y + 150 });
    if (!entry.empty())
        taps(entry);
}

bool Player::isAtTheOwnMap()
{
    const std::vector<std::string> mapWithHud { ModuleName::mainuibtn, ModuleName::mainuimsg, ModuleName::map };
    // The lists must be equal, so one more open screen, such as a pop-up, means that he isn't
    // there yet.
    return View::getInstance().GetCurrentActiveUI() == mapWithHud && isOwnWorld();
}

void Player::returnsToTheMap()
{
    constexpr int deepest = 6; // the most screens that can be open on top of each other
    for (int times = 0; !isAtTheOwnMap(); ++times) {
        const auto screens = View::getInstance().GetCurrentActiveUI();
        if (times == deepest)
            throw Error("no way back from " + BaseFun::join(screens, ", "));
        if (std::ranges::count(texts(), "返回") > 0)
            taps("返回");
        else if (std::ranges::count(texts(), "取消") > 0)
            taps("取消");
        else
            tapsBeside();
        // Compares the screens from before the tap with what shows now, so only those that really
        // went are recorded.
        for (const auto& screen : screens)
            if (!isAt(screen.c_str()))
                screensLeft.insert(screen);
    }
}

void Player::takesStock()
{
    stock = record();
    // The round trip through JSON text makes a copy that later changes to the live data don't
    // reach. Paths for findsChanged must start with one of these roots.
    for (const auto* root : { "0", "1", "2", "3", "4", "5", "8" })
        stock.set(root, readJson(writeJson(list({ playerData(root) })))[0]);
}

void Player::findsChanged(const std::string& path)
{
    auto before = stock;
    for (const auto& key : BaseFun::split(path, '.'))
        before = before[key];
    const auto isChanged = [&] {
        const auto now = playerData(path);
        // Records and lists are compared by their content as JSON, other values directly. A change
        // made since takesStock but before this call counts too, and ends the wait at once.
        return now.isRecord() || now.isList() ? writeJson(now) != writeJson(before) : now != before;
    };
    waitsUntil(isChanged, "a change of " + path);
}

}

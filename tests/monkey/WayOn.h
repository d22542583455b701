#pragma once

#include "Monkey.h"

#include "app/ConstInfo.h"
#include "module/mainuibtn/constInfo/MainUiNames.h"

namespace game {

/** A player who wants to get back to his map. He does not know the pinch, which would close any screen. */
class WayOn {
public:
    WayOn(Monkey& monkey, std::function<void(const std::string&)> tell)
        : monkey(monkey)
        , tell(std::move(tell))
    {
    }

    /** Empty when he has arrived. Else what has stood in his way, and how often. */
    std::map<std::string, int> search(const std::function<void()>& nowAndThen)
    {
        std::map<std::string, int> obstacles;
        for (int tries = 0; tries < 700; ++tries) {
            const auto found = obstacle();
            if (found.empty())
                return {};
            ++obstacles[found];
            if (tries % 20 == 19)
                nowAndThen();
            tap(tries);
        }
        return obstacles;
    }

    /** The more tries have failed, the more he taps at random. */
    void tap(int tries)
    {
        static const std::vector<Point> usualPlaces { { 40, 30 }, { 40, 30 }, { 480, 325 }, { 890, 33 }, { 8, 320 },
            { 915, 600 } };
        auto& dice = monkey.dice;
        const auto targets = Targets::now();
        std::vector<Target> exits;
        std::ranges::copy_if(targets, std::back_inserter(exits), &isExit);
        Point place = dice.oneOf(usualPlaces);
        if (!exits.empty() && (tries < 5 || dice.oneIn(2)))
            place = dice.oneOf(exits).middle();
        else if (tries > 8 && !targets.empty() && dice.oneIn(2))
            place = dice.in(dice.oneOf(targets).area);
        if (tries < 10) // later ones would push the cause out of the report
            tell("looks for the way on at " + textOf(place) + " in " + Monkey::windows());
        monkey.hands.tap(place);
        app().step(tries < 40 ? 400 : 1500);
    }

private:
    static bool isExit(const Target& target)
    {
        static const std::set<std::string> words { "取消", "确定", "进入游戏", "托", "关闭", "返回" };
        return words.contains(target.name.substr(target.name.find(':') + 1)) && Targets::isReachable(target);
    }

    /** Empty when the own map takes touches, and a list of the menu bar opens. */
    static std::string obstacle()
    {
        const auto& player = ConstInfo::getInstance();
        if (!player.isGameReady)
            return "the start has not ended";
        if (const auto windows = Monkey::windows(); !windows.empty())
            return "in " + windows;
        if (!View::getInstance().isShown(ModuleName::map) || !CMap::getInstance().isReady)
            return "there is no map";
        if (player.currentMapUid != player.uid || switchMap::getInstance().type != switchMap::MAPTYPE_NORMAL)
            return "the map shows another world, or wants a city picked";
        if (!Targets::isOverMap({ 480, 320 }))
            return "the map is covered";
        Finger finger(app().stage);
        const MenuTaps menu(finger);
        if (!menu.press(MainUiEventType::Btn_type_More))
            return "there is no menu bar";
        app().step(300);
        const bool hasOpened = MainUIBtn::getInstance().menu && MenuTaps::dropDown();
        menu.press(MainUiEventType::Btn_type_More);
        app().step(300);
        if (!Monkey::windows().empty())
            return "a window has opened by itself";
        return hasOpened ? "" : "the menu does not open";
    }

    Monkey& monkey;
    std::function<void(const std::string&)> tell;
};

}

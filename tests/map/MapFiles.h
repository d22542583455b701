/*
 * Provides a fixture that writes a complete set of small map files into an application folder and
 * loads them through CCityDB. The constructor creates the pictures and JSON files; load() starts
 * the store, lets time pass and returns what the completion callback reported. Screen takes the
 * place of the map's screen and records callbacks for the tests. Derived fixtures may rewrite
 * single files before calling load().
 */
#pragma once

#include "GameTest.h"

#include "Atlas.h"
#include "Output.h"
#include "map/MapContain.h"
#include "module/map/CCityDB.h"
#include "runtime/display/Picture.h"
#include "services/CWeb.h"
#include "support/ApplicationFolder.h"

namespace game {

/** A game with small files for the map: towers of level 1 are 60 x 40, those of level 9 are 90 x 80. */
class MapFiles : public GameTest {
protected:
    MapFiles()
    {
        CWeb::getInstance().Init(3);
        savePictures();
        /* Offsets are given both as numbers and as strings, as are the positions below, so reading
           them has to accept either. */
        files.write(CCityDB::Load_Xml_City, R"({
            "CMap_city1": { "res": "CMapres_flag", "fx": 40, "fy": "-8" },
            "CMap_cityself1": { "res": "CMapres_tax", "fx": 45, "fy": -8 },
            "CMap_city9": { "res": "CMapres_tax", "fx": 70, "fy": -4 },
            "CMap_city30": { "res": "CMap_point_red", "action": "openModule", "moduleName": "shop" } })");
        files.write(CCityDB::Load_Pos_City, R"({ "CMap_city7": { "x": "300", "y": 200, "w": 60, "h": 50 } })");
        /* One view is written for each chapter, because a single unreadable one makes the whole
           load fail. */
        for (const auto* chapter : { "1", "2", "3" })
            files.write("res/mapres/mapView" + std::string(chapter) + ".json",
                R"({ "width": 2048, "height": 1024, "map": { "name": "land.gtex", "scaleX": 1, "scaleY": 1 } })");
    }

    /* Fills two atlases, one with the city pictures and one with the ground. It runs in the
       constructor and relies on the member files, which is initialized before the constructor's
       body. */
    void savePictures() const
    {
        const sandbox::Output output(files.path);
        sandbox::Atlas cities, ground;
        const auto add = [&](const std::string& name, int width, int height) {
            cities.add(name, make<Picture>(width, height, true, 0xFFC0C0C0));
        };
        for (const auto* tower : { "city/CMap_city1", "city/CMap_cityself1", "city/CMap_city16" })
            add(tower, 60, 40);
        add("city/CMap_city9", 90, 80);
        add("palace", 70, 60);
        add("city/flagstick", 3, 34);
        add("city/fiag", 24, 16);
        add("city/di", 95, 34);
        for (const auto* icon : { "tax", "lvup", "fight", "hong", "zhan", "cloud" })
            add("city/" + std::string(icon), 30, 30);
        for (const auto* bar : { "jdd", "jdt", "jdths", "jdth" })
            add("city/" + std::string(bar), 60, 14);
        for (const auto* heading : { "1/0", "2/0", "3/0", "3/1", "4/0", "5/0" })
            add(heading, 100, 100);
        cities.save(output, "res/mapres/mapViewSource");
        ground.add("land.gtex", make<Picture>(64, 32, false, 0xFF608040));
        ground.save(output, "res/mapres/mapAll");
    }

    /** Loads all files, and returns the arguments of the completion callbacks. */
    std::vector<bool> load()
    {
        /* initBmd must come before InitRes. Calling load() again after a finished load reads the
           JSON files anew. */
        store.initBmd();
        store.InitRes(handler(screen.get(), &Screen::onLoaded));
        app.step(100);
        /* Taking the list out leaves it empty, so a later call returns only its own callbacks. */
        return std::exchange(screen->loads, {});
    }

    struct Screen final : Object, MapScreen {
        bool IsCloud() const override { return false; }
        Value sltCityArr() const override { return {}; }
        void clickCity(const std::string& key) override { tapped = key; }
        void clickMap() override { }
        /* The counter is never reset; tests compare it with an earlier value or count from the
           start. */
        void completeMovingHorseForMapContain() override { ++arrivals; }
        void onLoaded(bool isComplete) { loads.push_back(isComplete); }

        std::string tapped;
        int arrivals = 0;
        std::vector<bool> loads;
    };

    ApplicationFolder files;
    CCityDB& store = CCityDB::getInstance();
    /* Derived fixtures hand this object on by reference. As a member of the base class it is
       destroyed after their members. */
    const Ref<Screen> screen = make<Screen>();
};

}

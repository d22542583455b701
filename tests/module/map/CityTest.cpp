/*
 * Checks the rectangle a map city takes up and how its state follows changes in the shared city
 * store. The fixture writes small resource files, starts the store and fixes the city's place; put
 * then supplies the changing data, and each test builds a city from the store and reads its public
 * fields. The data has to be put before the city is built.
 */
#include "GameTest.h"

#include "app/ConstInfo.h"
#include "module/map/CCityDB.h"
#include "module/map/ForcesMap.h"
#include "module/map/ui/CCity.h"
#include "services/CWeb.h"
#include "support/ApplicationFolder.h"

namespace game {
namespace {

/** City 1 on the player's own map, with a picture of 44 by 44. The flag's pole has 5 by 56. */
class MapCity : public GameTest {
protected:
    MapCity()
    {
        const std::string town = R"({"res": "CMapres_tax", "fx": 30, "fy": -8})";
        // The digit 3 is the level, so a city of level 9 finds no entry here.
        files.write("res/mapres/cityres.cfg", R"({"CMap_city3": )" + town + R"(, "CMap_cityself3": )" + town + "}");
        files.write("res/mapres/citypos.cfg", R"({"CMap_city1": {"x": "100", "y": 200, "w": 60, "h": 50}})");
        for (const auto* name : { "mapViewSource.gtex", "mapViewSource.xml", "mapAll.gtex", "mapsmallAll.gtex" })
            files.write(std::string("res/mapres/") + name, "not read here");
        for (const auto* name : { "mapView1.json", "mapView2.json", "mapView3.json" })
            files.write(std::string("res/mapres/") + name, "{}");
        ConstInfo::getInstance().uid = "7";
        CWeb::getInstance().Init(1);
        store.initBmd();
        store.InitRes({});
        app.step(500);
        store.self = true;
        store.cityFixedData = record({ { "city1", record({ { "name", "长安" } }) } });
    }

    // Replaces the whole city data. The returned record is the stored one, so a later set on it
    // reaches the city at its next refresh.
    Value put(const char* fields)
    {
        const auto city = readJson(fields);
        store.cityData = record({ { "city1", city } });
        ForcesMap::getInstance().AssignedColorValue(store.cityData, "7");
        return city;
    }

    ApplicationFolder files;
    CCityDB& store = CCityDB::getInstance();
};

TEST_F(MapCity, takesTheRoomOfItsPictureFlagAndIcon)
{
    ASSERT_TRUE(store.isAllResReady);
    const struct {
        const char* what;
        const char* fields;
        Rectangle room;
    } rows[] {
        { "nobody's has no flag", R"({"id": 1, "cid": 1, "ctype": 1, "masterID": "-1", "level": 3})",
            { 78, 156, 44, 44 } },
        { "without a picture", R"({"id": 1, "cid": 1, "ctype": 1, "masterID": "-1", "level": 9})",
            { 70, 150, 60, 50 } },
        { "a war's icon is wider", R"({"id": 1, "cid": 1, "ctype": 1, "masterID": "-1", "level": 3, "isWar": 1})",
            { 74, 152, 48, 48 } },
    };
    // The lower middle of the picture stands on the position 100, 200: 100 - 44 / 2 = 78 and 200 -
    // 44 = 156. Without a picture the size from citypos.cfg counts: 100 - 60 / 2 = 70 and 200 - 50
    // = 150.
    for (const auto& row : rows) {
        put(row.fields);
        EXPECT_EQ(CCity(1).rct, row.room) << row.what;
    }
}

TEST_F(MapCity, isCleanedWhenItsTaxIsCollected)
{
    const auto data = put(R"({"id": "1", "cid": 1, "ctype": 0, "level": 3, "timeRe": 0, "status": 0})");
    CCity city(1);
    EXPECT_EQ(city.clickState, 1);
    EXPECT_FALSE(city.rct.isEmpty());
    // A waiting time ends the due tax. Refreshing the time alone empties the rectangle and marks
    // the city outdated; the full refresh below gives it a room again.
    data.set("timeRe", 600);
    city.refresh(CCity::Refresh_Time);
    EXPECT_TRUE(city.rct.isEmpty());
    EXPECT_EQ(city.clickState, 0);
    EXPECT_TRUE(city.isOutdated());
    city.refresh();
    EXPECT_FALSE(city.rct.isEmpty());
    EXPECT_FALSE(city.isOutdated());
    data.set("timeRe", 0); // the next tax is due
    city.refresh(CCity::Refresh_Time);
    EXPECT_TRUE(city.isOutdated());

    city.isShowCityIcon(false);
    // Without a record the city falls back to the size in citypos.cfg, and its name still comes
    // from the fixed data.
    store.cityData = record();
    city.refresh();
    EXPECT_FALSE(city.cityData);
    EXPECT_EQ(city.rct, (Rectangle { 70, 150, 60, 50 }));
    EXPECT_EQ(city.cityConData["name"], "长安");
}

}
}

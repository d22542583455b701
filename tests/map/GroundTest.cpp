/*
 * Checks the ground of the map on rendered pixels: how MapResConfigManager turns a description
 * into placed tiles, how a mask dims all but some boxes, and how a bar is clipped and scrolled.
 * The fixture gives the shared manager a small atlas; a test then parses a description, and
 * showTile puts the resulting entries on the stage. The mask and bar tests build their own views
 * and use only the stage of the fixture.
 */
#include "Atlas.h"
#include "Output.h"
#include "app/ConstInfo.h"
#include "map/MapCellView.h"
#include "map/MapMaskView.h"
#include "map/MapResConfigManager.h"
#include "map/ScrollImage.h"
#include "runtime/data/Json.h"
#include "runtime/files/File.h"
#include "runtime/gpu/GpuTest.h"
#include "support/ApplicationFolder.h"

namespace game {

namespace {

class MapGround : public GpuTest {
protected:
    MapGround()
    {
        // The atlas makes a round trip through files, and setupAtlas receives their contents, so
        // the folder may vanish when the constructor ends.
        sandbox::Atlas atlas;
        atlas.add("land.gtex", make<Picture>(20, 20, false, 0xFF00C000));
        atlas.add("isle.gtex", make<Picture>(10, 10, false, 0xFFC00000));
        const ApplicationFolder files;
        atlas.save(sandbox::Output(files.path), "tiles");
        ground.setupAtlas(readFile(files.path + "/tiles.gtex"), readFile(files.path + "/tiles.xml"));
    }

    // Takes a position in mapResArr, which follows the order of the description and not the index
    // field; at() throws if there is no such entry.
    void showTile(std::size_t place)
    {
        const auto vo = ground.mapResArr.at(place);
        const auto view = make<MapCellView>(vo);
        view->x = vo->x;
        view->y = vo->y;
        stage.add(view);
    }

    MapResConfigManager& ground = MapResConfigManager::instance();
};

TEST_F(MapGround, isLaidOutByItsDescription)
{
    // Coordinates may be strings, an index of 1.9 is cut to 1, and "isle.png" finds the picture
    // stored as "isle.gtex".
    const auto description = readJson(R"({ "width": 3119, "height": 1024,
        "map1": { "name": "isle.png", "x": "5", "y": 2, "scaleX": 2, "scaleY": 1, "index": 1.9 },
        "map0": { "name": "land.gtex", "x": 0, "y": 0, "scaleX": 1, "scaleY": 1, "index": 0 },
        "map2": { "name": "lost.gtex" }, "map3": { "name": "land.gtex" } })");
    ground.parse(description);
    EXPECT_EQ(ground.curWidth, 3119);
    EXPECT_EQ(ground.mapResArr.at(0)->index, 1);
    EXPECT_EQ(ground.mapResArr.at(0)->key, "map1");
    // Land is added before the isle, which therefore covers it. The entry with the lost picture
    // must not disturb the others.
    for (const int place : { 1, 0, 2 })
        showTile(place);
    EXPECT_TRUE(shows(2, 2, 0xFF00C000));
    // Stretched to twice its width, the isle spans x from 5 to 25; unstretched it would end at 15.
    EXPECT_TRUE(shows(22, 6, 0xFFC00000));
    EXPECT_TRUE(shows(18, 18, 0xFF00C000));

    ground.parseAllMap(description);
    // Names are collected once, although land.gtex occurs twice in the description and the
    // description is parsed twice.
    ground.parseAllMap(description);
    EXPECT_EQ(ground.mapAllResArr, (std::vector<std::string> { "isle.png", "land.gtex", "lost.gtex" }));
    ground.parse(readJson(R"({ "width": 10, "height": 10 })"));
    EXPECT_TRUE(ground.mapResArr.empty());
}

/** The small atlas holds the same pictures at half their size. */
TEST_F(MapGround, isAsLargeFromSmallPictures)
{
    app.stage->dotsPerInch = 400;
    ground.parse(readJson(R"({ "map0": { "name": "isle.gtex", "scaleX": 1, "scaleY": 1 } })"));
    showTile(0);
    // This point is lit only if the picture of 10 x 10 is drawn at twice its size.
    EXPECT_TRUE(shows(18, 18, 0xFFC00000));
}

TEST_F(MapGround, isDimmedButForBrightPlaces)
{
    stage.add(make<gpu::Quad>(40, 30, 0xC08040));
    const auto mask = make<MapMask>(400, 240);
    mask->addItem(MaskAreaItem::Type_show, 0, 0, 50, 50, "city1");
    // The same id replaces the first box. At a scale of 0.1 the new one covers 20 to 41 across and
    // 0 to 20 down on the stage.
    mask->addItem(MaskAreaItem::Type_mark, 200, 0, 210, 200, "city1");
    mask->refresh();
    const auto view = make<MapMaskView>(*mask, Point { 400, 240 });
    view->show(*mask, { 400, 240 });
    const auto scene = make<gpu::Sprite>();
    scene->scaleX = scene->scaleY = 0.1;
    scene->add(view);
    stage.add(scene);
    EXPECT_TRUE(shows(2, 4, 0xFF604020)); // the item has moved
    EXPECT_TRUE(shows(30, 15, 0xFFC08040));
    EXPECT_TRUE(shows(30, 5, 0xFF604020)); // only the foot of the box is bright
    EXPECT_TRUE(shows(30, 27, 0xFFC08040)); // beyond the scene

    // Another scene is drawn into the same picture.
    mask->clear();
    // The scene grows from 400 to 800, so the view must widen its picture too; with the items
    // cleared, the formerly bright point is dim.
    mask->stageW = 800;
    mask->refresh();
    view->show(*mask, { 800, 240 });
    EXPECT_EQ(view->width(), 800);
    EXPECT_TRUE(shows(30, 15, 0xFF604020));
}

TEST_F(MapGround, barsAreCutWithoutMovingTheirPicture)
{
    const auto picture = make<Picture>(20, 10, false, 0xFF0000FF);
    picture->fill({ 0, 0, 10, 10 }, 0xFFFF0000);
    const auto bar = make<ScrollImage>(make<gpu::Texture>(*picture));
    stage.add(bar);
    bar->setClipMaskRight(15);
    EXPECT_TRUE(shows(5, 5, 0xFFFF0000));
    EXPECT_TRUE(shows(14, 5, 0xFF0000FF));
    EXPECT_FALSE(shows(17, 5, 0xFF0000FF));
    // The offset wraps at the width of 20 and keeps its sign: 30 becomes 10, and -30 becomes -10.
    // At 10, x = 5 shows column 15 and x = 13 shows column 3.
    bar->setScrollX(30);
    EXPECT_EQ(bar->scrollX(), 10);
    EXPECT_TRUE(shows(5, 5, 0xFF0000FF));
    EXPECT_TRUE(shows(13, 5, 0xFFFF0000)); // starts again
    bar->setScrollX(-30);
    EXPECT_EQ(bar->scrollX(), -10);
}

}

}

/*
 * A drop-down list is filled with entries, tapped at chosen heights and painted into pictures. Its
 * callback collects the chosen keys in one string, and a second handler on the stage counts the
 * taps that the list lets through. The list paints itself in setBtnData, so new entries or filters
 * take effect there and not earlier.
 */
#include "GameTest.h"

#include "runtime/display/Picture.h"
#include "services/CreateFilters.h"
#include "toolkit/CcapitalList.h"

namespace game {
namespace {

class DropDownList : public GameTest, public Object {
public:
    // An empty key is written as "-", so a tap that chose no button still leaves a trace.
    void onChosen(const std::string& key) { chosen += key.empty() ? "- " : key + " "; }
    void onStageTap() { ++stageTaps; }

protected:
    DropDownList()
    {
        menu->callBackFun = handler(this, &DropDownList::onChosen);
        app.stage->add(menu);
        app.stage->onTap.add(handler(this, &DropDownList::onStageTap));
    }
    static Value entries(const std::vector<std::string>& keys)
    {
        const auto rows = list();
        for (const auto& key : keys)
            rows.push(record({ { "key", key }, { "name", "商城" } }));
        return rows;
    }

    Ref<CcapitalList> menu = make<CcapitalList>();
    std::string chosen;
    int stageTaps = 0;
};

TEST_F(DropDownList, tellsTheTappedButton)
{
    menu->setBtnData(entries({ "shop", "vip", "gift" }));
    // The height holds 35 above the buttons, 28 below them and gaps of 13 between the three. edge
    // is the middle of the first gap: one pixel above belongs to the first button, one below to
    // the second. The outer margins go to the first and last button.
    const double height = (menu->height() - 35 - 28 - 2 * 13) / 3, edge = 35 + height + 6.5;
    for (const double y : { 1.0, edge - 1, edge + 1, edge + height + 13 + 1, menu->height() - 1 })
        finger.tap({ 2, y });
    EXPECT_EQ(chosen, "shop shop vip gift gift ");
    EXPECT_EQ(stageTaps, 0);
}

// A tap before there are entries tells nothing. With a single button, 23 above the bottom still
// chooses it, while 20 above gives an empty key.
TEST_F(DropDownList, tellsOfTapsUnderItsOnlyButton)
{
    finger.tap({ 2, 2 });
    menu->setBtnData(entries({ "shop" }));
    finger.tap({ 2, menu->height() - 23 });
    finger.tap({ 2, menu->height() - 20 });
    EXPECT_EQ(chosen, "shop - ");
}

TEST_F(DropDownList, isPaintedAnewOnlyForAnotherList)
{
    const auto first = entries({ "shop" });
    menu->setBtnData(first);
    const double height = menu->height();
    // The list grows but stays the same object, so setting it again paints nothing and the height
    // remains.
    first.push(first[0]);
    menu->setBtnData(first);
    EXPECT_EQ(menu->height(), height);
    menu->setBtnData(entries({ "shop", "vip" }));
    EXPECT_GT(menu->height(), height);

    // Paints the menu afresh for each reading and takes a pixel inside the first button.
    const auto buttonColor = [&] {
        Picture picture(menu->width(), menu->height());
        picture.draw(*menu);
        return picture.pixel(27 + 4, 35 + 20);
    };
    const auto blue = buttonColor();
    // New filters wait for the next list: the colour is unchanged until setBtnData gets other
    // entries.
    menu->setBackFilters({ CreateFilters::CreateColorMatrixFilter(180) });
    EXPECT_EQ(buttonColor(), blue);
    menu->setBtnData(entries({ "shop", "vip" }));
    EXPECT_NE(buttonColor(), blue);

    // A second release has to do no harm, and the released menu has no height left.
    menu->Release();
    menu->Release();
    EXPECT_EQ(menu->height(), 0);
}

}
}

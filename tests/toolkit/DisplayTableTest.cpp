/*
 * Display objects are made from a table of rows, found again through a dictionary and connected to
 * their owner's handlers by name. resolveDisplayObjCfg creates the objects, puts display objects
 * into the parent and files them under the row's name behind a common prefix. Handler names are
 * looked up in the owner's properties, so the owner has to list what the rows mention. The last
 * test feeds it rows and arguments that must be refused.
 */
#include "GameTest.h"

#include "runtime/core/PropertyTable.h"
#include "runtime/display/Picture.h"
#include "toolkit/CreateDisplayObjFromCfg.h"
#include "toolkit/button.h"

namespace game {
namespace {

using namespace CreateDisplayObjFromCfg;

class RowOwner final : public Object {
public:
    std::string tapped;

    // Makes the private handler reachable under the string used in the table. The property table
    // is static because a reference to it is returned.
    const PropertyTable& properties() const override
    {
        static const PropertyTable table(
            Object::properties(), { { "onClickDisplayDict", &RowOwner::onClickDisplayDict } });
        return table;
    }

private:
    // Appends the name and a space, so the string shows how often and in which order taps arrived.
    void onClickDisplayDict(TouchEvent& event) { tapped += event.currentTarget->name + " "; }
};

class TableOfDisplays : public GameTest {
protected:
    const Ref<RowOwner> owner = make<RowOwner>();
    DisplayDictionary dictionary;
    // The first row has a key that differs from its name in the table, so tests can tell which of
    // them is used where. The indices 0 and 9 ask for the bottom and for a place beyond the last
    // child.
    const DisplayTable table {
        { "attention",
            { .className = "base.component.button",
                .key = "butattention",
                .attributes = { list({ "label", "关注" }), list({ "x", 200 }), list({ "mouseChildren", false }) },
                .events = { { &DisplayObject::onTap, "onClickDisplayDict" } } } },
        { "back", { .className = "CDsp_Spr_headerBack", .dspIndex = 0 } },
        { "picture", { .className = "CMenu_icon_shop" } },
        { "top", { .className = "CPublic_select_no", .dspIndex = 9 } },
    };
};

// The dictionary goes by the row's name, while the object is named after its key, or after the row
// if it has none. The index 9 ends up as 3, the last place. The stage has four children: the
// sprite from before and three rows, as a picture is no display object.
TEST_F(TableOfDisplays, becomesObjectsInTheirPlaces)
{
    app.stage->add(make<Sprite>());
    resolveDisplayObjCfg(*owner, app.stage.get(), &dictionary, table);
    const auto made = getDisplayObjByCfgKey<button>(dictionary, "attention");
    EXPECT_EQ(made->label(), "关注");
    EXPECT_EQ(made->name, "lorq_dict@butattention");
    EXPECT_EQ(dictionary.at("lorq_dict@attention"), made);
    EXPECT_EQ(app.stage->childAt(0)->name, "lorq_dict@back");
    EXPECT_EQ(app.stage->childAt(3)->name, "lorq_dict@top");
    EXPECT_EQ(app.stage->children().size(), 4u);
    EXPECT_EQ(getDisplayObjByCfgKey<Picture>(dictionary, "picture")->width, 100);
    EXPECT_FALSE(getDisplayObjByCfgKey(dictionary, "missing"));
}

// The button stands at x 200, so the tap hits it. After the events are removed the same tap must
// leave the string as it was.
TEST_F(TableOfDisplays, tellsTheOwnerOfTaps)
{
    resolveDisplayObjCfg(*owner, app.stage.get(), &dictionary, table);
    finger.tap({ 220, 20 });
    EXPECT_EQ(owner->tapped, "lorq_dict@butattention ");
    removeEventFromDisplayObjCfg(*owner, &dictionary, table);
    finger.tap({ 220, 20 });
    EXPECT_EQ(owner->tapped, "lorq_dict@butattention ");
}

// A missing parent or dictionary is an error at once.
TEST_F(TableOfDisplays, saysWhatIsMissing)
{
    EXPECT_THROW(resolveDisplayObjCfg(*owner, nullptr, &dictionary, table), Error);
    EXPECT_THROW(resolveDisplayObjCfg(*owner, app.stage.get(), nullptr, table), Error);
    EXPECT_THROW(addEventToDisplayObjCfg(*owner, nullptr, table), Error);
    // Each row has one mistake: an unknown class, an unknown attribute or a handler that the owner
    // does not list.
    const auto wrong = [&](const DisplayRow& row) {
        EXPECT_THROW(resolveDisplayObjCfg(*owner, app.stage.get(), &dictionary, { { "wrong", row } }), Error);
    };
    wrong({ .className = "CPublic_misspelt" });
    wrong({ .className = "CWhiteBack", .attributes = { list({ "colour", 1 }) } });
    wrong({ .className = "CWhiteBack", .events = { { &DisplayObject::onTap, "onMisspelt" } } });
}

}
}

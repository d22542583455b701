/*
 * Exercises the ways in which data reaches objects by name: making them from a class name, setting
 * nested properties, calling methods and finding registered instances. Castle supplies a property
 * table that extends Sprite's with a part and two methods, and the fixture registers it with the
 * App under a class name. Setting an attribute returns a list of the same shape holding the old
 * value, so passing that list back undoes the change.
 */
#include "services/CreateInstance.h"

#include "runtime/core/PropertyTable.h"
#include "runtime/text/TextField.h"
#include "services/InstancePointer.h"
#include "services/ObjectNodeHandle.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

/** A screen whose parts and methods are named in data. */
class Castle final : public Sprite {
public:
    void open(const Value& gate) { opened += gate.toText(); }
    int towers() const { return 4; }
    const PropertyTable& properties() const override
    {
        // Built once and shared by all castles. It continues Sprite's table, which is how
        // inherited names such as x are found.
        static const PropertyTable table(Sprite::properties(),
            { { "flag", &Castle::flag }, { "open", &Castle::open }, { "towers", &Castle::towers } });
        return table;
    }

    Ref<TextField> flag = make<TextField>();
    std::string opened;
};

class Names : public testing::Test {
protected:
    // Data knows the class by this text alone; without the registration no castle could be made
    // from it.
    Names() { app.classes.add<Castle>("world.Castle"); }

    App app { 1 };
    Ref<Castle> castle = make<Castle>();
};

TEST_F(Names, makeObjectsWithTheirAttributes)
{
    // In each list the last item is the value and those before it are the path. The unknown "moat"
    // is passed over here, while setAttributeValue() throws for it.
    const auto made = CreateInstance::createInstanceByObj<Castle>(
        "world.Castle", list({ list({ "x", 20 }), list({ "moat", true }), list({ "flag", "htmlText", "win" }) }));
    EXPECT_EQ(made->x, 20);
    EXPECT_EQ(made->flag->htmlText, "win");
    // Keeps whatever the two failures print out of the test's output.
    testing::internal::CaptureStderr();
    EXPECT_THROW(CreateInstance::getObjectByName("world.Ruin"), Error);
    // The class exists but isn't a TextField, which fails just like an unknown name.
    EXPECT_THROW(CreateInstance::getObjectByName<TextField>("world.Castle"), Error);
    testing::internal::GetCapturedStderr();
}

TEST_F(Names, setPropertiesAndGiveTheWayBack)
{
    castle->flag->x = 20;
    const auto undo = ObjectNodeHandle::setAttributeValue(*castle, list({ "flag", "x", 30 }));
    EXPECT_EQ(castle->flag->x, 30);
    ObjectNodeHandle::setAttributeValue(*castle, undo);
    EXPECT_EQ(castle->flag->x, 20);
    EXPECT_EQ(ObjectNodeHandle::setAttributeValue(*castle, list({ "x", 5 }))[1], nullptr); // it held 0
    // A value without a path changes nothing, so there is nothing to undo.
    EXPECT_EQ(ObjectNodeHandle::setAttributeValue(*castle, list({ 5 })).size(), 0u);
    castle->name = "keep";
    // Caught by hand because the message has to be read: it must give the object's name and the
    // missing property.
    try {
        ObjectNodeHandle::setAttributeValue(*castle, list({ "moat", "depth", 3 }));
        ADD_FAILURE();
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("对象:keep没有属性：moat"), std::string::npos);
    }
}

TEST_F(Names, callMethodsThatDataNames)
{
    // Reading a method's name gives something callable that is bound to this castle.
    rt::property(*castle, "open")("north");
    EXPECT_EQ(castle->opened, "north");
    EXPECT_EQ(rt::property(*castle, "towers"), 4);
    // Methods can't be overwritten, and unknown names can't be added.
    EXPECT_FALSE(setProperty(*castle, "towers", 5) || setProperty(*castle, "open", 5) || setProperty(*castle, "no", 5));
    // Calling a name that doesn't exist must pass without an error.
    rt::property(*castle, "no")("north");
}

TEST_F(Names, leadToTheObjectThatIsOpen)
{
    auto& names = InstancePointer::getInstance();
    const auto other = make<Castle>();
    EXPECT_TRUE(names.register_("shell", castle.get()));
    // A taken name stays with its first object unless the third argument is true.
    EXPECT_FALSE(names.register_("shell", other.get()));
    EXPECT_EQ(names.link<Castle>("shell"), castle);
    // An object of another type than the one asked for counts as not found.
    EXPECT_FALSE(names.link<TextField>("shell"));
    EXPECT_TRUE(names.register_("shell", other.get(), true));
    EXPECT_EQ(names.link("shell"), Ref<Object>(other));
    names.deletePointer("shell");
    EXPECT_FALSE(names.link("shell"));
}

}

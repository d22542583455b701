/*
 * Checks that the start refuses a class name registered twice, and that a test fails on an unknown
 * name unless it has declared the message first.
 */
#include "GameTest.h"
#include "support/UnknownNames.h"

#include "services/Drawing.h"
#include "toolkit/UIMakerFunction.h"

#include <gtest/gtest-spi.h>

namespace game {

using OwnNames = GameTest;

TEST_F(OwnNames, OneThatIsGivenTwiceStopsTheStart)
{
    EXPECT_NO_THROW(app.classes.refuseDoubles());
    // The check above passes, so this second registration is what makes the next one throw.
    app.classes.add<Sprite>("CPublic_hook");
    EXPECT_THROW(app.classes.refuseDoubles(), Error);
}

TEST_F(OwnNames, AnUnknownOneFailsTheTestUnlessItIsExpected)
{
    EXPECT_NONFATAL_FAILURE(LanguageInfo::text("nothing"), "no text nothing");

    const ExpectUnknown expected({ "no art CNothing", "no kind of layout row buton" });
    EXPECT_FALSE(BaseFun::GetObjByClassName("CNothing"));
    EXPECT_FALSE(UIMakerFunction::MakeItemByType({ .type = "buton" }, *app.stage, nullptr));
}

}

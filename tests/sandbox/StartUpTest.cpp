/*
 * Starts the game against prepared server answers and checks that it reaches the map with the
 * server's data, even after failed replies.
 */
#include "WholeGameTest.h"

#include "app/BusinessType.h"

namespace game {
namespace {

class StartUp : public WholeGameTest { };

TEST_F(StartUp, leadsAPlayerToTheMap)
{
    isKnownAs("1001");
    sandbox.change("1001", record({ { "0", record({ { "gameMoney", 77 } }) } }));
    ASSERT_TRUE(reachesTheMap());
    EXPECT_EQ(own("0.gameMoney"), 77);
    EXPECT_EQ(own("1.citys.city0.masterID"), "1001");
}

TEST_F(StartUp, beginsAnewWhenTheServerFails)
{
    isKnownAs("1001");
    constexpr int tableVersions = BusinessType::GET_ALLCFGVER;
    // Three bad replies are prepared for the same request: an error status, unreadable text and an
    // error record. The fourth request succeeds, hence the count of 4.
    sandbox.answer(tableVersions, 500);
    sandbox.answer(tableVersions, "not what a server says");
    sandbox.answer(tableVersions, record({ { "msg", "err" } }));
    EXPECT_TRUE(reachesTheMap());
    const auto asked = sandbox.asked();
    const auto isOfVersions = [](const Value& request) { return request["name"] == tableVersions; };
    EXPECT_EQ(std::count_if(asked.begin(), asked.end(), isOfVersions), 4);
}

}
}

/*
 * Serves the adviser's tips, the gifts and the opening of chapters, and follows a new player's
 * first missions. Events complete the missions through `completeFirstMission`, while `giveTip`
 * only reads their state through `missionOf`. `giveGift` raises such an event itself, so taking
 * the gift also completes a mission.
 */
#include "server/Page.h"
#include "server/Replies.h"
#include "server/Sample.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr auto missionsDone = "4.mission.newPlayerMission";
// A mission's position is also its index in the stored progress. Changing the order would move
// finished marks to other missions.
constexpr std::pair<Event, const char*> firstMissions[] { { Event::taxCollected, "收取一座城池的税收" },
    { Event::cityTaken, "占领一座新的城池" }, { Event::giftTaken, "领取一次美酒" },
    { Event::appointed, "占领三座城池，再派一名武将去城中任职" } }; // see `showAppointMinNum`

/** The act that shows a new player's first open mission; empty if all are done. */
std::string missionOf(const Lord& lord)
{
    for (std::size_t number = 0; number < std::size(firstMissions); ++number)
        if (!lord[missionsDone][number].toInt())
            return std::string("aimsg|主公当前的任务：") + firstMissions[number].second + "。|任务";
    return "";
}

void completeFirstMission(Lord& lord, Event event)
{
    // Missions can be completed in any order, even before the adviser has named them.
    for (std::size_t number = 0; number < std::size(firstMissions); ++number)
        if (firstMissions[number].first == event && !lord[missionsDone][number].toInt())
            lord.set(missionsDone + ('.' + std::to_string(number)), 1);
}

void giveTip(Call& call)
{
    constexpr const char* tips[] { "城池越多，税收越多。先取附近的小城，再图大业。",
        "不要让武将闲着。派他们去做事，可得钱粮和经验。", "出征之前，先看看敌城守将的五行，相克者胜。" };
    // Open missions come before tips, and showing one doesn't raise the counter.
    if (const auto mission = missionOf(call.lord); !mission.empty())
        return call.act(mission);
    constexpr auto asked = "0.analytics.getAdviserTimes";
    // The counter goes through the tips in turn: after 4 earlier tips, 4 % 3 picks the second one.
    call.act(std::string("aimsg|") + tips[call.lord[asked].toInt() % std::size(tips)]);
    call.lord.add(asked, 1);
}

void giveGift(Call& call)
{
    constexpr auto times = "0.analytics.getGiftTimes", last = "0.analytics.getGiftTime";
    auto& lord = call.lord;
    const auto pubinfo = call.world.pubinfo();
    // Read before `countToday` changes the count and the time, because both checks below need the
    // earlier values.
    const int taken = lord.countOfToday(times, last);
    require(taken < pubinfo["getGiftMaxTimes"].toInt(), "今日的美酒已经喝完了");
    const bool isReady = hasCome(secondsOf(lord[last]) + pubinfo["getGiftInterval"].toInt() * minute);
    require(isReady || taken == 0, "美酒还没有酿好"); // the first of a day doesn't wait
    lord.countToday(times, last);
    call.mention("领到" + lord.give({ .copper = 200, .props = { { 13 } } }) + "。再点酒坛，可进酒窖。");
    lord.notify(Event::giftTaken);
}

void openChapter(Call& call, int chapter, const char* costs)
{
    auto& lord = call.lord;
    const auto pubinfo = call.world.pubinfo(), cost = pubinfo[costs];
    // Brings the number of cities up to date before the condition reads it.
    lord.recount();
    // Chapters open strictly in order: opening 2 needs a lord in chapter 1 and the number of
    // cities at index 1.
    require(lord.chapter() == chapter - 1
            && lord["4.getCityNum"].toInt() >= pubinfo["canOwnCityNumArr"][chapter - 1].toInt(),
        "主公还不能开启这一章");
    // The costs are listed as ingots, copper, food. The ingots may be written as a negative
    // number, so their sign is dropped.
    lord.pay({ .copper = cost[1].toInt(), .ingots = std::abs(cost[0].toInt()), .food = cost[2].toInt() });
    lord.set("0.isTwo", chapter);
    openCities(lord);
}

void giveListGift(Call& call)
{
    require(!isToday(call.lord["server.listGiftTime"]), "今日的礼包已经领过了");
    call.lord.set("server.listGiftTime", now());
    call.say("今日的礼包已经送到主公府上：" + call.lord.give({ .copper = 1000, .props = { { 13, 2 } } }));
}

std::string showActivity(World&, const Value&) { return page("桃园佳节", { "佳节期间攻下一座城池，可得双倍铜钱。" }); }

const OnEvent firstSteps { &completeFirstMission };
// Stored chapters count from 0, so the request for chapter two opens 1 and the one for chapter
// three opens 2.
const Replies mainuimsg {
    {
        { BusinessType::Get_AI_Tip, &giveTip },
        { BusinessType::GetGift, &giveGift },
        { BusinessType::GetUserListGift, &giveListGift },
        { BusinessType::openChapterTwo, [](Call& call) { openChapter(call, 1, "openSePageNeedNew"); } },
        { BusinessType::openChapterThree, [](Call& call) { openChapter(call, 2, "openChaptThree"); } },
    },
    { { "tocb.php", &showActivity } },
};

}

}

#include "server/Page.h"
#include "server/Replies.h"
#include "server/Updates.h"

#include "app/BusinessType.h"
#include "services/Utilities.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr const char* missions[] { "收取一座城池的税收", "派一名武将去城中任职", "占领一座新的城池", "领取一次美酒" };

/** A new player's first open mission; empty when he has done them all. */
std::string missionOf(const Value& player)
{
    const auto done = player["4"]["mission"]["newPlayerMission"];
    for (std::size_t number = 0; number < std::size(missions); ++number)
        if (!done[number].toInt())
            return std::string("aimsg|主公当前的任务：") + missions[number] + "。|任务";
    return "";
}

Value giveTip(World& world, const Question& question)
{
    constexpr const char* tips[] { "城池越多，税收越多。先取附近的小城，再图大业。",
        "武将闲着也要吃粮，不如派他们去城中做事。", "出征之前，先看看敌城守将的五行，相克者胜。" };
    const auto player = world.player(question.uid);
    if (const auto mission = missionOf(player); !mission.empty())
        return record({ { "act", list({ mission }) } });
    const int asked = player["0"]["analytics"]["getAdviserTimes"].toInt();
    Updates updates(player);
    updates.set("0", "analytics.getAdviserTimes", asked + 1);
    return record(
        { { "update", updates.list }, { "act", list({ std::string("aimsg|") + tips[asked % std::size(tips)] }) } });
}

Value giveGift(World& world, const Question& question)
{
    constexpr int money = 200;
    const auto player = world.player(question.uid);
    const auto analytics = player["0"]["analytics"];
    const auto now = game::BaseFun::GetDatebyFormat(World::time(), "y-m-d h:i:s", true);
    const bool isFirstToday = analytics["getGiftTime"].toText().substr(0, 10) != now.substr(0, 10);
    Updates updates(player);
    updates.set("0", "analytics.getGiftTimes", isFirstToday ? 1 : analytics["getGiftTimes"].toInt() + 1);
    updates.set("0", "analytics.getGiftTime", now);
    updates.set("0", "gameMoney", player["0"]["gameMoney"].toInt() + money);
    return record({ { "update", updates.list }, { "act", list({ "msgline|痛饮美酒，得铜钱200|3" }) } });
}

Value openChapter(World& world, const Question& question, int chapter, const char* costs)
{
    const auto player = world.player(question.uid)["0"];
    const auto cost = world.tables["pubinfo"][costs];
    Updates updates(world.player(question.uid));
    int place = 0;
    for (const auto* purse : { "userMoney", "gameMoney", "foods" }) {
        const int left = player[purse].toInt() - std::abs(cost[place++].toInt());
        if (left < 0)
            return record({ { "msg", "err" }, { "act", list({ "msg|主公的财力还不够，请先积攒一些" }) } });
        if (left != player[purse].toInt())
            updates.set("0", purse, left);
    }
    updates.set("0", "isTwo", chapter);
    return record({ { "update", updates.list } });
}

Value openChapterTwo(World& world, const Question& question)
{
    return openChapter(world, question, 1, "openSePageNeedNew");
}
Value openChapterThree(World& world, const Question& question)
{
    return openChapter(world, question, 2, "openChaptThree");
}

Value sayNothing(World&, const Question&) { return record(); }

Value giveListGift(World&, const Question&)
{
    return record({ { "act", list({ "msg|今日的礼包已经送到主公府上" }) } });
}

std::string showActivity(World&, const Value&) { return page("桃园佳节", { "今日攻下一座城池，可得双倍铜钱。" }); }

const Replies mainuimsg {
    {
        { BusinessType::Get_AI_Tip, &giveTip },
        { BusinessType::GetGift, &giveGift },
        { BusinessType::GetUserListGift, &giveListGift },
        { BusinessType::HandleVip, &sayNothing },
        { BusinessType::openChapterTwo, &openChapterTwo },
        { BusinessType::openChapterThree, &openChapterThree },
    },
    { { "tocb.php", &showActivity } },
};

}

}

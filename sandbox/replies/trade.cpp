#include "server/Replies.h"

namespace sandbox {

namespace {

constexpr int realMoney = 2; // a prop's `canUseWhatMoney`
constexpr int ingotsOfYuan = 10;
constexpr int mostAtOnce = 999;

/** No money changes hands here: a trade counts as paid at once. Gives its id, or nothing for a refusal. */
std::string trade(World& world, const Value& fields)
{
    const auto product = world.tables["propsConProp"][keyOf("prop", fields["propsid"])];
    const int count = fields["num"].toInt();
    if (product["canUseWhatMoney"] != realMoney || count < 1 || count > mostAtOnce
        || !world.knows(fields["uid"].toText()))
        return "";
    auto& lord = world.knownLord(fields["uid"]);
    const int yuan = product["price"].toInt() * count;
    lord.give({ .ingots = yuan * ingotsOfYuan });
    lord.append("8.pays", record({ { "rmb", yuan }, { "addMoney", yuan * ingotsOfYuan } }));
    return lord.uid + '-' + std::to_string(lord["8.pays"].size());
}

const Replies trades { {}, { { "zopay/trade.php", &trade } } };

}

}

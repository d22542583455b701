// Actions that appoint and dismiss lieutenants (fujiang), deputies (pianjiang), wives and concubines.

#include "DetailFlow.h"

#include "app/BusinessType.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/genRules.h"
#include "module/shell/lookUps.h"

namespace game {

namespace {

// The order must match both `setFujiangMoney` in "pubinfo" and `removeWifeCost` in the message.
// Each entry is also the text key of its unit.
constexpr const char* unitsOfCosts[] { "gameMoney", "foods", "userMoney" }; // by index in a list of costs

// Offers generals in service, without those in jail and without the one whose `id` the start
// message carries. DetailFlow::pick then adds the limits on city, idleness and number, and
// overwrites those fields if they are set here.
void pickFollower(DetailFlow& flow, const std::string& tip, const char* noneKey, bool isWoman = false)
{
    GenListStyle filters;
    filters.switch_showMaster = list({ GenListStyle::servingGenerals });
    filters.switch_hideMyGenInJail = true;
    filters.switch_hideGensById = list({ flow.start["id"] });
    filters.switch_hideBoy = isWoman;
    filters.control_selectGensTip = tip;
    filters.control_noSelectGensTip = LanguageInfo::text(noneKey);
    flow.pick(filters);
}

/** Shows a message if the general's rank is too low. */
bool hasRankForFollowers(const DetailFlow& flow)
{
    if (flow.start["post"].toInt() >= lowestRankWithFollowers)
        return true;
    flow.command.AddMsg(LanguageInfo::text("genList_tip_lieutenant_notPost_desc"));
    return false;
}

// The privilege is an amount taken off the price. With a `downassMoney` of 50 and a privilege of
// 20, the text names 30 and says that 20 is saved; with 50 it is the text for a free dismissal;
// with 0 it is the one for players without the privilege.
std::string lieutenantsDismissal()
{
    const auto saved = ownPrivilege("privilege12");
    const auto cost = Cost::amount(pubinfo()["downassMoney"].toInt() - saved.toInt());
    const auto vip
        = LanguageInfo::text("genDetailRemoveLigen_costVipTip", { { "@level", std::to_string(ownVipLevel()) } });
    if (cost == "0")
        return vip + LanguageInfo::text("genDetailRemoveLigen_costVipFreeTip");
    auto saving = pubinfo()["privilegeObj"]["privilege12"]["info"].toText();
    // The 5 is the length of "[num]". The test is needed because a replace at npos throws.
    if (const auto place = saving.find("[num]"); place != saving.npos)
        saving.replace(place, 5, saved.toText());
    return LanguageInfo::text("genDetailRemoveLigen_cost", { { "@cost@", cost } })
        + (saved.toInt() > 0 ? vip + saving : LanguageInfo::text("genDetailRemoveLigen_costNoVipTip"))
        + LanguageInfo::text("genDetailRemoveLigen_costLess");
}

// Price and privilege are read again when the answer comes, so the request goes out only if the
// text agreed to is still the current one.
void dismissLieutenant(DetailFlow& flow)
{
    if (flow.isAgreedTo(lieutenantsDismissal(), { .title = LanguageInfo::text("genDetailRemoveLigen_title") }))
        flow.proxy.RemoveLigen(flow.gid(), flow.start["index"].toInt(), BusinessType::RemoveLigen);
}

// The cost comes from the start message, which stays the same throughout the action. The text
// can't change between question and answer, so counting steps is enough here, unlike in
// dismissLieutenant.
void dismissDeputy(DetailFlow& flow)
{
    if (flow.step > 0)
        return flow.proxy.RemoveLigen(flow.gid(), flow.start["index"].toInt(), BusinessType::removePj);
    const auto cost = Cost::amount(flow.start["cost"].toInt());
    flow.confirm(cost == "0"
            ? LanguageInfo::text("genDetailRemoveLigen_costVipTip", { { "@level", flow.start["vipLevel"].toText() } })
                + LanguageInfo::text("genDetailRemovePj_costVipFreeTip")
            : LanguageInfo::text("genDetailRemovePj_cost", { { "@cost@", cost } }),
        { .title = LanguageInfo::text("genDetailRemovePj_title") });
}

// The costs stand in the tip of the list, so the pick itself is the consent and the request
// follows without a further question.
void appointLieutenant(DetailFlow& flow)
{
    if (!hasRankForFollowers(flow))
        return;
    if (flow.step > 0)
        return flow.proxy.SetLigen(BusinessType::Gen_Lieutenant, flow.gid(), flow.picked());
    std::string costs;
    const auto amounts = pubinfo()["setFujiangMoney"];
    // Stops at the shorter of the two lists, so an amount without a known unit is left out.
    // Amounts of 1000 and 500 give two parts with one comma between them; a zero amount is listed
    // too.
    for (std::size_t place = 0; place < std::min(amounts.size(), std::size(unitsOfCosts)); ++place)
        costs += (place ? "，" : "") + Cost::amount(amounts[place].toInt()) + LanguageInfo::text(unitsOfCosts[place]);
    pickFollower(flow, LanguageInfo::text("gendetails_setFujiangCost", { { "@cost", costs } }),
        "genList_tip_noGenMatchDisplay_lieutenant_desc");
}

// Takes three runs: the list, the question with the price, then the request. The rank and level
// are tested in each run, before the step is looked at.
void appointDeputy(DetailFlow& flow)
{
    if (!hasRankForFollowers(flow))
        return;
    // `pianjiangMinLevel` is indexed by the number of deputies he already has. With one deputy,
    // entry 1 holds the level needed for the second, and the refusal names number 2.
    const int held = flow.start["pianjiangNum"].toInt(), least = flow.start["pianjiangMinLevel"][held].toInt();
    if (flow.start["genlevel"].toInt() < least)
        flow.command.AddMsg(LanguageInfo::text("gendetails_pianjiangMinLevelTip",
            { { "@level", std::to_string(least) }, { "@num", Value(held + 1.0).toText() } }));
    else if (flow.step == 0)
        pickFollower(flow, LanguageInfo::text("gendetails_pjSelectTip"), "gendetails_pjNoSelectTip");
    else if (flow.step == 1)
        flow.confirm(LanguageInfo::text("gendetails_setPianTip",
                         { { "@money", pubinfo()["pianjiangNeedgameMoney"].toText() },
                             { "@food", pubinfo()["pianjiangNeedFood"].toText() } }),
            { .title = LanguageInfo::text("gendetails_pianjiang") });
    else
        flow.proxy.SetLigen(BusinessType::Gendetails_getPianjiang, flow.gid(), flow.picked());
}

// What differs between taking a wife and taking a concubine. The strings are parts of keys: "quqi"
// leads to the texts "gendetails_quqi" and "gendetails_quqiTip" and to the picture "quqi.jpg", so
// renaming one means renaming these too.
struct Wedding {
    std::string name; // the picture's name; also part of the title's and question's keys
    std::string minLevel; // the message's field; also part of the refusal's key
    std::string needs; // prefix of its costs in "pubinfo"
    int request;
};

// The privilege is a fraction that lowers copper and food but not the `userMoney` part. At 0.2 the
// factor is 0.8: 1000 copper becomes 800, and the discount text shows the old amounts and the
// figure 8, the tenths still to be paid. At a factor of 1 or more that text is left out.
std::string weddingsPrice(const Wedding& wedding)
{
    const auto settings = pubinfo();
    const double factor = 1 - ownPrivilege("privilege34").toNumber();
    const int copper = settings[wedding.needs + "gameMoney"].toInt(), food = settings[wedding.needs + "Food"].toInt();
    const auto discount = factor >= 1
        ? ""
        : LanguageInfo::text("gendetails_discountTip",
            { { "@oldMomey", std::to_string(copper) }, { "@oldFood", std::to_string(food) },
                { "@discount", genRules::tidyNumber(factor * 10) } });
    return LanguageInfo::text("gendetails_" + wedding.name + "Tip",
        { { "@cost", Cost::amount(settings[wedding.needs + "userMoney"]) },
            { "@uint", LanguageInfo::text("userMoney") }, { "@money", genRules::tidyNumber(copper * factor) },
            { "@food", genRules::tidyNumber(food * factor) }, { "@disTip", discount } });
}

// Closing the picture counts as an answer, so the list opens at step 1 and the price is first
// asked at step 2. From then on isAgreedTo decides instead of the step: if the price changes
// before the player agrees, the question comes again, and the pick is still found among the
// earlier messages.
void wed(DetailFlow& flow, const Wedding& wedding)
{
    const auto title = LanguageInfo::text("gendetails_" + wedding.name);
    const auto least = flow.start[wedding.minLevel];
    if (flow.start["genlevel"].toInt() < least.toInt())
        flow.command.AddMsg(
            LanguageInfo::text("gendetails_" + wedding.minLevel + "Tip", { { "@level", least.toText() } }));
    else if (flow.step == 0)
        flow.showPicture(title, "res/showpic/" + wedding.name + ".jpg");
    else if (flow.step == 1)
        pickFollower(flow, LanguageInfo::text("gendetails_wifeSelectTip"), "gendetails_wifeNoSelectTip", true);
    else if (flow.isAgreedTo(weddingsPrice(wedding), { .title = title }))
        flow.proxy.SetLigen(wedding.request, flow.gid(), flow.picked());
}

void takeWife(DetailFlow& flow)
{
    wed(flow, { "quqi", "wifeMinLevel", "wifeNeed", BusinessType::Gendetails_getMarried });
}

void takeConcubine(DetailFlow& flow)
{
    wed(flow, { "naqie", "smallwifeMinLevel", "smallWifeNeed", BusinessType::Gendetails_getSmallwife });
}

// Type 0 selects the texts for a wife, any other type those for a concubine. The title's key is
// the question's key with "Title" added, so both texts must exist for each type.
void sendWifeAway(DetailFlow& flow)
{
    const int wifeType = flow.start["wifeType"].toInt();
    if (flow.step > 0)
        return flow.proxy.RemoveWifes(flow.gid(), wifeType);
    std::string costs;
    // Zero amounts are skipped, and so the separator depends on whether `costs` is empty and not
    // on the place. Costs of 0, 500 and 10 give the food and `userMoney` parts with one separator.
    for (std::size_t place = 0; place < std::size(unitsOfCosts); ++place)
        if (const auto amount = flow.start["removeWifeCost"][place]; amount.toNumber() != 0)
            costs += (costs.empty() ? "" : "、") + amount.toText() + LanguageInfo::text(unitsOfCosts[place]);
    const std::string key = wifeType == 0 ? "gendetails_removeWifeSure" : "gendetails_removeSWifeSure";
    flow.confirm(LanguageInfo::text(key, { { "@cost", costs } }), { .title = LanguageInfo::text(key + "Title") });
}

}

std::span<const DetailAction> peopleActions()
{
    // The rows marked true are those that reach pickFollower, which hides the screen. Without the
    // mark, the screen would stay hidden while a later question or the request is dealt with.
    static constexpr DetailAction actions[] {
        { ETGenDetails::removeligensure, &dismissLieutenant },
        { ETGenDetails::removePianjiang, &dismissDeputy },
        { ETGenDetails::setFujiang, &appointLieutenant, true },
        { ETGenDetails::setPianjiang, &appointDeputy, true },
        { ETGenDetails::quqi, &takeWife, true },
        { ETGenDetails::naqie, &takeConcubine, true },
        { ETGenDetails::removeWifes, &sendWifeAway },
    };
    return actions;
}

}

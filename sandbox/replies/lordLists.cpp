/*
 * Answers requests about other lords: ranked lists, stored relation lists, and the acts of
 * following, cursing and grudging. The ranked lists all go through `answerWithLords`, and both
 * they and the relations are built from `lordsRecord`. A relation is a snapshot kept under "5.",
 * its area and "u" plus the uid, so it shows old numbers until `relate` writes it again. The
 * intelligence list is different, because `listSpiedLords` derives it from the unexpired reports,
 * both as time passes and when a city has been spied on.
 */
#include "app/BusinessType.h"
#include "runtime/data/Json.h"
#include "server/Guilds.h"
#include "services/Split.h"
#include "words/earnedItems.h"

namespace sandbox {

namespace {

// Computes the power and the counts from the lord's tree at the time of the call. The result is a
// separate record, so later changes to the lord don't reach copies that were stored earlier.
Value lordsRecord(const Lord& lord)
{
    const auto keepsPet = [](const Field& general) { return general.value["wochong"]["liNum"].toInt() > 0; };
    const auto shown = record({ { "uid", lord.uid }, { "nationalPower", nationalPower(lord.tree) },
        { "isTwo", lord.chapter() }, { "collectsNum", game::earnedItems(lord["4.collects"]).size() },
        { "honorsNum", game::earnedItems(lord["4.honors"]).size() },
        { "groupID", lord["0.group.groupID"].otherwise("") }, { "groupName", lord["0.group.groupName"].otherwise("") },
        { "wochongNum", std::ranges::count_if(lord.ownGenerals(), keepsPet) } });
    // These go out under the names they have in section "4", so a new field of that section only
    // needs its name here.
    for (const auto* field : { "nickName", "headPic", "userSex", "genTotalLv", "genTotalNum", "getCityNum" })
        shown.set(field, lord.tree["4"][field]);
    return shown;
}

/** The strongest first. The list is sent as JSON text. */
void answerWithLords(Call& call, const std::function<bool(const Lord&)>& isListed, int most = 100)
{
    // Only the pointers are sorted. Stable sorting keeps lords of equal power in the world's
    // order, so their ranks don't depend on the sort's inner workings.
    auto lords = call.world.lords();
    std::ranges::stable_sort(lords, std::greater(), [](const Lord* lord) { return nationalPower(lord->tree); });
    const auto records = list();
    for (const auto* lord : lords) {
        // The limit counts the records already made, not the lords looked at, so lords that aren't
        // listed take no places. The cast keeps the comparison signed: a limit of zero or less
        // gives an empty list.
        if (!isListed(*lord) || int(records.size()) >= most)
            continue;
        const auto shown = lordsRecord(*lord);
        // Set before the push, so the strongest listed lord gets index 0, and the indexes have no
        // gaps where lords were left out.
        shown.set("index", records.size());
        records.push(shown);
    }
    call.answer(writeJson(records));
}

/** The sample world has only one area, so the list of aces has the same lords as the others. */
void listLords(Call& call)
{
    call.reply.set("returnType", call.info["type"].toText());
    answerWithLords(
        call, [](const Lord&) { return true; }, call.info["num"].toInt());
}

void listGuildEnemies(Call& call)
{
    // Checked first, because without a guild of one's own the comparison below would count the
    // members of every guild as enemies.
    const auto guild = call.lord["0.group.groupID"];
    require(guild, "主公还没有加入帮派");
    answerWithLords(
        call, [&](const Lord& lord) { return lord["0.group.groupID"] && lord["0.group.groupID"] != guild; });
}

void listDeadlyArea(Call& call)
{
    call.reply.set("returnType", "diearea");
    answerWithLords(call, [](const Lord& lord) { return lord["0.analytics.isdiearea"] == 1; });
}

void changeDeadlyArea(Call& call)
{
    // A type of 0 enters and any other number leaves. The request must change the state: type 0
    // with the flag at 1 compares true with true and is refused, while type 1 with the flag at 1
    // passes and goes on to pay.
    const bool enters = call.info["dtype"].toInt() == 0;
    require(enters != (call.lord["0.analytics.isdiearea"] == 1), enters ? "主公已在生死场中" : "主公不在生死场中");
    // Only leaving has a price. Entering is free.
    if (!enters)
        call.lord.pay(Goods::ofCost(call.world.pubinfo()["outDieAreaMonney"].toInt()));
    call.lord.set("0.analytics.isdiearea", int(enters));
}

/** Stores the other lord's current record in one of the lord's relation lists. */
void relate(Lord& lord, const std::string& area, const Lord& other)
{
    // The "u" before the uid is part of the stored key, and readers of these lists have to strip
    // it again.
    const auto path = "5." + area + ".u" + other.uid;
    const auto shown = lordsRecord(other);
    // Reads the old entry before the next line replaces it. Relating the same lord again thus
    // renews the numbers but keeps the date of the first time.
    shown.set("addTime", lord[path]["addTime"].otherwise(dateOf(now())));
    lord.set(path, shown);
}

/** The sample world only names the lords in these lists. */
void describeRelations(Lord& lord)
{
    // Runs when a lord begins. Only the keys of the stored entries matter here, since each entry
    // is replaced by a full record of the lord that its key names.
    for (const auto* area : { "attention", "enemy", "fans" })
        for (const auto& [key, related] : lord["5"][area].fields())
            relate(lord, area, lord.world.knownLord(numberOf(key)));
}

/** Lists the lords on whose cities this lord has intelligence. */
void listSpiedLords(Lord& lord)
{
    // Several reports can concern cities of one lord, so a set keeps each uid once. The uid is the
    // part of a report's key before the first underscore: "12_5" counts for lord "12", unless the
    // report has expired.
    std::set<std::string> spiedOn;
    for (const auto& [key, report] : lord["1.intelligence"].fields())
        if (const auto uid = game::BaseFun::split(key.toText(), '_').front();
            !uid.empty() && !hasCome(report["expTime"]))
            spiedOn.insert(uid);
    // Drops the lords without a valid report. With reports on "12" alone, a stored "u7" is
    // compared as "7" and removed, and "u12" stays.
    for (const auto& [key, other] : lord["5.intelligence"].fields())
        if (!spiedOn.contains(key.toText().substr(1)))
            lord.remove("5.intelligence." + key.toText());
    // Adds only the missing lords. Those already listed keep their old snapshot, which
    // `refreshRelations` can renew.
    for (const auto& uid : spiedOn)
        if (!lord["5.intelligence.u" + uid])
            relate(lord, "intelligence", lord.world.knownLord(uid));
}

void listNewlySpiedLord(Lord& lord, Event event)
{
    if (event == Event::citySpiedOn)
        listSpiedLords(lord);
}

void refreshRelations(Call& call)
{
    const auto area = call.info["areaStr"].toText();
    // The area comes from the request and becomes part of a path, so it must be one of these four
    // names before it is used.
    require(holds(list({ "attention", "enemy", "fans", "intelligence" }), area), "没有这份名单");
    for (const auto& [key, related] : call.lord["5." + area].fields())
        relate(call.lord, area, call.world.knownLord(numberOf(key)));
    // There is no dot before "times": the moment is stored beside the list, as in "5.enemytimes",
    // and so is never taken for a related lord.
    call.lord.set("5." + area + "times", dateOf(now()));
    call.reply.set("returnArea", area);
    call.answer(call.lord["5." + area]);
}

// Finds the target for the acts against another lord. Comparing addresses is enough to refuse
// oneself, as both references lead to lords of the same world.
Lord& otherLord(Call& call)
{
    auto& other = call.world.knownLord(call.info["uid"]);
    require(&other != &call.lord, "这就是主公您自己");
    return other;
}

// A follow is stored twice, as "attention" with the follower and as "fans" with the other lord.
// Both sides must change together, or the two lists disagree.
void followLord(Call& call)
{
    auto& other = otherLord(call);
    if (call.info["act"].toInt() == 1) {
        call.lord.remove("5.attention.u" + other.uid);
        other.remove("5.fans.u" + call.lord.uid);
        return call.say("已取消关注" + other.nameInText());
    }
    relate(call.lord, "attention", other);
    relate(other, "fans", call.lord);
    call.say("已关注" + other.nameInText());
}

// The first seven characters of a date text cover its year and month. The count therefore falls to
// zero when a new month begins and isn't a sliding period of thirty days.
int countOfThisMonth(const Value& moments)
{
    const auto month = dateOf(now()).substr(0, 7);
    return static_cast<int>(std::ranges::count_if(
        moments.items(), [&](const Value& moment) { return dateOf(secondsOf(moment)).starts_with(month); }));
}

// Spends one use of the curser's own monthly allowance. With an allowance of 2, the uses pass at
// counts 0 and 1 and are refused at 2. Older moments stay in the list but no longer count.
void useForcedCurse(Lord& lord)
{
    constexpr int allowance = 40; // the privilege's number
    require(countOfThisMonth(lord["server.forcedCurses"]) < lord.privilege(allowance), "主公本月不能再强行诅咒了");
    lord.append("server.forcedCurses", now());
}

void curseLord(Call& call)
{
    auto& other = otherLord(call);
    const auto pubinfo = call.world.pubinfo(), curses = other["0.analytics.hasCursed"];
    require(hasCome(curses["endTime"]), "这位主公正在被诅咒之中");
    // Counts the curses that the target suffered this month, whoever cast them. With a normal
    // limit of 3 and a forced limit of 2, the first three curses need no force. The fourth and
    // fifth have `beyond` at 0 and 1 and need it, and the sixth is refused.
    if (const int beyond = countOfThisMonth(curses["beginTimeArr"]) - pubinfo["canbeCursetimesPerM"].toInt();
        beyond >= 0) {
        require(call.info["force"].toInt() && beyond < pubinfo["canbeForceCursetimesPerM"].toInt(),
            "这位主公本月被诅咒的次数已满");
        useForcedCurse(call.lord);
    }
    call.lord.pay(Goods::ofCost(pubinfo["curseOtherCost"].toInt()));
    other.set("0.analytics.hasCursed.endTime", now() + pubinfo["curseEffectTime"].toInt());
    other.append("0.analytics.hasCursed.beginTimeArr", now());
    // The target's list names the curser, not the other way round.
    relate(other, "enemy", call.lord);
    call.say("诅咒已经降临" + other.nameInText());
}

// Works like a curse but without a monthly limit: a new grudge only has to wait until the last one
// has ended.
void grudgeLord(Call& call)
{
    auto& other = otherLord(call);
    require(hasCome(other["0.analytics.beGrudged.endTime"]), "这位主公已经怨念缠身");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["grudgeOtherCost"].toInt()));
    other.set("0.analytics.beGrudged.endTime", now() + call.world.pubinfo()["grudgeEffectTime"].toInt());
    relate(other, "enemy", call.lord);
    call.say("怨念已经缠上" + other.nameInText());
}

const OnLordBegin relations { &describeRelations };
const OnTimePassed intelligenceExpires { &listSpiedLords };
const OnEvent spiesReturn { &listNewlySpiedLord };
const Replies lordLists { {
    { game::BusinessType::GetList, &listLords },
    { game::BusinessType::AddAttention, &followLord },
    { game::BusinessType::RefreshDomainData, &refreshRelations },
    { game::BusinessType::group_HateList, &listGuildEnemies },
    { game::BusinessType::ChangeDeadlyArea, &changeDeadlyArea },
    { game::BusinessType::GetDeadlyAreaList, &listDeadlyArea },
    { game::BusinessType::GrudgeLord, &grudgeLord },
    { game::BusinessType::CurseLord, &curseLord },
} };

}

}

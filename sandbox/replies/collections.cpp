/*
 * Answers requests about collecting generals and sets of generals, claiming honours, the lord's
 * assessment and prayers to the gods. The table at the end leads from the business type to a
 * function that reads the request in call.info, checks it with require(), and then changes the
 * lord or only answers. Collected generals and claimed honours share one form, a list of bit
 * masks, which earn() writes and the lord's card counts. Sets of generals keep a level instead,
 * and prayers keep a daily count and an end date for the blessing.
 */
#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Replies.h"
#include "words/earnedItems.h"

namespace sandbox {

namespace {

/** Sets the item's bit in the list of bit masks at `path`, and answers with that list. */
void earn(Call& call, const std::string& path, int item, const char* earnedAlready)
{
    // The masks are changed in a copy, so the stored list stays as it was when the item turns out
    // to be earned already.
    const auto words = copyOf(call.lord[path].otherwise(list()));
    // % binds tighter than <<. If a word held 30 items, for example, item 65 would fall in word 2
    // at bit 5, with the mask 32.
    const int word = item / game::itemsPerWord, bit = 1 << item % game::itemsPerWord;
    require(!(words[word].toInt() & bit), earnedAlready);
    // The list may be too short for this item, so zeros fill it up until the word exists.
    while (std::ssize(words.items()) <= word)
        words.push(0);
    words.set(word, words[word].toInt() | bit);
    call.lord.set(path, words);
    call.answer(words);
}

// A gid that starts with 'g' names one of the lord's own generals, whose "id" is collected. Any
// other gid is that id itself and must be among those the lord may collect.
void collectGeneral(Call& call)
{
    const auto gid = call.info["gid"];
    const bool isOwn = gid.toText().starts_with('g');
    require(isOwn || holds(call.lord["4.canCollects"], gid), "还不能收集这名武将");
    earn(call, "4.collects", (isOwn ? call.lord.ownGeneral(gid)["id"] : gid).toInt(), "这名武将已经收集");
    call.say("收集成功，获得" + call.lord.give({ .copper = 100 }));
}

// "liNum" is the number of filled slots of a kind, and the ids are read under the keys that
// attach() writes for followers.
bool isFollowedBy(const Value& general, const Value& id)
{
    for (const auto* kind : { "lieutenant", "piangiang", "wife", "smallwife" })
        for (int index = 0; index < general[kind]["liNum"].toInt(); ++index)
            if (general[kind][keyOf("li", index) + "id"] == id)
                return true;
    return false;
}

// Raises a set by one level per request. Each general of the set must be present, either in the
// lord's list or as a follower of someone in it.
void raiseSet(Call& call)
{
    auto& lord = call.lord;
    const auto table = call.world.tables["collect_list"], set = table["data"][call.info["type"]];
    require(set, "没有这个组合");
    const auto path = "4.heroCollect." + call.info["type"].toText();
    const int level = lord[path]["lv"].toInt();
    require(level < set["maxlv"].toInt(), "这个组合已经升至最高等级");
    for (const auto& id : set["gens"].items()) {
        bool isThere = false;
        for (const auto& [gid, general] : lord.ownGenerals()) {
            // A general who is present as a follower counts for the set, but only one in the
            // lord's own list gains life.
            isThere = isThere || general["id"] == id || isFollowedBy(general, id);
            if (general["id"] == id)
                lord.add(generalPath(gid) + ".maxLife", set["uplvLife"][level].toInt());
        }
        require(isThere, "组合中的武将还未集齐");
    }
    // The cost is indexed by the level itself, but the props are not: levels 0 and 1 both use
    // entry 0 of "needNum", and level 2 uses entry 1.
    if (call.info["mode"].toInt() == 1)
        lord.pay(Goods::ofCost(set["dbCostArr1"][level].toInt()));
    else
        for (const auto& index : set["pid"].items())
            lord.takeProps(table["prop"][index], set["needNum"][std::max(level, 1) - 1].toInt());
    lord.set(path, record({ { "isOpen", 1 }, { "lv", level + 1 } }));
    // Only the first opening, from level 0, brings the award.
    if (level > 0)
        return;
    Goods award;
    for (const auto& [index, id] : set["award0"].fields())
        award.props.push_back({ id, set["anum0"][index].toInt() });
    call.say(set["name"].toText() + "开启成功，得到" + lord.give(award));
}

/** The text on a lord's card, as markup. */
std::string describeLord(const Lord& lord)
{
    const auto figure = [&](const char* path) { return Value(lord[path].toNumber()).toText(); };
    // The lists hold bit masks, so their length says nothing about how many items are earned.
    const auto earned = [&](const char* path) { return std::to_string(game::earnedItems(lord[path]).size()); };
    const std::pair<const char*, std::string> sections[] {
        { "疆土", "治下有城池" + figure("4.getCityNum") + "座，声望" + figure("0.renown") + "。" },
        { "兵马", "麾下有武将" + figure("4.genTotalNum") + "名，粮草" + figure("0.foods") + "。" },
        { "府库", "存有铜钱" + figure("0.gameMoney") + "，元宝" + figure("0.userMoney") + "。" },
        { "功业", "已获得" + earned("4.honors") + "项荣誉，收集了" + earned("4.collects") + "位名将。" },
    };
    std::string text;
    for (const auto& [title, line] : sections)
        text += std::string("【") + title + "】<br>　" + line + "<br><br>";
    return text;
}

// "usetype" 0 lists the honours, 2 gives the text of the lord's card, and 1 claims an honour.
void answerHonours(Call& call)
{
    const auto honours = call.world.sample["honours"];
    if (call.info["usetype"].toInt() == 0) {
        const auto all = record({ { "num", honours.size() } });
        for (const auto& [index, honour] : honours.fields())
            all.set(keyOf("h", index), record({ { "name", honour["name"] }, { "detail", honour["detail"] } }));
        return call.answer(all);
    }
    if (call.info["usetype"].toInt() == 2) // for the lord's card
        return call.answer(describeLord(call.lord));
    // The number is both the index in the sample's list and the bit in "4.honors", so reordering
    // that list would change which honours a lord has claimed.
    const int number = numberOf(call.info["honorNum"]);
    const auto honour = honours[number];
    require(call.info["usetype"].toInt() == 1 && honour, "没有这项荣誉");
    require(call.lord[honour["path"].toText()].toNumber() >= honour["least"].toNumber(), "还未达成这项荣誉的条件");
    earn(call, "4.honors", number, "这项荣誉已经领取");
}

/** The monthly assessment: only a text, without a reward. */
void assessLord(Call& call)
{
    const int cities = call.lord["4.getCityNum"].toInt();
    const auto* title = cities >= 14 ? "威震天下" : cities >= 4 ? "渐成气候" : "百废待兴";
    const auto text = "主公现有城池" + std::to_string(cities) + "座，武将" + call.lord["4.genTotalNum"].toText()
        + "员，铜钱" + call.lord["0.gameMoney"].toText() + "。"
        + (cities >= 14 ? "大业将成，望主公戒骄戒躁。" : "还望主公广纳贤才，开疆拓土。");
    call.answer(record({ { "title", title }, { "msg", text } }));
}

void answerPrayer(Call& call)
{
    constexpr int freePrayers = 28; // the privilege's number
    const std::map<int, Goods> gifts { { 0, { .copper = 2000 } }, { 3, { .food = 2000 } },
        { 4, { .props = { { 13, 3 } } } }, { 7, { .ingots = 10 } }, { 8, { .props = { { 11 } } } } };
    auto& lord = call.lord;
    const auto pubinfo = call.world.pubinfo(), gods = call.world.tables["askforGod"];
    // Gives the weekday from 1 to 7. Counted from the Unix epoch, day 0 was a Thursday and yields
    // 4, so Monday is 1 and Sunday 7.
    const bool isCheaper = holds(pubinfo["askforGod_discountDate"], (now() / day + 3) % 7 + 1);
    if (lord.countOfToday("0.myGodData.freeTimes", "0.myGodData.freeTime") < lord.privilege(freePrayers))
        lord.countToday("0.myGodData.freeTimes", "0.myGodData.freeTime");
    else
        lord.pay(Goods::ofCost((isCheaper ? pubinfo["askforGod_discountCost"] : gods["askforgodCost"]).toInt()));

    // The draw is among the gods who are not present yet, so a prayer never brings one twice at
    // the same time.
    std::vector<int> absent;
    for (int god = 0; god < gods["godNum"].toInt(); ++god)
        if (!lord.isBlessedBy(god))
            absent.push_back(god);
    require(!absent.empty(), "诸神都已降临");
    const int god = absent[call.world.random.below(static_cast<int>(absent.size()))];
    lord.set("0.myGodData.godData." + keyOf("god", god), dateOf(now() + 2 * hour));
    // Gods without an entry in the gifts bring only their two hours of blessing.
    if (gifts.contains(god))
        lord.give(gifts.at(god));
    call.answer(keyOf("god", god));
}

const Replies collections { {
    { game::BusinessType::Collect_Gen, &collectGeneral },
    { game::BusinessType::collectCmd, &raiseSet },
    { game::BusinessType::honour, &answerHonours },
    { game::BusinessType::Assess, &assessLord },
    { game::BusinessType::AskForGod, &answerPrayer },
} };

}

}

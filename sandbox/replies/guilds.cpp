/*
 * Runs the guilds: founding and joining them, posts, shared points, welfare, mail and rewards. The
 * guild records in the world's shared data are the authority, and a lord's own membership data is
 * brought in line through updateMembership() after a change. A typical reply gets the record from
 * ownGuild(), which also checks the lord's post, changes it in place, and answers with the new
 * state through answerWith(). The sample guilds must exist before a lord begins, because his
 * membership is found by searching them.
 */
#include "server/Guilds.h"
#include "app/BusinessType.h"
#include "runtime/data/Unicode.h"
#include "server/Sample.h"
#include "services/Split.h"

namespace sandbox {

namespace {

using namespace game::BusinessType;

// The id that makeSampleGuilds() gives to the seventh name in the sample, so the list needs at
// least seven names.
constexpr auto playersGuild = "1_7";
constexpr Seconds absenceOfLeader = 7 * day;

Value rules(const Call& call) { return call.world.tables["group"]; }

/** In the guild's table, unlike the others, a positive cost is in ingots. */
Goods guildCost(const Value& cost) { return Goods::ofCost(-cost.toInt()); }

// Returns the record itself, not a copy: what callers set in it is changed in the world's data
// without being written back.
Value namedGuild(const Call& call, const Value& id)
{
    const auto guild = allGuilds(call.world)[id.toText()];
    require(guild, "这个帮派已经不存在了");
    return guild;
}

// Refuses a lord who is not a member, so callers that ask for a target's post have thereby checked
// his membership too.
int postOf(const Value& guild, const Value& uid)
{
    require(guild["member"][uid], "这位主公不在本帮");
    return guild["member"][uid]["post"].toInt();
}

// Posts are ordered numbers, from member through deputy to leader, so a higher post has the rights
// of the lower ones.
Value ownGuild(const Call& call, int leastPost = GuildPost::member)
{
    require(call.lord["0.group.groupID"], "主公还没有加入帮派");
    const auto guild = namedGuild(call, call.lord["0.group.groupID"]);
    require(postOf(guild, call.lord.uid) >= leastPost, "主公在帮中没有这个权力");
    return guild;
}

std::string typed(const Value& text, std::size_t longest)
{
    // The limit is for letters, not bytes. A Chinese character takes three bytes in UTF-8, so a
    // limit of 7 bytes would leave room for only two.
    require(toLetters(text.toText()).size() <= longest, "字数太多了");
    return text.toText();
}

std::string freeName(const Call& call, const Value& wanted)
{
    const auto name = typed(wanted, 7);
    require(!isBlank(name), "请输入帮派名称");
    // The guild's own present name counts as taken too, so a change to the same name is refused
    // before it is paid.
    for (const auto& guild : allGuilds(call.world).fields())
        require(guild.value["gangName"].toText() != name, "已经有帮派叫这个名字了");
    return name;
}

// Drops the lord's applications in all guilds, so that no other guild can still accept him. He
// starts with a new member record, without the merits of an earlier membership.
void join(Lord& lord, const Value& guild, int post)
{
    for (const auto& other : allGuilds(lord.world).fields())
        other.value["requestlist"].erase(lord.uid);
    guild["member"].set(lord.uid, makeMember(post));
    updateMembership(lord, guild);
}

// Erasing the member also discards his contributions. The empty guild tells updateMembership()
// that he now belongs to none.
void leave(Lord& lord, const Value& guild)
{
    guild["member"].erase(lord.uid);
    updateMembership(lord, {});
}

void setPost(Lord& lord, const Value& guild, int post)
{
    guild["member"][lord.uid].set("post", post);
    updateMembership(lord, guild);
}

// Leaves out members whom the world does not know as lords. As the list is separate from the
// guild's record, callers can remove members while going through it.
std::vector<Lord*> membersOf(const Call& call, const Value& guild)
{
    std::vector<Lord*> members;
    for (const auto& member : guild["member"].fields())
        if (call.world.knows(member.name.toText()))
            members.push_back(&call.world.knownLord(member.name));
    return members;
}

void answerWith(Call& call, const Value& guild, const std::string& logged = "")
{
    // The entry is logged before the answer is built, so that the answer can include it.
    if (!logged.empty())
        addToLog(guild, logged);
    call.answer(guildRecord(call.world, guild));
}

void found(Call& call)
{
    require(!call.lord["0.group.groupID"], "主公已经有帮派了");
    // Either the VIP level or the number of cities is enough.
    require(call.lord.vipLevel() >= rules(call)["bossVip"].toInt()
            || call.lord["4.getCityNum"].toInt() >= rules(call)["needCity"].toInt(),
        "主公还没有达到创建帮派的条件");
    const auto name = freeName(call, call.info["groupname"]);
    // The ingots are in part 0, the copper in part 2 and the food in part 4. "50|0|20000|0|3000"
    // would mean 50 ingots, 20000 copper and 3000 food.
    const auto costs = game::BaseFun::split(rules(call)["createNeedValue"].toText(), '|');
    call.lord.pay(
        { .copper = Value(costs[2]).toInt(), .ingots = Value(costs[0]).toInt(), .food = Value(costs[4]).toInt() });
    // The counter only goes up, so the id of a disbanded guild is not given out again.
    call.world.shared.set("lastGuild", call.world.shared["lastGuild"].toInt() + 1);
    const auto guild = makeGuild("1_" + call.world.shared["lastGuild"].toText(), name);
    allGuilds(call.world).set(guild["id"], guild);
    join(call.lord, guild, GuildPost::leader);
    answerWith(call, guild, call.lord.name() + "创建了帮派");
}

void disband(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::leader);
    // `guild` still holds the record after it has left the world's list, so its members and
    // applicants can be gone through below.
    allGuilds(call.world).erase(guild["id"]);
    for (auto* member : membersOf(call, guild))
        leave(*member, guild);
    // Applicants are refreshed too, since the list they applied to has gone.
    for (const auto& applicant : guild["requestlist"].fields())
        updateMembership(call.world.knownLord(applicant.name), {});
}

void quit(Call& call)
{
    const auto guild = ownGuild(call);
    // Otherwise the guild would be left without a leader, whom usurp() and changeLeader() look up.
    require(leaderOf(guild) != call.lord.uid, "帮主不能退出，请先转让帮派");
    leave(call.lord, guild);
    addToLog(guild, call.lord.name() + "退出了帮派");
}

void describe(Call& call)
{
    call.reply.set("type", call.info["type"]);
    if (call.info["type"] == "id") {
        answerWith(call, namedGuild(call, call.info["id"]));
        return;
    }
    // Any type other than "id" gets a short entry for each guild, with its id as the key.
    const auto entries = record();
    for (const auto& [id, guild] : allGuilds(call.world).fields())
        entries.set(id, guildEntry(call.world, guild));
    call.answer(entries);
}

void expel(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::deputy);
    // The post must be strictly lower: a deputy can expel members but no other deputy, and nobody
    // can expel himself.
    require(postOf(guild, call.info["target"]) < postOf(guild, call.lord.uid), "只能踢出职务更低的帮众");
    auto& target = call.world.knownLord(call.info["target"]);
    leave(target, guild);
    answerWith(call, guild, target.name() + "被踢出了帮派");
}

// A lord without a guild can apply to several. The uid is the key, so a second application to the
// same guild replaces the first.
void apply(Call& call)
{
    const auto guild = namedGuild(call, call.info["groupID"]);
    require(!call.lord["0.group.groupID"], "主公已经有帮派了");
    if (call.info["cancle"].toInt()) {
        guild["requestlist"].erase(call.lord.uid);
    } else {
        guild["requestlist"].set(call.lord.uid, record({ { "time", now() }, { "msg", typed(call.info["msg"], 25) } }));
        call.say("申请已经送到，请等候帮主批准");
    }
    // The lord has no guild at this point, so an empty one is passed; the call is needed because
    // his applications have changed.
    updateMembership(call.lord, {});
}

void review(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::deputy);
    require(guild["requestlist"][call.info["target"]], "这份申请已经撤销了");
    auto& applicant = call.world.knownLord(call.info["target"]);
    // Anything but "accept" is a rejection, which is possible even when the guild is full.
    if (call.info["type"] != "accept") {
        guild["requestlist"].erase(applicant.uid);
        updateMembership(applicant, {});
        return answerWith(call, guild);
    }
    // Counts the members before the newcomer: with a limit of 20, the twentieth can still join and
    // the twenty-first is refused.
    require(static_cast<int>(guild["member"].size()) < memberLimit(guild), "帮派已经满员了");
    join(applicant, guild, GuildPost::member);
    answerWith(call, guild, applicant.name() + "加入了帮派");
}

void setTexts(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::deputy);
    merge(guild,
        record({ { "bulletin", typed(call.info["bulletin"], 135) }, { "desc", typed(call.info["desc"], 135) } }));
    answerWith(call, guild);
}

void changePost(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::leader);
    const bool isUp = call.info["type"].toInt() > 0;
    // Moves go one step between member and deputy. The leader's post matches neither case, so it
    // changes only through changeLeader().
    require(postOf(guild, call.info["target"]) == (isUp ? GuildPost::member : GuildPost::deputy),
        "这位帮众的职务不能这样变动");
    auto& target = call.world.knownLord(call.info["target"]);
    setPost(target, guild, isUp ? GuildPost::deputy : GuildPost::member);
    answerWith(call, guild, target.name() + (isUp ? "升为副帮主" : "降为成员"));
}

// The present leader has to step down first. If the next one were promoted before that, there
// would be two leaders and leaderOf() could return the wrong one. The former leader becomes an
// ordinary member, not a deputy.
void changeLeader(Call& call, const Value& guild, Lord& next)
{
    setPost(call.world.knownLord(leaderOf(guild)), guild, GuildPost::member);
    setPost(next, guild, GuildPost::leader);
    answerWith(call, guild, next.name() + "成为了帮主");
}

void handOver(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::leader);
    require(postOf(guild, call.info["target"]) == GuildPost::deputy, "只能转让给副帮主");
    call.lord.pay(guildCost(rules(call)["transferCost"]));
    changeLeader(call, guild, call.world.knownLord(call.info["target"]));
}

// Any member can take over, without cost, once seven days have passed since the "seenAt" that
// notePresence() last stored for the leader.
void usurp(Call& call)
{
    const auto guild = ownGuild(call);
    require(hasCome(secondsOf(guild["member"][leaderOf(guild)]["seenAt"]) + absenceOfLeader), "帮主近日还在，不能篡位");
    changeLeader(call, guild, call.lord);
}

void notePresence(Call& call)
{
    // The time is rounded down to the full hour, so the record changes at most once an hour
    // although heartbeats come more often. For a lord without a guild the lookup is empty and
    // nothing is stored.
    if (const auto member = guildOf(call.lord)["member"][call.lord.uid])
        member.set("seenAt", now() / hour * hour);
}

/** Lowers a count of today's attempts by `number`. Returns false if fewer have been made. */
bool returnAttempts(Lord& lord, const std::string& count, const std::string& date, int number)
{
    // With a number of 3, a count of 5 becomes 2 and a count of 2 becomes 0. The latter returns
    // false although the count was lowered.
    const int used = lord.countOfToday(count, date);
    if (used > 0)
        lord.set(count, std::max(0, used - number));
    return used >= number;
}

/** Attacks on other lords, which count for the lord and for each general. */
bool returnRaids(Lord& lord, int number)
{
    // The generals' results are ignored: only the lord's own count decides whether the return had
    // its full effect.
    for (const auto& [key, general] : lord.ownGenerals()) {
        const auto count = generalPath(key) + ".attotherNew";
        returnAttempts(lord, count, count + "time", number);
    }
    return returnAttempts(lord, "0.attackOtherPlayerTimes", "0.attackOtherPlayerTime", number);
}

bool returnBossAttempts(Lord& lord, int number)
{
    constexpr int bossType = 2;
    bool hasEffect = false;
    for (const auto& activity : lord.world.tables["actWarCon"]["con"].items())
        if (activity["type"] == bossType && activity["cycleNum"].toInt() > 0) {
            const auto attempts = "8.actWarRecord.s" + activity["id"].toText();
            // |= still makes the call when an earlier activity has had an effect, so the attempts
            // of each matching activity are lowered.
            hasEffect |= returnAttempts(lord, attempts + ".cycleNum", attempts + ".lastS", number);
        }
    return hasEffect;
}

void spendPoints(Call& call)
{
    // Both lists follow the order of the request's "type", which starts at 1. Type 4 becomes kind
    // 3, "expDouble".
    constexpr const char *tables[] { "levelUp", "yuwai", "wuhu", "expDouble" },
        *names[] { "帮派等级", "域外出战", "首领挑战", "双倍经验" };
    const auto guild = ownGuild(call, GuildPost::deputy);
    const int kind = std::clamp(call.info["type"].toInt() - 1, 0, 3), level = guild["level"].toInt();
    // The next guild level is found by the present level, the other offers by the player's choice.
    const auto entry = rules(call)[tables[kind]][kind == 0 ? level : call.info["select"].toInt()];
    require(entry && entry["level"].toInt() <= level, "帮派现在不能兑换这一项");
    require(guild["integrated"].toInt() >= entry["intergrated"].toInt(), "帮派积分不够");
    guild.set("integrated", guild["integrated"].toInt() - entry["intergrated"].toInt());
    const int number = entry["upNum"].toInt();
    if (kind == 0) {
        guild.set("level", level + 1);
    } else if (kind == 3) { // stores the end time
        // A period that is still running is extended, an expired one starts from now. With 2 days
        // left, a purchase of 3 days ends in 5 days.
        guild.set(tables[kind], std::max(now(), secondsOf(guild[tables[kind]])) + number * day);
    } else {
        bool hasEffect = false;
        // Each known member gets his attempts back. As with the boss attempts, |= keeps one
        // success from cutting the others short.
        for (auto* member : membersOf(call, guild))
            hasEffect |= (kind == 1 ? returnRaids : returnBossAttempts)(*member, number);
        require(hasEffect, "帮众今日还没有用掉这么多次，不必补回");
    }
    call.say("兑换成功");
    answerWith(call, guild, call.lord.name() + "用积分兑换了" + names[kind]);
}

void offerIncense(Call& call)
{
    constexpr std::pair<int, int> kinds[] { { 2000, 10 }, { -20, 50 }, { -100, 300 } }; // cost and merit
    const auto guild = ownGuild(call), member = guild["member"][call.lord.uid];
    // A negative cost is in ingots, so type 1 costs 20 ingots and brings a merit of 50. Types out
    // of range are moved to the nearest kind.
    const auto [cost, merit] = kinds[std::clamp(call.info["type"].toInt(), 0, 2)];
    require(!isToday(member["offeredAt"]), "主公今天已经上过香了");
    call.lord.pay(Goods::ofCost(cost));
    // `member` is part of the guild's record, so merging changes the guild directly. "contri"
    // keeps only the latest merit, while "totalcontri" adds them up.
    merge(member,
        record({ { "offeredAt", now() }, { "contri", merit }, { "totalcontri", member["totalcontri"].toInt() + merit },
            { "huoyue", member["huoyue"].toInt() + 1 } }));
    guild.set("integrated", guild["integrated"].toInt() + merit);
    call.say("上香完毕，贡献和帮派积分各增加" + std::to_string(merit));
    answerWith(call, guild, call.lord.name() + "上了一炷香");
}

void handOutWelfare(Call& call)
{
    constexpr int amounts[] { 9, 99, 999 };
    const auto guild = ownGuild(call, GuildPost::deputy);
    const int amount = amounts[std::clamp(call.info["type"].toInt(), 0, 2)];
    bool isGiven = false;
    for (auto* member : membersOf(call, guild))
        if (postOf(guild, member->uid) < postOf(guild, call.lord.uid)) {
            // The giver pays the amount and the tax for each recipient: four recipients of 99 cost
            // 396 ingots and four times the tax.
            call.lord.pay({ .ingots = amount });
            call.lord.pay(guildCost(rules(call)["taxEveryMemberCost"]));
            member->give({ .ingots = amount });
            isGiven = true;
        }
    require(isGiven, "帮中还没有可以领福利的帮众");
    addToLog(guild, call.lord.name() + "给每位帮众发了" + std::to_string(amount) + "元宝");
    call.reply.set("log", guild["log"]);
    call.say("福利已经发放");
}

void renameGuild(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::deputy);
    const auto name = freeName(call, call.info["groupName"]);
    call.lord.pay(guildCost(rules(call)["modifyNameCost"]));
    guild.set("gangName", name);
    // Members are refreshed because the name in the guild's record has changed.
    for (auto* member : membersOf(call, guild))
        updateMembership(*member, guild);
    answerWith(call, guild, "帮派改名为" + name);
}

/** The best guild by contribution, and by activity. */
void rank(Call& call)
{
    call.answer(
        record({ { "gongxian", bestGuild(call.world, "gongxian") }, { "huoyue", bestGuild(call.world, "huoyue") } }));
}

void writeToAll(Call& call)
{
    const auto guild = ownGuild(call, GuildPost::deputy);
    // Both texts are checked before the cost is paid. The title may be blank, but the text may
    // not.
    const Mail mail { typed(call.info["title"], 10), typed(call.info["text"], 200), call.lord.uid };
    require(!isBlank(mail.text), "请写下邮件的内容");
    call.lord.pay(guildCost(rules(call)["mailCost"]));
    for (auto* member : membersOf(call, guild))
        member->receive(mail);
    call.say("邮件已经发给全体帮众");
}

void collectReward(Call& call)
{
    constexpr int guildBossType = 5;
    // Called for its checks alone: a lord without a guild is refused here.
    ownGuild(call);
    const auto isThatBoss
        = [&](const Value& one) { return one["id"] == call.info["actid"] && one["type"] == guildBossType; };
    require(std::ranges::any_of(call.world.tables["actWarCon"]["con"].items(), isThatBoss), "没有这个帮派活动");
    const auto fought = call.lord["8.actWarRecord"]["s" + call.info["actid"].toText()];
    // The lord must have taken part himself, and the mark set below keeps him from collecting
    // twice for the same record.
    require(fought["cycleNum"].toInt() > 0 && !fought["isGetGift"].toInt(), "没有可以领取的奖励");
    call.lord.set("8.actWarRecord.s" + call.info["actid"].toText() + ".isGetGift", 1);
    call.say("得到" + call.lord.give({ .copper = 20000, .ingots = 10 }));
}

/** Wraps a guild reply: echoes the request's "name", and sets "errorCode" to 0, or to 1 for a refusal. */
template <Reply reply> void echoed(Call& call)
{
    call.reply.set("name", call.info["name"]);
    // The 1 is set in advance: a refusal leaves `reply` early, so the last line is not reached and
    // the 1 stays.
    call.reply.set("errorCode", 1);
    reply(call);
    call.reply.set("errorCode", 0);
}

/** The first player leads sixteen of the sample lords, three more have applied, and sixteen lead guilds of their own.
 */
void makeSampleGuilds(World& world)
{
    const auto guilds = record();
    // The number of the next sample lord, counted up with each one used, so that none gets two
    // roles.
    int lord = firstSampleLord;
    const auto enrol = [&](const Value& guild, const std::string& uid, int post) {
        const auto member = makeMember(post);
        // Varied but repeatable figures, from 0 to 22 and from 0 to 890 in tens. At 100 they would
        // be 10 and 100.
        merge(member, record({ { "huoyue", lord * 7 % 23 }, { "totalcontri", lord * 37 % 90 * 10 } }));
        guild["member"].set(uid, member);
    };
    for (const auto& name : world.sample["guildNames"].items()) {
        const auto guild = makeGuild("1_" + std::to_string(guilds.size() + 1), name.toText());
        merge(guild,
            record({ { "level", 2 }, { "integrated", 1800 }, { "bulletin", "每日记得上香，活动莫要缺席。" },
                { "desc", name.toText() + "广纳天下英雄，同心协力，共图大业。" } }));
        addToLog(guild, "帮派成立了");
        guilds.set(guild["id"], guild);
        // The player leads his own guild, which uses up no sample lord.
        enrol(guild, guild["id"] == playersGuild ? World::playerUid : std::to_string(lord++), GuildPost::leader);
    }
    for (int member = 0; member < 5; ++member)
        enrol(guilds["1_1"], std::to_string(lord++), GuildPost::member);
    for (const auto* message : { "久仰大名，愿效犬马之劳！", "", "每日在线，请批准。" })
        guilds[playersGuild]["requestlist"].set(
            std::to_string(lord++), record({ { "time", now() - 2 * hour }, { "msg", message } }));
    // The first two become deputies, the other fourteen members.
    for (int member = 0; member < 16; ++member)
        enrol(guilds[playersGuild], std::to_string(lord++), member < 2 ? GuildPost::deputy : GuildPost::member);
    world.shared.set("guilds", guilds);
    // Ids were given from 1 upwards, so found() continues after the last one: after 17 names, the
    // next guild is "1_18".
    world.shared.set("lastGuild", guilds.size());
}

void findOwnGuild(Lord& lord)
{
    // The fields are kept in a variable so that the search result and end() belong to the same
    // container.
    const auto guilds = allGuilds(lord.world).fields();
    const auto own
        = std::ranges::find_if(guilds, [&](const Field& guild) { return guild.value["member"].has(lord.uid); });
    // A lord in no guild gets an empty one, which clears any membership left in his data.
    updateMembership(lord, own == guilds.end() ? Value() : own->value);
}

const OnWorldBegin sampleGuilds { &makeSampleGuilds };
const OnLordBegin membership { &findOwnGuild };
const OnHeartbeat presence { &notePresence };
const Replies guilds { {
    { group_create, &echoed<found> },
    { group_disband, &echoed<disband> },
    { group_getAll, &echoed<describe> },
    { group_letout, &echoed<expel> },
    { group_quit, &echoed<quit> },
    { group_request, &echoed<apply> },
    { group_requestManager, &echoed<review> },
    { group_setBulletin, &echoed<setTexts> },
    { group_setPost, &echoed<changePost> },
    { group_transfer, &echoed<handOver> },
    { group_Integrated, &echoed<spendPoints> },
    { group_pray, &echoed<offerIncense> },
    { group_dispatchMoney1, &echoed<handOutWelfare> },
    { group_modifyName, &echoed<renameGuild> },
    { group_cuanwei, &echoed<usurp> },
    { group_rank, &echoed<rank> },
    { group_email, &echoed<writeToAll> },
    { group_lingqujiangli, &echoed<collectReward> },
} };

}

}

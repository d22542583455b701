/*
 * Builds fallback duel data from JSON files in the application folder. warObj() takes its file as
 * a template, sets every team to four members and patches two records for each of them, while the
 * other two functions return their file as parsed. The values act as handles: a field that is set
 * through `team`, `start` or `now` changes the war that is returned.
 */
#include "defaults.h"

#include "runtime/data/ByteArray.h"
#include "runtime/data/Json.h"
#include "runtime/files/Files.h"

namespace game::DuelDefaults {

namespace {

constexpr int practisingMembers = 4;

Value read(const std::string& name)
{
    return readJson(Files::read(Files::Folder::application, "res/duel/" + name + ".json").value_or(""));
}

void setFighterStyle(const Value& start, const Value& now, int team, int member)
{
    start.set("styleRes", member + 8);
    start.set("level", 1);
    start.set("skill", list({ 394264583 })); // a bit mask, see SkillTable
    for (const int skill : { 3, 31, 38, 25, 24 })
        now.set("invalidSkill" + std::to_string(skill), 1);
    now.set("attack", 1000);
    now.set("speed", 2000);
    now.set("skill", list({ 31 }));
    now.set("maxLife", start["maxLife"]);
    // Members after the first begin wounded: a maxLife of 1000 gives a life of 750. Member 0 keeps
    // the life from the file.
    if (member > 0)
        now.set("life", Value(start["maxLife"].toNumber() * 0.75).toInt());
    now.set("tIndex", team);
    now.set("name", "t" + std::to_string(team) + "m" + std::to_string(member));
}

}

Value warObj()
{
    const auto war = read("warObj");
    war.set("spaceID", "0");
    war.set("canChangeFps", 1);
    for (int index = 0; index < war["teamObj"]["teamNum"].toInt(); ++index) {
        const auto team = war["teamObj"]["t" + std::to_string(index)];
        team.set("memNum", practisingMembers);
        for (int member = 0; member < practisingMembers; ++member) {
            const auto start = "memStart" + std::to_string(member), now = "memNow" + std::to_string(member);
            // The first team's other members are cloned from member 0, who has already been
            // patched in the first pass. They need copies of their own, as setFighterStyle() would
            // otherwise write into his records.
            if (index == 0 && member > 0) {
                team.set(start, copy(team["memStart0"]));
                team.set(now, copy(team["memNow0"]));
                team[now].set("invalidSkill9", 1);
            }
            setFighterStyle(team[start], team[now], index, member);
        }
    }
    return war;
}

Value pubinfo() { return read("pubinfo"); }
Value fightParObj() { return read("fightParObj"); }

}

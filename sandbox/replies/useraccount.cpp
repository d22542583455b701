#include "server/Replies.h"
#include "server/Updates.h"

#include "app/BusinessType.h"
#include "runtime/data/Json.h"
#include "services/Split.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr int firstNewPlayer = 2001;

/** A server as the list names it: all of them are this one. */
struct Server {
    const char* id;
    const char* name;
    int state; // 0 recommended, 1 new, 2 hot, 3 normal, -1 full, 999 under repair
    const char* excuse = nullptr;
};
constexpr Server servers[] {
    { "1001", "桃园结义", 0 },
    { "1002", "官渡之战", 2 },
    { "1003", "赤壁烽火", 3 },
    { "1004", "夷陵连营", -1 },
    { "1005", "五丈秋风", 999, "五丈秋风正在维护，请主公先去其他服务器" },
};

std::string listServers(World& world, const Value&)
{
    const auto file = record({ { "servernum", std::size(servers) } });
    int number = 0;
    for (const auto& server : servers) {
        const auto place = std::to_string(number++);
        file.set("server" + place, world.address);
        file.set("getsession" + place, world.address + "session.php");
        file.set("socketURL" + place, world.address + "chat.xml");
        file.set("serverid" + place, list({ server.id }));
        file.set("server" + place + "back0", world.address);
        file.set("server" + place + "back1", world.address);
        file.set("servername" + place, server.name);
        file.set("servercode" + place, "s" + place);
        file.set("cutinto" + place, server.state);
        if (server.excuse)
            file.set("msgbox" + place, server.excuse);
    }
    return writeJson(file);
}

std::string sayOk(World&, const Value&) { return "ok"; }

/** The channel knows the device's player by the beginning of his secret. */
std::string nameChannelPlayer(World&, const Value& fields)
{
    return writeJson(record({ { "zoid", fields["data"].toText().substr(0, 12) } }));
}

Value refuse(const char* reason) { return record({ { "login", "err" }, { "reg", "err" }, { "errmsg", reason } }); }

Value openSession(World& world, const Value& fields)
{
    const auto account = world.accounts[fields["username"]];
    if (fields["username"] && (!account || account["password"] != fields["pwd"]))
        return refuse("账号或密码错误");
    const auto users = account ? account["uid"] : list({ fields["uid"].otherwise(firstNewPlayer) });
    const auto sessions = list();
    for (const auto& user : users.items())
        sessions.push("session of " + user.toText());
    return record({ { "login", "ok" }, { "uid", users }, { "session", sessions } });
}

/** Without a password the question is whether the account is there already: "err" means that it is. */
Value registerAccount(World& world, const Value& fields)
{
    const auto name = fields["username"];
    if (world.accounts.has(name))
        return refuse(fields["password"] ? "这个账号已经有人使用" : "");
    if (!fields["password"])
        return record({ { "reg", "ok" } });
    const auto uid = std::to_string(firstNewPlayer + static_cast<int>(world.accounts.size()));
    world.accounts.set(name, record({ { "password", fields["password"] }, { "uid", list({ uid }) } }));
    return record({ { "reg", "ok" }, { "uid", uid }, { "username", name }, { "password", fields["password"] } });
}

std::string describePlayers(World& world, const Value& fields)
{
    const auto players = list();
    for (const auto& uid : game::BaseFun::split(fields["uid"].toText(), ',')) {
        const auto profile = world.player(uid)["4"];
        players.push(record({ { "uid", uid }, { "nick", profile["nickName"] }, { "icon", profile["headPic"] },
            { "group", record({ { "groupID", "" }, { "groupName", "" } }) } }));
    }
    return writeJson(players);
}

Value changePassword(World& world, const Question& question)
{
    const auto& info = question.info;
    const auto old = world.accounts[info["oldaccount"]];
    const bool isGuest = !info["oldaccount"];
    if (!isGuest && old["password"] != info["oldpassword"])
        return record({ { "returndata", record({ { "errorCode", 3 } }) }, { "act", list({ "msg|原密码不正确" }) } });
    if (isGuest)
        world.accounts.set(info["account"], record({ { "uid", list({ question.uid }) } }));
    world.accounts[info["account"]].set("password", info["password"]);
    return record({ { "returndata",
        record({ { "errorCode", 0 }, { "uid", question.uid }, { "account", info["account"] },
            { "password", info["password"] } }) } });
}

Value setName(World& world, const Question& question)
{
    Updates updates(world.player(question.uid));
    updates.set("4", "nickName", question.info["firstNickName"]);
    return record({ { "update", updates.list } });
}

Value setHead(World& world, const Question& question)
{
    const auto head = question.info["headPic"];
    const auto women = world.tables["pubinfo"]["userHeadArr0"].items();
    Updates updates(world.player(question.uid));
    updates.set("4", "headPic", head);
    updates.set("4", "userSex", std::find(women.begin(), women.end(), head) == women.end() ? 1 : 0);
    return record({ { "update", updates.list } });
}

Value suggestName(World&, const Question& question)
{
    static int asked = 0;
    constexpr const char* families[] { "赵", "钱", "孙", "李", "周", "吴", "郑", "王" };
    constexpr const char* names[2][5] { { "飞燕", "如玉", "清照", "若兰", "月华" },
        { "子龙", "伯符", "公瑾", "孟起", "元直" } };
    const auto sex = question.info["sex"].toInt() == 0 ? 0 : 1;
    const auto name = std::string(families[asked % 8]) + names[sex][asked % 5];
    ++asked;
    return record({ { "returndata", record({ { "nickName", name } }) } });
}

Value setAdviser(World& world, const Question& question)
{
    Updates updates(world.player(question.uid));
    updates.set("0", "aidesClaimID", question.info["gid"]);
    return record({ { "update", updates.list } });
}

Value rememberClip(World& world, const Question& question)
{
    Updates updates(world.player(question.uid));
    updates.set("0", "guideRemember." + question.info["movieName"].toText(), 1);
    return record({ { "update", updates.list } });
}

const Replies useraccount {
    {
        { BusinessType::ChangePassword, &changePassword },
        { BusinessType::ChangeUserName, &setName },
        { BusinessType::AdviseImage, &setHead },
        { BusinessType::AdviseGetName, &suggestName },
        { BusinessType::SliceAdvise, &setAdviser },
        { BusinessType::useraccount_remember, &rememberClip },
    },
    {
        { "servers.json", &listServers },
        { "ok.txt", &sayOk },
        { "getuserinfo.php", &describePlayers },
        { "zopay/getzoname.php", &nameChannelPlayer },
    },
    { { "session.php", &openSession }, { "reg.php", &registerAccount } },
};

}

}

/*
 * Serves the pages around entering the game, such as the server list, sessions and registration,
 * and the requests by which a lord changes account, name, portrait and adviser. Accounts are kept
 * by name in the world's shared data, each with its list of uids and a salted digest of the
 * password. Registration and password changes both write them through setAccount, and opens checks
 * a password against them. A player without an account can enter as a guest and bind a name to the
 * same lord later.
 */
#include "server/Generals.h"
#include "server/Replies.h"

#include "app/BusinessType.h"
#include "runtime/data/Json.h"
#include "services/Split.h"

#include <openssl/evp.h>

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

/** An entry of the server list. Only one can be entered, as there is only one world. */
struct Server {
    const char* id;
    const char* name;
    // The default puts a server under repair; an entry has to set another state to be open.
    int state = 999; // 0 recommended, 1 new, 2 hot, 3 normal, -1 full, 999 under repair
};
constexpr Server servers[] { { "1001", "桃园结义", 0 }, { "1002", "官渡之战" }, { "1003", "赤壁烽火" },
    { "1004", "夷陵连营" }, { "1005", "五丈秋风" } };

std::string listServers(World& world, const Value&)
{
    const auto file = record({ { "servernum", std::size(servers) } });
    int number = 0;
    // Iterates by reference because the comparison of addresses below tells the first server from
    // the others. A copy would never have the array's address, and the first server would get the
    // notice of repair too.
    for (const auto& server : servers) {
        const auto place = std::to_string(number++);
        // Each entry points to the same world; the keys differ just by the server's position, from
        // 0.
        file.set("server" + place, world.address);
        file.set("getsession" + place, world.address + "session.php");
        file.set("socketURL" + place, world.address + "chat.xml");
        file.set("serverid" + place, list({ server.id }));
        file.set("server" + place + "back0", world.address);
        file.set("server" + place + "back1", world.address);
        file.set("servername" + place, server.name);
        file.set("servercode" + place, "s" + place);
        file.set("cutinto" + place, server.state);
        if (&server != servers)
            file.set("msgbox" + place, std::string(server.name) + "正在维护，请主公先去" + servers[0].name);
    }
    return writeJson(file);
}

std::string sayOk(World&, const Value&) { return "ok"; }

/** The channel's id for the player: the beginning of the device's secret. */
std::string nameChannelPlayer(World&, const Value& fields)
{
    // A text shorter than 12 bytes is taken whole.
    return writeJson(record({ { "zoid", fields["data"].toText().substr(0, 12) } }));
}

// Carries both "login" and "reg", so that openSession and registerAccount can share it.
Value failure(const char* reason) { return record({ { "login", "err" }, { "reg", "err" }, { "errmsg", reason } }); }

/** { uid, salt, digest } by name. */
Value accountsOf(const World& world) { return world.shared["accounts"]; }

std::string digestOf(const std::string& password, const std::string& salt)
{
    // The rounds, the hash and the digest's length are not stored with an account. Changing one of
    // them makes the existing digests stop matching, and their owners can't log in.
    constexpr int rounds = 20000;
    std::string digest(32, '\0');
    PKCS5_PBKDF2_HMAC(password.data(), int(password.size()), reinterpret_cast<const unsigned char*>(salt.data()),
        int(salt.size()), rounds, EVP_sha256(), int(digest.size()), reinterpret_cast<unsigned char*>(digest.data()));
    return encoded(digest);
}

void setAccount(World& world, const Value& name, const Value& uids, const Value& password)
{
    // Each call draws a new salt and replaces the whole record, so a caller that keeps an account
    // has to pass its uids again.
    std::random_device chance;
    const auto salt = std::to_string(chance()) + std::to_string(chance());
    accountsOf(world).set(
        name, record({ { "uid", uids }, { "salt", salt }, { "digest", digestOf(password.toText(), salt) } }));
}

bool opens(const Value& account, const Value& password)
{
    // An unknown account opens with no password.
    return account && account["digest"].same(digestOf(password.toText(), account["salt"].toText()));
}

Value openSession(World& world, const Value& fields)
{
    const auto account = accountsOf(world)[fields["username"]];
    // The password is checked only if a username is sent. A request without one enters as a guest,
    // with the uid it names or else World::playerUid.
    if (fields["username"] && !opens(account, fields["pwd"]))
        return failure("账号或密码错误");
    const auto users = account ? account["uid"] : list({ fields["uid"].otherwise(World::playerUid) });
    const auto sessions = list();
    // Sessions stand in the same order as the uids, one for each.
    for (const auto& user : users.items())
        sessions.push("session of " + user.toText());
    return record({ { "login", "ok" }, { "uid", users }, { "session", sessions } });
}

/**
 * The client starts the first battle if the computer holds its target city. So give that city to the computer and jail
 * the generals in it; the victory restores both.
 */
void prepareFirstBattle(Lord& lord)
{
    // Entry 1 of firstFightCfg is the id of the target city.
    const auto city = lord.city(lord.world.pubinfo()["firstFightCfg"][1]);
    lord.change(cityPath(city["id"]), { { "ctype", int(game::CityKind::computers) }, { "masterID", "-1" } });
    for (const auto& [key, general] : lord["2.gens"].fields())
        if (general["cityID"] == city["id"] && isInService(general))
            lord.set(generalPath(key) + ".unem", Standing::jailed);
    // Comes last, as the lord has just lost a city and the service of its generals.
    lord.recount();
}

/** A request without a password only asks whether the account exists: "err" means that it does. */
Value registerAccount(World& world, const Value& fields)
{
    const auto name = fields["username"];
    if (accountsOf(world).has(name))
        return failure(fields["password"] ? "这个账号已经有人使用" : "");
    // The name is free, but nothing is stored until a password comes with it.
    if (!fields["password"])
        return record({ { "reg", "ok" } });
    // Taken before the account is added, so the first account gets playerUid itself, the lord that
    // a guest plays by default. With two accounts present, the next uid is playerUid + 2.
    const auto uid = std::to_string(Value(World::playerUid).toInt() + accountsOf(world).size());
    setAccount(world, name, list({ uid }), fields["password"]);
    if (auto& lord = world.lord(uid); !lord["4.nickName"]) // a named lord has already played as a guest
        prepareFirstBattle(lord);
    return record({ { "reg", "ok" }, { "uid", uid }, { "username", name }, { "password", fields["password"] } });
}

std::string describePlayers(World& world, const Value& fields)
{
    const auto players = list();
    for (const auto& uid : game::BaseFun::split(fields["uid"].toText(), ',')) {
        // An unknown uid still gets a row, with empty details, so the answer has one row for each
        // uid asked about.
        const auto tree = world.knows(uid) ? world.lord(uid).tree : Value();
        const auto guild = tree["0"]["group"];
        players.push(record({ { "uid", uid }, { "nick", tree["4"]["nickName"] }, { "icon", tree["4"]["headPic"] },
            { "group",
                record({ { "groupID", guild["groupID"].otherwise("") },
                    { "groupName", guild["groupName"].otherwise("") } }) } }));
    }
    return writeJson(players);
}

void changePassword(Call& call)
{
    const auto& info = call.info;
    const auto accounts = accountsOf(call.world), old = accounts[info["oldaccount"]];
    // A guest has no old account to prove, and binds the current lord to the new name.
    const bool isGuest = !info["oldaccount"];
    // Keeping one's own name is no conflict: the entry found is then the old account itself, and
    // only the password changes.
    const bool isTaken = accounts.has(info["account"]) && !accounts[info["account"]].same(old);
    // Refuses with an answer as well as a message, so the client receives an errorCode.
    if (isTaken || (!isGuest && !opens(old, info["oldpassword"]))) {
        call.answer(record({ { "errorCode", 3 } }));
        return call.say(isTaken ? "这个账号已经有人使用" : "原密码不正确");
    }
    // The uids are copied so that the records under the old and the new name don't share one list.
    setAccount(call.world, info["account"], isGuest ? list({ call.lord.uid }) : copyOf(old["uid"]), info["password"]);
    call.answer(record({ { "errorCode", 0 }, { "uid", call.lord.uid }, { "account", info["account"] },
        { "password", info["password"] } }));
}

void setName(Call& call)
{
    constexpr std::size_t longest = 18; // bytes, as at the registration: the lists have no room for more
    const auto name = call.info["firstNickName"].otherwise(call.info["nickName"]);
    // The name arrives encoded and is stored that way, but its length is measured decoded. At 3
    // bytes for a common Chinese character in UTF-8, 18 bytes hold 6.
    require(!isBlank(decoded(name)) && decoded(name).size() <= longest, "姓名不能为空，最多6个汉字");
    call.lord.set("4.nickName", name);
}

void setHead(Call& call)
{
    const auto head = call.info["headPic"];
    require(head, "请选择一个头像");
    // The portrait decides the sex: those in userHeadArr0 are women's, stored as 0.
    const bool isWoman = holds(call.world.pubinfo()["userHeadArr0"], head);
    call.lord.change("4", { { "headPic", head }, { "userSex", isWoman ? 0 : 1 } });
}

void suggestName(Call& call)
{
    static int asked = 0;
    constexpr const char* families[] { "赵", "钱", "孙", "李", "周", "吴", "郑", "王" };
    constexpr const char* names[2][5] { { "飞燕", "如玉", "清照", "若兰", "月华" },
        { "子龙", "伯符", "公瑾", "孟起", "元直" } };
    const auto sex = call.info["sex"].toInt() == 0 ? 0 : 1;
    // As 8 and 5 have no common factor, the pairs repeat only after 40 requests. Request number 9,
    // counted from 0, takes family 1 and name 4. The counter is shared by all lords and both
    // sexes.
    call.answer(record({ { "nickName", std::string(families[asked % 8]) + names[sex][asked % 5] } }));
    ++asked;
}

void setAdviser(Call& call) { call.lord.set("0.aidesClaimID", call.info["gid"]); }

void rememberClip(Call& call) { call.lord.set("0.guideRemember." + call.info["movieName"].toText(), 1); }

// The first group answers game requests, the second serves pages as text, and the third holds the
// two handlers that return a Value.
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

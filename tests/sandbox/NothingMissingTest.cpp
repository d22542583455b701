/*
 * Searches the client's sources as plain text for names in quotes, calls and constants, and checks
 * that the sandbox or the resource folders can supply them. The helpers join files into one string
 * and cut sorted sets of names out of it; the tests compare such sets, or the rows of the
 * sandbox's tables, with replies, pages, tables and files on disk. One test goes the other way and
 * looks for texts and art that no code asks for. Source folders are given relative to the working
 * directory, so the tests must run from the root of the repository. Because nothing is parsed, a
 * call that is spelled differently simply escapes the search.
 */
#include "GameTest.h"

#include "battle/show/ClipTable.h"
#include "battle/show/art/Effects.h"
#include "runtime/media/Sound.h"
#include "support/Sandbox.h"

#include <httplib.h>
#include <regex>
#include <set>

// Checks that every name in the client's code and the sample world exists in the sandbox or the resources.
namespace game {
namespace {

using Names = std::set<std::string>;

/** The content of all files below a folder of the repository, concatenated. */
std::string filesBelow(const std::string& folder, const std::string& butNot = "")
{
    // The files are joined without a separator and in whatever order the iterator yields them, so
    // callers may rely on neither. `butNot` is compared with the bare file name and therefore
    // excludes that name in every subfolder.
    std::string all;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (file.is_regular_file() && file.path().filename() != butNot)
            all += readFile(file.path());
    return all;
}

/** Each run of the given letters that is directly between `before` and `after`. */
Names namesAfter(const std::string& code, const std::string& before, const std::string& after = "",
    const std::string& moreLetters = "")
{
    // The parameter is an unsigned char because std::isalnum is undefined for negative values,
    // which the bytes of Chinese text would be where char is signed.
    const auto isOfName = [&](unsigned char letter) {
        return std::isalnum(letter) || letter == '_' || moreLetters.find(letter) != moreLetters.npos;
    };
    Names names;
    // The search resumes one character after the last match, not behind the name, so a closing
    // quote is also tried as an opening one. In `"a", "b"` the quote after a is followed by a
    // comma, which gives an empty run that is dropped below.
    for (auto place = code.find(before); place != code.npos; place = code.find(before, place + 1)) {
        const auto start = code.begin() + place + before.size(), end = std::find_if_not(start, code.end(), isOfName);
        // With an empty `after`, compare looks at zero characters and succeeds, so the run alone
        // decides. Empty runs are dropped, which lets callers use front() on a name without a
        // check.
        if (end != start && code.compare(end - code.begin(), after.size(), after) == 0)
            names.emplace(start, end);
    }
    return names;
}

// Strings with any other character than letters, digits and underscores are left out, since the
// run must reach from quote to quote.
Names quotedNames(const std::string& code) { return namesAfter(code, "\"", "\""); }

std::map<std::string, int> constantsOf(const std::string& header)
{
    // The text needs a variable of its own: the regex iterators refer to it during the whole loop.
    // Constants that aren't written as plain decimal digits with exactly this spacing are not
    // found.
    const auto code = readFile(header);
    const std::regex constant(R"(constexpr int (\w+) = (\d+);)");
    std::map<std::string, int> constants;
    for (std::sregex_iterator found(code.begin(), code.end(), constant), end; found != end; ++found)
        constants[(*found)[1]] = std::stoi((*found)[2]);
    return constants;
}

Names keysOfFiles(const std::string& folder, std::initializer_list<const char*> sections)
{
    // A null section stands for the top level of the file, as artNames() needs it; otherwise the
    // keys are those of the named section. The initialiser in the inner loop parses each file once
    // for all its sections.
    Names keys;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        for (const auto content = readJson(readFile(file.path())); const auto* section : sections)
            for (const auto& field : (section ? content[section] : content).fields())
                keys.insert(field.name.toText());
    return keys;
}

Names textKeys() { return keysOfFiles("resources/texts", { "info", "kmInfo" }); }
Names artNames() { return keysOfFiles("resources/art", { nullptr }); }

bool hasOneBeginningWith(const Names& names, const std::string& start)
{
    // In a sorted set, the names with a common beginning stand together, right where the beginning
    // itself would stand. So the first name that isn't less than `start` decides: for "b_" among
    // "a_x", "b_y" and "c_z" that is "b_y".
    const auto next = names.lower_bound(start);
    return next != names.end() && next->starts_with(start);
}

void expectFile(const std::string& path)
{
    EXPECT_TRUE(std::filesystem::exists(Files::place(Files::Folder::application) + '/' + path)) << path;
}

class NothingMissing : public GameTest {
protected:
    // The header that declares the types is left out, because a type should count as sent only
    // where other code mentions it. GoogleTest builds a new fixture for each test, so the sources
    // are read again each time.
    const std::string client = filesBelow("src", "BusinessType.h");
};

TEST_F(NothingMissing, everyTypeThatTheClientSendsHasAReply)
{
    Sandbox sandbox;
    const auto types = constantsOf("src/app/BusinessType.h");
    const auto sent = namesAfter(client, "BusinessType::");
    // Guards against a search that finds next to nothing, with which the loop below would pass
    // without testing much.
    ASSERT_GT(sent.size(), 100u);
    // Reduces a reply to "ok" or the text of its first act. An empty result is the mark of a type
    // that has no reply, which the next assertion establishes with a number that isn't in use.
    const auto outcomeOf = [&](int type) {
        const auto reply = sandbox.ask("1003", type);
        return reply["msg"] == "ok" ? "ok" : reply["act"][0].toText();
    };
    ASSERT_EQ(outcomeOf(987654), ""); // only a type without a reply is refused without a message
    for (const auto& name : sent) {
        // at() throws for a name that the header doesn't declare in the expected form, and so
        // fails the test instead of asking for type 0.
        const auto outcome = outcomeOf(types.at(name));
        EXPECT_NE(outcome, "") << name;
        EXPECT_EQ(outcome.find("服务器出了差错"), outcome.npos) << name << " fails on a request without fields";
    }
    // Finds calls that pass a bare number. Such a type would escape the loop above, which knows
    // only types written with their name.
    for (const auto* call : { " send(", " sendQuietly(", " sendPlainly(", " ServerInterface(" })
        for (const auto& type : namesAfter(client, call))
            EXPECT_FALSE(std::isdigit(type.front())) << "type " << type << " needs a name in BusinessType.h";
}

TEST_F(NothingMissing, everyPageIsServed)
{
    Sandbox sandbox;
    const auto browser = sandbox.browser();
    // Pages appear in the code with and without a leading slash, so one is added where it is
    // missing. Status 0 means that no answer came at all.
    const auto statusOf = [&](const std::string& path) {
        const auto answer = browser->Get(path.starts_with('/') ? path : '/' + path);
        return answer ? answer->status : 0;
    };
    auto pages = namesAfter(client, "\"", ".php", "/");
    // erase() returns how many names it removed, so this also fails when one of the two exceptions
    // is no longer in the code and should leave this list.
    ASSERT_TRUE(pages.erase("cb") && pages.erase("sendmoney")); // for the requests, and for a channel's server
    for (const auto& page : pages)
        EXPECT_EQ(statusOf(page + ".php?type=0"), 200) << page;
    for (const auto& [subject, number] : constantsOf("src/app/HelpType.h"))
        EXPECT_EQ(statusOf("helplocation.php?type=" + std::to_string(number)), 200) << subject;
}

TEST_F(NothingMissing, everyTableIsThere)
{
    Sandbox sandbox;
    auto tables = namesAfter(client, "tableData(\"");
    // Table paths stand alone in quotes or in a list separated by "|", and may go on behind
    // ".data" with a dot. The two beginnings and three endings cover these forms, so
    // "x.data|y.data.z" yields both x and y.
    for (const auto* before : { "\"", "|" })
        for (const auto* after : { ".data\"", ".data|", ".data." })
            tables.merge(namesAfter(client, before, after));
    for (const auto& table : tables)
        EXPECT_TRUE(sandbox.get("tables", table)) << table;

    const auto pubinfo = sandbox.get("tables", "pubinfo");
    for (const auto* before : { "pubinfo[\"", "pubinfo()[\"" })
        for (const auto& setting : namesAfter(client, before, "\"]"))
            EXPECT_TRUE(pubinfo.has(setting) || setting == "conCfg") << setting; // no table has variants
    // The search also yields the rest of names such as "privilegeObj". The digit test keeps just
    // the numbered privileges, each of which needs one ratio per entry of vipCost.
    for (const auto& number : namesAfter(client, "\"privilege", "\""))
        if (std::isdigit(number.front())) {
            EXPECT_EQ(pubinfo["privilegeObj"]["privilege" + number]["ratio"].size(), pubinfo["vipCost"].size())
                << number;
        }
}

/**
 * Most keys are in tables and are recognised by their first word. A key that is completed at run time must be the
 * prefix of some key.
 */
TEST_F(NothingMissing, everyTextAndArtNameInTheCodeIsThere)
{
    // Comes before the comparison at the end of this test, which also accepts names that are
    // registered in app.classes.
    registerSounds("res/sound/effect");
    registerEffectClips();
    const auto texts = textKeys();
    for (const auto& key : namesAfter(client, "LanguageInfo::text(\"", "\")"))
        EXPECT_TRUE(texts.contains(key) || key == "forumUrl") << key; // only a channel's edition has a forum

    Names known = texts, firstWords { "CSound_", "sou_" };
    known.merge(artNames());
    // Collects first words together with their underscore: "CMap_city1" adds "CMap_". A quoted
    // string that begins with such a word is then taken for a text or art name.
    for (const auto& name : known)
        if (const auto end = name.find('_'); end != name.npos)
            firstWords.insert(name.substr(0, end + 1));
    // These begin like a text or art name but are something else, so they are excluded by their
    // full spelling. Another string of that sort has to be added here.
    const Names ofOtherKinds { "gensControl_command", "gensControl_proxy", "citydetail_lvSpeedup", "map_quennelby",
        "map_cloudCity", "map_cloudShowCity", "kmB_skill", "kmB_fiveElements", "kmB_ablility_" };
    // For a name without an underscore, npos + 1 wraps round to 0 and the first word is empty.
    // firstWords holds no empty word, so such names are skipped.
    for (const auto& name : quotedNames(client))
        if (firstWords.contains(name.substr(0, name.find('_') + 1)) && !ofOtherKinds.contains(name)) {
            EXPECT_TRUE(hasOneBeginningWith(known, name) || app.classes.has(name)) << name;
        }
}

TEST_F(NothingMissing, everyTextAndArtNameIsAskedFor)
{
    auto quoted = quotedNames(client + filesBelow("sandbox"));
    quoted.merge(namesAfter(client, "{", "}")); // in the guild's layouts
    quoted.merge(namesAfter(filesBelow("resources/art"), ": \"", "\"")); // as a part of other art
    // A name may be composed of two quoted pieces, or of one that ends in "_" or is followed by a number.
    const auto isAskedFor = [&](const std::string& name) {
        // Tries the whole name first and then ever shorter beginnings, down to four letters, so
        // that a tiny quoted piece can't account for a name. "CMap_city7" is found through a
        // quoted "CMap_city", because the rest begins with a digit; "map_road" through "map_",
        // because that ends in an underscore.
        for (auto length = name.size(); length >= std::min<std::size_t>(4, name.size()); --length) {
            const auto rest = name.substr(length);
            if (quoted.contains(name.substr(0, length))
                && (rest.empty() || name[length - 1] == '_' || std::isdigit(rest.front()) || quoted.contains(rest)))
                return true;
        }
        return false;
    };
    for (const auto& names : { textKeys(), artNames() })
        for (const auto& name : names)
            EXPECT_TRUE(isAskedFor(name)) << name;
}

TEST_F(NothingMissing, everyFileThatTheCodeNamesIsMade)
{
    // Slashes and dots count as letters here, so a whole path is one name. Those without a dot are
    // mere beginnings that the code completes, and are skipped below; the families stand in for
    // them and must be extended by hand.
    auto paths = namesAfter(client, "\"res/", "\"", "/.");
    ASSERT_TRUE(paths.erase("source.cfg")); // only a channel's edition has one
    for (const auto& path : paths)
        if (path.find('.') != path.npos)
            expectFile("res/" + path);

    // Paths that are composed at run time: prefix, the possible middles, and suffix.
    const std::tuple<std::string, std::vector<std::string>, std::string> families[] {
        { "awaken/", { "canotc", "man_1", "man_5", "woman_1", "woman_5" }, ".jpg" },
        { "chapterTwo/open", { "1", "2" }, ".png" },
        { "gendetails/", { "canfeiing", "excitement" }, ".png" },
        { "possessed/", { "wohua", "pupet", "gensMagic", "gensCrazy" }, ".png" },
        { "mapres/mapView", { "1", "2", "3" }, ".json" },
        { "showpic/", { "quqi", "naqie", "shuofu", "xunhua", "help/help_genList" }, ".jpg" },
        { "showpic/death/", { "killwokou", "behead", "cut", "tying", "baoluo", "stickdeath", "cutinpieces" }, ".jpg" },
        { "showpic/userlist/userlist_", { "my", "ace", "care", "enemy", "fans", "strategy", "groupenemy" }, ".png" },
    };
    for (const auto& [start, middles, end] : families)
        for (const auto& middle : middles)
            expectFile("res/" + start + middle + end);
}

TEST_F(NothingMissing, theGroundOfEachChapterHoldsItsCities)
{
    Sandbox sandbox;
    const auto fileOfMap = [](const std::string& name) {
        return readJson(readFile(Files::place(Files::Folder::application) + "/res/mapres/" + name));
    };
    const auto places = fileOfMap("citypos.cfg");
    // Chapters 2 and 3 share one list of cities but have a ground each, so the same cities are
    // measured against two widths.
    for (const auto& [chapter, cities] : { std::pair("1", "pubinfo.canAttCityArr"), { "2", "pubinfo.canAttCityArr1" },
             { "3", "pubinfo.canAttCityArr1" } }) {
        const auto ground = fileOfMap("mapView" + std::string(chapter) + ".json");
        for (const auto& city : sandbox.get("tables", cities).items())
            EXPECT_LT(places["CMap_city" + city.toText()]["x"].toNumber(), ground["width"].toNumber())
                << "city " << city.toText() << " in chapter " << chapter;
    }
}

TEST_F(NothingMissing, everyRowOfTheSampleWorldHasItsPictures)
{
    Sandbox sandbox;
    // An empty table would let the loops below pass without a single check, so it is reported
    // here.
    const auto table = [&](const char* path) {
        const auto rows = sandbox.get("tables", path);
        EXPECT_GT(rows.size(), 0u) << path;
        return rows;
    };
    const auto expectHead = [](const Value& head) {
        for (const auto* size : { "51/", "84/", "256/" })
            expectFile("res/herohead/" + (size + head.toText()) + ".jpg");
    };
    // Maps a general's style to the one whose figure he uses. A style without an entry stands for
    // itself, and -1 means that there is no figure to look for.
    const auto styles = table("backStyleCon.style");
    for (const auto& [key, general] : table("generalConProp").fields()) {
        expectHead(general["headPic"]);
        expectFile("res/heroname/n" + key.toText().substr(1) + ".png");
        if (const auto style = general["styleRes"]; style != -1)
            expectFile(
                "res/battleRes/child/fighterg" + styles[style.toText()].otherwise(style).toText() + "/fighter.kmf");
    }
    for (const auto* heads : { "pubinfo.userHeadArr0", "pubinfo.userHeadArr1" })
        std::ranges::for_each(table(heads).items(), expectHead);
    for (int uid = 1101; uid <= 1140; ++uid)
        expectHead(sandbox.get(std::to_string(uid), "4.headPic"));
    for (const auto& [key, prop] : table("propsConProp").fields())
        expectFile("res/tool/" + prop["toolPic"].toText() + ".jpg");
    // The file name takes the number without the key's prefix: "city46" leads to c46.png, as "g12"
    // leads to n12.png above.
    for (const auto& [key, city] : table("cityConProp").fields())
        expectFile("res/cityname/c" + key.toText().substr(4) + ".png");
    for (const auto& [key, god] : table("askforGod.godData").fields())
        for (const auto* end : { ".jpg", "_name.png" })
            expectFile("res/god/" + key.toText() + end);
    for (const auto& [key, task] : table("task").fields())
        if (task.isRecord())
            expectFile("res/mission/" + task["urlid"].toText() + ".jpg");
    expectFile(sandbox.get("1012", "activities.ico").toText());

    const auto art = artNames();
    // Levels run from 0 up to and including MAXCITYLEVEL, and each needs a small and a big picture
    // as well as two pieces of art for the map.
    for (int level = 0; level <= sandbox.get("tables", "pubinfo.MAXCITYLEVEL").toInt(); ++level) {
        const auto number = std::to_string(level);
        for (const auto* size : { "small/", "big/" })
            expectFile("res/city/" + (size + number) + ".jpg");
        EXPECT_TRUE(art.contains("CMap_city" + number) && art.contains("CMap_cityself" + number)) << level;
    }
}

TEST_F(NothingMissing, everySkillHasItsSounds)
{
    for (const auto& [skill, layers] : clipPubObj())
        for (const auto& layer : layers)
            if (layer.sound)
                expectFile("res/sound/effect/" + layer.sound->className + ".wav");
}

/** A prop that a table or a list of the server names, but that has no row, would show without a name. */
TEST_F(NothingMissing, everyPropThatIsNamedHasARow)
{
    Sandbox sandbox;
    const auto rows = sandbox.get("tables", "propsConProp");
    // Client, world and replies are searched together. The digit test drops strings like
    // "propsConProp", of which "sConProp" would be left.
    for (const auto& number :
        namesAfter(client + filesBelow("sandbox/world") + filesBelow("sandbox/replies"), "\"prop", "\""))
        if (std::isdigit(number.front())) {
            EXPECT_TRUE(rows["prop" + number]) << number;
        }
}

}
}

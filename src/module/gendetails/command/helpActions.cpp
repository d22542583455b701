/*
 * Answers the help buttons of the detail screen. showDetailHelp looks up the message's `type` in
 * one table, whose rows join a title, a function that builds the text and a web page. Rows with a
 * title give a pop-up, the others go straight to the page. The text functions take their numbers
 * from the message, or from "pubinfo" for the ratios, so the sender must have filled in the fields
 * that its kind of help reads.
 */
#include "DetailFlow.h"

#include "app/HelpType.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/genRules.h"
#include "module/shell/lookUps.h"

namespace game {

namespace {

struct DetailHelp {
    std::string_view action;
    const char* title; // key; if null, the web page opens without a pop-up
    // Null in the rows without a title, so it may be called only after the title has been checked.
    std::string (*text)(const Value& message);
    // A row without a page still gives a pop-up, with an empty address. A row without a title
    // needs one, as the page is then the only thing to show.
    std::optional<int> page = {};
};

// A `canFreeTimes` of -1 selects a closing text that has no number. With `vipLevel` 3 and
// `canFreeTimes` 5, the first text gets 3 and the closing one 5.
std::string helpOnRaids(const Value& message)
{
    const auto allowed = message["canFreeTimes"];
    return LanguageInfo::text("genDetailHelp_attacknum_yw", { { "[level]", message["vipLevel"].toText() } })
        + (allowed.toInt() == -1
                ? LanguageInfo::text("genDetailHelp_attacknum_yw2")
                : LanguageInfo::text("genDetailHelp_attacknum_yw1", { { "[num]", allowed.toText() } }));
}

// Appends the text on raids, so the message needs `vipLevel` and `canFreeTimes` as well as
// `attackNum`.
std::string helpOnAttacks(const Value& message)
{
    return LanguageInfo::text("genDetailHelp_attacknum", { { "[num]", message["attackNum"].toText() } }) + "<br>"
        + helpOnRaids(message);
}

std::string helpOnPeople(const Value& message)
{
    return LanguageInfo::text("genDetailHelp_fujiang") + "<br>" + LanguageInfo::text("gendetails_qiqieHelpMsg") + "<br>"
        + LanguageInfo::text("genDetails_wochongHelp", { { "@level", message["wochongOpenLevel"].toText() } });
}

// `setting` names a field of "pubinfo", read at each call, so the percentage follows the current
// settings and not the message.
std::string helpOnRatio(const char* key, const char* setting)
{
    return LanguageInfo::text(key, { { "@per", std::to_string(genRules::percentOf(pubinfo()[setting].toNumber())) } });
}

// Type 0 takes the same word that raisePossession uses for a general who is not an official, any
// other type the word for officials.
std::string helpOnExcitement(const Value& message)
{
    const auto state = message["possessed_prop"];
    return filledText("gendetails_excitedInfo",
        { { "@xhua", LanguageInfo::text(state["type"].toInt() == 0 ? "gendetails_kuanghua" : "gendetails_mohua") },
            { "@lv", state["level"] } });
}

std::string helpOnSoul(const Value& message)
{
    return LanguageInfo::text(message["hunpoStrong"] ? "genDetails_hunpo_strongTip" : "genDetails_hunpo_weakTip");
}

// The table is built once, at the first call. Action names must stay unique, because
// showDetailHelp goes on through the table after a match and would show both rows.
std::span<const DetailHelp> detailHelps()
{
    using namespace ETGenDetails;
    using namespace HelpType;
    static const DetailHelp helps[] {
        { awakenHelp, "usetool_current_title",
            [](const Value&) { return LanguageInfo::text("usetool_current_content"); }, helpType_awakening },
        { postHelp, "genDetailguanjie", [](const Value&) { return LanguageInfo::text("genDetailHelp_post"); },
            helpType_post },
        { fightHelp, "genDetailattackNum", &helpOnAttacks, helpType_attack },
        { ywfightHelp, "genDetailattackNum_yw", &helpOnRaids, helpType_attack_yw },
        { "wjsxHelp", "genDetailTitle_wjsx", [](const Value&) { return LanguageInfo::text("genDetailHelp_wjsx"); },
            helpType_genAttribute },
        { fujiangHelp, "genDetails_checkHelp", &helpOnPeople, helpType_genLieutenant },
        { possessedHelp1, "gendetails_pessessHelpTitle",
            [](const Value&) { return LanguageInfo::text("gendetails_pessessHelpMsg"); }, helpType_possessed },
        { possessedHelp2, "gendetails_pupetHelpTitle",
            [](const Value&) { return helpOnRatio("gendetails_pupetHelpMsg", "imkingPer"); }, helpType_pupet },
        { possessedHelp3, "genDetails_wohuaHelpTitle",
            [](const Value&) { return helpOnRatio("genDetails_wohuaHelpTip", "imkingPer2"); } },
        { gensExcited, "gendetails_excitedTitle", &helpOnExcitement, helpType_gensExcitedHelp },
        { hunpoHelp, "genDetails_hunpo", &helpOnSoul },
        { help_learnskill, nullptr, nullptr, helpType_learn },
        { help_refreshskill, nullptr, nullptr, helpType_rand },
        { help_upgradeskill, nullptr, nullptr, helpType_up },
        { help_detail1, nullptr, nullptr, helpType_detailhelp1 },
        { help_detail2, nullptr, nullptr, helpType_detailhelp2 },
        { help_detail3, nullptr, nullptr, helpType_detailhelp3 },
    };
    return helps;
}

}

std::optional<Point> startPointOf(const Value& message)
{
    const auto point = message["startpoint"];
    return point ? std::optional(Point { point["x"].toNumber(), point["y"].toNumber() }) : std::nullopt;
}

// A `type` that is not in the table matches no row, so callers can pass any message here without
// testing it first.
void showDetailHelp(const BasePatterns& command, const Value& message)
{
    for (const auto& [action, title, text, page] : detailHelps()) {
        if (message["type"] != action)
            continue;
        const auto url = page ? HelpType::GetHelpUrl(*page) : "";
        if (title)
            command.ShowExpound(LanguageInfo::text(title), text(message), url, startPointOf(message));
        else
            command.ShowWeb(url);
    }
}

}

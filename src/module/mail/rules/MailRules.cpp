/*
 * Turns the server's mail records into sorted entries ready for display, and composes the text of
 * mails to the game master. `readMails` unpacks two nested layers of JSON, drops unusable and
 * blocked mails, picks the tab and prepares the texts for a message box that reads markup.
 * `forGameMaster` extends title and body with labelled details about the sender, among them the
 * class that `PayTier::of` finds.
 */
#include "MailRules.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/data/Json.h"
#include "runtime/data/Unicode.h"
#include "runtime/text/Markup.h"
#include "services/GeneralStats.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

constexpr std::size_t longestText = 2000; // letters; the rest isn't shown. Players may type 130.

std::string mailTimeText(const std::string& pushTime)
{
    // A date that tests false gives an empty text, so the mail is still listed, just without a
    // time.
    const auto date = pushTime.empty() ? Date() : BaseFun::CreateDate(pushTime);
    return date ? BaseFun::GetDatebyFormat(date.time, "m/d h:i:s") : "";
}

/** The first act of a player's mail is "reply|uid|name". */
std::vector<std::string> firstActOf(const Value& content) { return BaseFun::split(content["actArr"][0].toText(), '|'); }

bool isFromBlockedPlayer(const Value& content)
{
    // For "reply|77|Ann" the uid is "77". A first act with fewer than two fields counts as not
    // blocked.
    const auto fields = firstActOf(content);
    return fields.size() > 1 && BaseFun::GetBlackByUid(fields[1]);
}

/** Some players' mails have no `msgType`; these are recognised by their reply act. */
bool isWrittenByPlayer(const Value& content)
{
    const auto fields = firstActOf(content);
    return content["msgType"] == "user" || (fields.size() > 2 && fields[0] == "reply");
}

std::string addressedTo(std::string text, const std::string& nickname)
{
    // The name is escaped because the text around it is markup. Only the first occurrence of each
    // placeholder is replaced.
    for (const auto& [placeholder, value] : { std::pair { "[@name]", escaped(nickname) }, { "[@uid]", ownUid() } })
        if (const auto place = text.find(placeholder); place != text.npos)
            text.replace(place, std::string_view(placeholder).size(), value);
    return text;
}

/**
 * Escapes what a player has written, because links in a message box run acts. Fills in the placeholders of system
 * mails.
 */
void prepareTexts(const MailEntry& mail, const std::string& nickname)
{
    const auto& content = mail.data;
    for (const auto* field : { "title", "msg" }) {
        if (!content[field])
            continue;
        // A mail in the user tab that no player has written, such as one with an unknown `msgType`
        // and no reply act, keeps its markup and its placeholders.
        if (mail.tab != "user")
            content.set(field, addressedTo(content[field].toText(), nickname));
        else if (isWrittenByPlayer(content))
            content.set(field, escaped(toText(toLetters(content[field].toText()).substr(0, longestText))));
    }
}

std::string labelled(const char* key, const Value& value) { return LanguageInfo::text(key) + "：" + value.toText(); }

}

std::vector<MailEntry> readMails(const Value& records, int newCount, const std::string& nickname)
{
    std::vector<MailEntry> mails;
    for (const auto& row : records.items()) {
        const auto envelope = readJson(row["msg"].toText()), content = readJson(envelope["msgStr"].toText());
        // A mail without `msg` passes this check: it gets a row in the mailbox, but can't be
        // opened there.
        if (!row["id"] || !content["title"] || isFromBlockedPlayer(content))
            continue;
        // Any type other than "sys" and "gonggao", including a missing one, lands in the user tab.
        const auto type = content["msgType"].toText(), pushTime = envelope["pushTime"].otherwise("").toText();
        mails.push_back({ row["id"].toInt(), content, type == "sys" || type == "gonggao" ? type : "user",
            mailTimeText(pushTime), pushTime });
        // Reads the tab of the finished entry, so it has to follow the `push_back`.
        prepareTexts(mails.back(), nickname);
    }
    // Push times are compared as text, so an empty one goes to the end. Mails with equal times
    // keep the server's order.
    std::ranges::stable_sort(mails, std::greater(), &MailEntry::pushTime);
    // Has to follow the sort, as it goes by position: a count of 2 marks the mails at 0 and 1.
    for (auto& mail : mails) // the server only counts the new mails: they are the latest ones
        mail.isNew = &mail - mails.data() < newCount;
    return mails;
}

std::optional<PayTier> PayTier::of(int payTotal)
{
    // Also catches the composer's -1 for a total that hasn't arrived yet.
    if (payTotal <= 0)
        return {};
    const std::pair<int, PayTier> tiers[] = {
        { 90, { "白鱼玩家", "", "A" } },
        { 280, { "黑鱼玩家", LanguageInfo::text("chatroomLevel1"), "A+" } },
        { 900, { "鳄鱼玩家", LanguageInfo::text("chatroomLevel2"), "S" } },
        { 3000, { "海豚玩家", LanguageInfo::text("chatroomLevel3"), "S+" } },
        { 99999999, { "鲸鱼玩家", LanguageInfo::text("chatroomLevel4"), LanguageInfo::text("chatroomLevelTop") } },
    };
    // The bounds ascend and are exclusive, so the first one above the total wins: 89 gives the
    // first tier, 90 the second.
    for (const auto& [bound, tier] : tiers)
        if (payTotal < bound)
            return tier;
    return {};
}

WrittenMail forGameMaster(const WrittenMail& mail, const MailSender& sender)
{
    std::vector<std::string> title { labelled("server", ConstInfo::getInstance().SetSelectServer["serverName"]),
        labelled("content", mail.title), labelled("contact", sender.contact) };
    if (const auto tier = PayTier::of(sender.payTotal))
        title.insert(
            title.end(), { labelled("level", tier->name), labelled("mainUI_ShowHelp_UserMoney_Dis", sender.payTotal) });

    std::vector<std::string> text { mail.msg };
    // A mail may be sent before the sender's data has arrived; it then goes out without these
    // lines.
    if (sender.record) {
        const auto analytics = sender.record["analytics"];
        // Added to the body itself, so `join` puts no comma between the two.
        text.back() += LanguageInfo::text("chatroomFirstTip") + analytics["firstTime"].toText();
        text.push_back(labelled("chatroomRechargeAmount", sender.payTotal));
        text.push_back(labelled("chatroomContinuousLogin", analytics["continuousLogin"]));
    }
    if (sender.profile) {
        text.push_back(labelled("chatroomCityNum", sender.profile["getCityNum"]));
        text.push_back(labelled("userList_DG_fieldName_gen", sender.profile["genTotalNum"]));
    }
    return { BaseFun::join(title, "，"), BaseFun::join(text, "，") };
}

}

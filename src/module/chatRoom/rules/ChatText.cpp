/*
 * Turns chat text into the forms needed for sending, display and counting. For a received message,
 * lineOf first flattens and shortens the texts, then picks a template by type, and finally fills
 * the placeholders with escaped values, with the message itself going through TranslateTextToIcon.
 * The order matters: markup made here must be added after the escaping, or it would be escaped as
 * well. The UTF-16 functions at the end serve the limits and comparisons of the chat's rules.
 */
#include "ChatText.h"

#include "app/LanguageInfo.h"
#include "module/chatRoom/constInfo/ChatRoomConstInfo.h"
#include "runtime/data/Unicode.h"
#include "services/Utilities.h"

#include <algorithm>
#include <map>

namespace game::ChatText {

namespace {

constexpr int iconLimit = 1; // the most faces in one message
// Letters; the rest isn't shown. Players may type 64 letters, and names have some ten.
constexpr std::size_t longestMessage = 500;
constexpr std::size_t longestName = 50;

// The words in brackets are placeholders for filled(). The link carries the id and the plain name,
// separated by "|", while the visible name also shows the id tag.
constexpr auto msgFormatWorld
    = R"(<font color="#86FF6B" size="20"><a href="event:[uid]|[evtname]"><font color="#ffff00" size="20">[name]</font>)"
      R"(</a> <font color="#FF000">[mvip]</font> </a>: [msg]</font><font color="#999999" size="20">  [time]</font>)";
// The players in the text of a private message.
constexpr auto senderFormat = R"(<a href="event:[uid]|[evtname]"><font color="#ffff00" size="20">[name]</font></a> )"
                              R"(<font color="#FF000">[mvip]</font>)";
constexpr auto receiverFormat
    = R"(<a href="event:[taruid]|[tarevtname]"><font color="#ffff00" size="20">[tarname]</font></a> )"
      R"(<font color="#FF000">[ovip]</font>)";

std::string msgFormatPerson()
{
    // The language text decides the order of sender and receiver. Their formats still hold
    // placeholders at this point, which lineOf fills later.
    return R"(<font color="#ffffff" size="20">)"
        + LanguageInfo::text("chatroomWhisper", { { "[sender]", senderFormat }, { "[receiver]", receiverFormat } })
        + ": [msg]</font>\t<font color=\"#999999\" size=\"20\">  [time]</font>";
}

std::string templateOf(int type)
{
    switch (type) {
    case MSGTYPE_WORLD:
        return msgFormatWorld;
    case MSGTYPE_GROUP:
        return R"(<font color="#ffFF00" size="20">)" + LanguageInfo::text("chatroomGuildMark") + msgFormatWorld;
    case MSGTYPE_PERSON:
        return msgFormatPerson();
    }
    // An unknown type has no template, and lineOf then gives no line.
    return {};
}

/** Replaces the characters in `signs` by their entities. */
std::string withEntities(std::string_view text, std::string_view signs)
{
    std::string result;
    for (const char sign : text) {
        // Each character of the input is looked at once, so the "&" of a new entity isn't escaped
        // again: "<a>" with the signs "<>" becomes "&lt;a&gt;". A sign other than "<", ">" and "&"
        // turns into a quote entity, so `signs` may hold just these and the quotation mark.
        if (signs.find(sign) == signs.npos)
            result += sign;
        else
            result += sign == '<' ? "&lt;" : sign == '>' ? "&gt;" : sign == '&' ? "&amp;" : "&quot;";
    }
    return result;
}

/** Blanks of any width, line breaks, and signs that change the direction of a text. */
bool isUnseen(char32_t letter)
{
    // Both ends of a range belong to it.
    constexpr std::pair<char32_t, char32_t> ranges[] = { { 0, ' ' }, { 0x7F, 0xA0 }, { 0x2000, 0x200B },
        { 0x2028, 0x202F }, { 0x205F, 0x2069 }, { 0x3000, 0x3000 } };
    return std::ranges::any_of(
        ranges, [&](const auto& range) { return letter >= range.first && letter <= range.second; });
}

/**
 * The text on one line, from left to right and without gaps: what follows a line break or a gap, or is written
 * backwards, could look like somebody else's message.
 */
std::string onOneLine(std::string_view text, std::size_t longest)
{
    std::u32string letters;
    // The cut comes before the gaps are closed, so unseen letters count towards the limit too. A
    // run of them leaves one blank: "a", two line breaks and "b" become "a b".
    for (const char32_t letter : toLetters(text).substr(0, longest))
        if (!isUnseen(letter))
            letters += letter;
        else if (!letters.ends_with(U' '))
            letters += U' ';
    return toText(letters);
}

std::string safeName(std::string_view name) { return withEntities(name, "<>&\""); }

// Level 0 gives nothing, 5 gives "V5", and 99 gives "VIP" without a number.
std::string vipMark(int level) { return level == 0 ? "" : level == 99 ? "VIP" : "V" + std::to_string(level); }

std::string idTag(const std::string& id)
{
    const auto letters = toLetters(id);
    if (letters.empty())
        return {};
    // The tag shows up to three letters from each end: "1234567" gives " |123...567|". In a short
    // id the ends overlap, so "ab" gives " |ab...ab|".
    const auto count = std::min<std::size_t>(3, letters.size());
    return " |" + toText(letters.substr(0, count)) + "..." + toText(letters.substr(letters.size() - count)) + "|";
}

/** Replaces the placeholders in one pass, so that a player's name such as "[msg]" is not replaced again. */
std::string filled(std::string_view pattern, const std::map<std::string_view, std::string>& values)
{
    std::string line;
    while (!pattern.empty()) {
        // A piece is either a placeholder with its brackets or the plain text up to the next "[".
        // Each "[" in a pattern needs a "]" after it, since a length of 0 would keep the loop in
        // place. A placeholder without a value stays as written.
        const auto length = pattern.starts_with('[') ? pattern.find(']') + 1 : pattern.find('[');
        const auto piece = pattern.substr(0, length);
        const auto value = values.find(piece);
        line += value == values.end() ? piece : value->second;
        pattern.remove_prefix(piece.size());
    }
    return line;
}

std::string_view faceAtStartOf(std::string_view text)
{
    // The first fitting id wins. At present no id is the beginning of another, so their order has
    // no effect; a longer id that starts with a shorter one would have to stand before it.
    for (const auto id : iconFace())
        if (text.starts_with(id))
            return id;
    return {};
}

}

std::span<const std::string_view> iconFace()
{
    static constexpr std::string_view ids[] = {
        "wx", "hxiu", "tp", "ka", "yun", "yw", "wq", "kl", "ll", //
        "fdai", "se", "qq", "gzh", "fdou", "db", "dy", "ziya", "hxa", //
        "tx", "liuh", "ch", "jy", "ng", "qd", "zm", "tu", "sha", //
        "zhm", "gg", "fn", "kulou", "zhh", "bs", "yx", "xa", "je", //
        "by", "am", "bz", "pz", "xu", "hq", "kun", "shj", "zj", //
    };
    return ids;
}

// Quotation marks stay as they are, since they do no harm outside an attribute.
std::string TranslateHTMLToText(std::string_view text) { return withEntities(text, "<>&"); }

std::string TranslateTextToIcon(std::string_view text)
{
    auto markup = withEntities(text, "<>"); // the sender has already escaped "&"
    for (const auto* code : { "&#", "&nbsp;" }) // an honest sender writes no line breaks or blanks as entities
        for (auto place = markup.find(code); place != markup.npos; place = markup.find(code, place + 1))
            markup.insert(place + 1, "amp;");
    int faces = 0;
    for (auto slash = markup.find('/'); slash != markup.npos && faces < iconLimit;
         slash = markup.find('/', slash + 1)) {
        // The id needs no end mark: in "/wxhello" the face is "wx", and "hello" stays as text. A
        // slash without a known id is passed over and doesn't count as a face.
        const auto id = faceAtStartOf(std::string_view(markup).substr(slash + 1));
        if (id.empty())
            continue;
        const auto label = R"(<img src="class_CIcon_)" + std::string(id) + R"("></img>)";
        markup.replace(slash, id.size() + 1, label);
        // Continues behind the new picture, because its closing tag contains a slash as well.
        slash += label.size() - 1;
        ++faces;
    }
    return markup;
}

std::string lineOf(const ChatMessage& received, const std::string& ownID)
{
    auto message = received;
    // Cutting before the escaping below keeps the limit from splitting an entity that is added
    // there.
    message.msg = onOneLine(received.msg, longestMessage);
    for (auto* name : { &message.name, &message.id, &message.uname, &message.uid })
        *name = onOneLine(*name, longestName);
    auto pattern = templateOf(message.type);
    if (message.msg.empty() || pattern.empty())
        return {};
    const auto MSGSELF = LanguageInfo::text("chatroomYou");
    // Only a private message calls the player "you" as its sender. In the other channels the
    // player's own lines show the name.
    const auto name = message.type == MSGTYPE_PERSON && message.id == ownID ? MSGSELF : message.name;
    // Without a sender's name the colon would stand alone in front of the text. Each template
    // contains ": ", so the position is valid.
    if (name.empty())
        pattern.erase(pattern.find(": "), 2);
    // The values are escaped here because filled() inserts them unchanged. The event name leaves
    // out the id tag, so that a tap on the link passes on the bare name.
    return filled(pattern,
        {
            { "[time]", message.time ? BaseFun::GetDatebyFormat(*message.time, "h:i:s") : "" },
            { "[evtname]", safeName(name) },
            { "[name]", safeName(name + idTag(message.id)) },
            { "[uid]", safeName(message.id) },
            { "[mvip]", name.empty() ? "" : vipMark(message.mLevel) },
            { "[ovip]", vipMark(message.oLevel) },
            { "[tarevtname]", safeName(message.uname) },
            { "[taruid]", safeName(message.uid) },
            { "[tarname]", message.uid == ownID ? MSGSELF : safeName(message.uname) },
            { "[msg]", TranslateTextToIcon(message.msg) },
        });
}

std::string RemoveBlank(std::string text)
{
    std::erase(text, ' ');
    return text;
}

std::u16string toUnits(std::string_view text)
{
    std::u16string units;
    for (const char32_t letter : toLetters(text)) {
        // A letter beyond U+FFFF becomes a surrogate pair. 0xD7C0 is 0xD800 less 0x40, which takes
        // off the offset of 0x10000 in the same step: U+1F600 gives 0xD83D and 0xDE00.
        if (unitsOf(letter) == 2)
            units += { char16_t(0xD7C0 + (letter >> 10)), char16_t(0xDC00 + (letter & 0x3FF)) };
        else
            units += char16_t(letter);
    }
    return units;
}

std::string fromUnits(std::u16string_view units)
{
    std::u32string letters;
    char32_t before = 0;
    for (const char32_t unit : units) {
        // A high surrogate adds nothing by itself; it is only remembered in `before` until the low
        // one completes the letter. 0xD83D and 0xDE00 give 0x1F400 | 0x200, which is U+1F600.
        if (isUnicode(unit))
            letters += unit;
        else if (unit >> 10 == 0xDC00 >> 10 && before >> 10 == 0xD800 >> 10)
            letters += char32_t((before - 0xD7C0) << 10 | (unit & 0x3FF));
        before = unit;
    }
    return toText(letters);
}

// If the cut falls inside a surrogate pair, the remaining half is dropped, and the result is one
// unit shorter than `count`.
std::string firstUnits(std::string_view text, std::size_t count) { return fromUnits(toUnits(text).substr(0, count)); }

}

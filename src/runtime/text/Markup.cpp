/*
 * Turns markup into blocks of text with runs of looks, in one pass over a shrinking view of the
 * input. MarkupReader's constructor drives it: at each position it tries a tag, then an entity,
 * and otherwise writes plain text up to the next "<" or "&". Tags change `look`, the look given to
 * the text written next, and line breaks are put off in `breakIsDue` until something follows them.
 * plainText() reads the same blocks back, and escaped() makes text that comes through the reader
 * unchanged.
 */
#include "Markup.h"

#include "runtime/data/Unicode.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace rt {

namespace {

constexpr std::string_view blanks = " \t\r\n";
// A picture needs at least one character in the text, as TextBlock::add() drops empty stretches
// and the run would be lost.
constexpr const char* pictureLetter = "\uFFFC";

// What exceeds these limits is ignored, as each stretch of text keeps its own copy of its look. The longest texts of
// the game have some hundred tags, and links that may hold a whole web address.
constexpr int mostTags = 10000;
constexpr std::size_t mostAttributes = 20; // of one tag
constexpr std::size_t longestValue = 2000; // bytes

constexpr std::pair<std::string_view, std::string_view> entities[]
    = { { "lt", "<" }, { "gt", ">" }, { "amp", "&" }, { "quot", "\"" }, { "apos", "'" }, { "nbsp", "\u00A0" } };

char lower(char letter) { return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 'a' - 'A') : letter; }

bool isLetter(char letter) { return lower(letter) >= 'a' && lower(letter) <= 'z'; }

std::string lowered(std::string_view text)
{
    std::string result(text);
    std::transform(result.begin(), result.end(), result.begin(), lower);
    return result;
}

/** Decodes a leading "&name;" or "&#number;" and removes it from `rest`. */
std::optional<std::string> takeEntity(std::string_view& rest)
{
    // The semicolon must be among the first ten bytes, so a lone "&" never causes a long search.
    // The highest code point still fits: "&#x10FFFF;" is exactly ten bytes.
    constexpr std::size_t longest = 10;
    const auto end = rest.substr(0, longest).find(';');
    if (!rest.starts_with('&') || end == rest.npos)
        return {};
    const auto name = rest.substr(1, end - 1);
    std::optional<std::string> meaning;
    if (name.starts_with('#')) {
        const bool isHex = name.size() > 1 && lower(name[1]) == 'x';
        std::uint32_t letter = 0;
        const auto* last = name.data() + name.size();
        // Reading starts behind "#" or "#x": "&#65;" and "&#x41;" both give "A". The whole name
        // must be digits, so "&#65z;" stays text.
        const auto [stop, error] = std::from_chars(name.data() + 1 + isHex, last, letter, isHex ? 16 : 10);
        if (error == std::errc() && stop == last && isUnicode(letter))
            meaning = toText(std::u32string(1, letter));
    }
    for (const auto& [entity, text] : entities)
        if (name == entity)
            meaning = text;
    // Nothing is removed on failure; the caller then takes the "&" as an ordinary character.
    if (meaning)
        rest.remove_prefix(end + 1);
    return meaning;
}

// Replaces entities once and doesn't read the result again: "&amp;lt;" becomes "&lt;", not "<".
std::string unescaped(std::string_view text)
{
    std::string result;
    while (!text.empty()) {
        if (const auto meaning = takeEntity(text)) {
            result += *meaning;
            continue;
        }
        result += text.front();
        text.remove_prefix(1);
    }
    return result;
}

/** Colours are hex numbers of any length, with or without a prefix. */
std::optional<std::uint32_t> colorOf(std::string_view text)
{
    if (text.starts_with('#'))
        text.remove_prefix(1);
    else if (text.starts_with("0x"))
        text.remove_prefix(2);
    std::uint32_t color = 0;
    for (const char digit : text) {
        std::uint32_t value = 0;
        if (std::from_chars(&digit, &digit + 1, value, 16).ec != std::errc())
            return {};
        // Extra leading digits are shifted out or masked off at the end: "1FF8000" gives FF8000. A
        // character that isn't a hex digit voids the whole colour.
        color = color << 4 | value;
    }
    return text.empty() ? std::nullopt : std::optional(color & 0xFFFFFF);
}

// An empty value gives 0, which the callers treat as not given. Trailing text is ignored, so
// "24px" is 24.
double numberOf(const std::string& text) { return std::clamp(std::atof(text.c_str()), 0.0, 4096.0); }

struct Tag {
    std::string name; // in lower case, as are the names of attributes
    std::vector<std::pair<std::string, std::string>> attributes = {};

    // The first of several attributes with the same name wins, and a missing one gives an empty
    // text. Inside the loop, `name` is the attribute's name, not the tag's.
    std::string operator[](std::string_view attribute) const
    {
        for (const auto& [name, value] : attributes)
            if (name == attribute)
                return value;
        return {};
    }
};

// Leaves the ending character in `rest`; without one, it takes everything.
std::string_view takeUntil(std::string_view& rest, std::string_view ends)
{
    const auto taken = rest.substr(0, rest.find_first_of(ends));
    rest.remove_prefix(taken.size());
    return taken;
}

// The search gives npos when nothing but blanks is left; the minimum then removes them all.
void skipBlanks(std::string_view& rest) { rest.remove_prefix(std::min(rest.find_first_not_of(blanks), rest.size())); }

std::string takeValue(std::string_view& rest)
{
    skipBlanks(rest);
    if (!rest.starts_with('"') && !rest.starts_with('\''))
        return unescaped(takeUntil(rest, blanks));
    // Ends with a zero because takeUntil() gets it as a string of possible ends.
    const char quote[] = { rest.front(), 0 };
    rest.remove_prefix(1);
    const auto value = takeUntil(rest, quote);
    // Removes the closing quote, if there is one.
    rest.remove_prefix(!rest.empty());
    return unescaped(value);
}

Tag readTag(std::string_view inside)
{
    Tag tag { lowered(takeUntil(inside, " \t\r\n/")) };
    // Each round takes at least one character, a name or a "=", so the loop ends. The slash of
    // "br/" is read as a name without a value and dropped.
    for (skipBlanks(inside); !inside.empty(); skipBlanks(inside)) {
        const auto name = lowered(takeUntil(inside, " \t\r\n="));
        skipBlanks(inside);
        if (!inside.starts_with('='))
            continue;
        inside.remove_prefix(1);
        // The value is taken from `inside` even if a limit then rejects it, so reading goes on
        // behind it.
        if (auto value = takeValue(inside); value.size() <= longestValue && tag.attributes.size() < mostAttributes)
            tag.attributes.emplace_back(name, std::move(value));
    }
    return tag;
}

/** Where the leading tag ends. A quoted value may contain ">"; a quote that never closes is an ordinary character. */
std::size_t endOfTag(std::string_view rest)
{
    // A quote counts only right after "=", blanks aside, so the apostrophe in a stray word doesn't
    // hide the end of the tag. In `<a href="x>y">` the first ">" is skipped.
    char quote = 0, before = 0;
    for (std::size_t place = 1; place < rest.size(); ++place) {
        const char letter = rest[place];
        if (quote && letter == '<')
            break;
        if (quote)
            quote = letter == quote ? 0 : quote;
        else if (letter == '>')
            return place;
        else if ((letter == '"' || letter == '\'') && before == '=')
            quote = letter;
        if (blanks.find(letter) == blanks.npos)
            before = letter;
    }
    // Reached when a quote stays open or meets "<". The caller has made sure that there is a ">",
    // so this finds one.
    return rest.find('>');
}

class MarkupReader {
public:
    MarkupReader(std::string_view markup, const TextFormat& format)
        : blocks { { .align = format.align } }
        , rest(markup)
        , lengthWithoutTags(markup.size() - (markup.rfind('>') + 1))
        , plain { .format = format }
        , look(plain)
    {
        // The order matters: a "<" or "&" that neither attempt takes falls through to the plain
        // text below.
        while (!rest.empty()) {
            if (takeTag())
                continue;
            if (const auto meaning = takeEntity(rest)) {
                write(*meaning);
                continue;
            }
            // The search starts at 1 so that a "<" or "&" in front is itself written and the loop
            // moves on: "1 < 2" is written as "1 " and "< 2".
            const auto length = std::min(rest.find_first_of("<&", 1), rest.size());
            write(rest.substr(0, length));
            rest.remove_prefix(length);
        }
    }

    std::vector<TextBlock> blocks;

private:
    static constexpr std::size_t deepest = 100; // tags that may be open at once; more are ignored

    bool takeTag()
    {
        const bool closes = rest.starts_with("</");
        // A tail without ">" can hold no tag, so its "<" are not searched again and again. The
        // size test must come before the letter is read: with a ">" still ahead, that index is
        // within the text.
        if (!rest.starts_with('<') || rest.size() <= lengthWithoutTags || !isLetter(rest[1 + closes]))
            return false;
        const auto end = endOfTag(rest);
        // Leaves out the brackets and the slash: for "</p>", `end` is 3 and the part is one
        // character from index 2.
        const auto tag = readTag(rest.substr(1 + closes, end - 1 - closes));
        rest.remove_prefix(end + 1);
        // Tags over the limit still vanish from the text; they just have no effect.
        if (++count > mostTags)
            return true;
        closes ? close(tag.name) : begin(tag);
        return true;
    }

    void begin(const Tag& tag)
    {
        if (tag.name == "br") {
            // Writes a break that was due before asking for the next, so "a<br><br>b" gives two
            // line ends and "a<br>" none.
            breakLine();
            breakIsDue = true;
        } else if (tag.name == "img") {
            auto run = look;
            run.picture = tag["src"];
            run.pictureSize = { numberOf(tag["width"]), numberOf(tag["height"]) };
            write(pictureLetter, run);
        } else {
            if (open.size() == deepest)
                return;
            open.push_back(tag);
            // Must come before breakLine(), which compares the new alignment with that of the last
            // block.
            apply(tag);
            if (tag.name == "p") {
                // A paragraph starts a new line only if text stands before it on the line. With a
                // break already due, as in "a<br><p>b", the two become one.
                breakIsDue |= !blocks.back().text.empty() && !blocks.back().text.ends_with('\n');
                breakLine();
            }
        }
    }

    void close(const std::string& name)
    {
        if (name == "p")
            breakIsDue = true;
        const auto isIt = [&](const Tag& tag) { return tag.name == name; };
        const auto found = std::find_if(open.rbegin(), open.rend(), isIt);
        if (found == open.rend())
            return;
        // Removes only the innermost tag of this name. Those opened inside it stay open: in
        // "<b><i>x</b>y", the y is still italic.
        open.erase(std::next(found).base());
        // A tag doesn't record what it replaced, so the look is built anew from the tags that are
        // left.
        look = plain;
        for (const auto& tag : open)
            apply(tag);
    }

    void apply(const Tag& tag)
    {
        auto& format = look.format;
        if (tag.name == "b")
            format.bold = true;
        else if (tag.name == "i")
            format.italic = true;
        else if (tag.name == "u")
            format.underline = true;
        else if (tag.name == "a")
            look.link = tag["href"];
        else if (tag.name == "p")
            format.align = alignOf(lowered(tag["align"]));
        else if (tag.name == "font")
            applyFont(tag);
    }

    // Attributes that are missing or unreadable keep what the surrounding tags have set.
    void applyFont(const Tag& tag)
    {
        auto& format = look.format;
        if (const auto face = tag["face"]; !face.empty())
            format.font = face;
        if (const auto size = numberOf(tag["size"]); size > 0)
            format.size = size;
        format.color = colorOf(tag["color"]).value_or(format.color);
    }

    TextAlign alignOf(const std::string& name) const
    {
        return name == "center" ? TextAlign::center
            : name == "right"   ? TextAlign::right
            : name == "left"    ? TextAlign::left
                                : look.format.align;
    }

    /** A break shows only when something follows it. */
    void breakLine()
    {
        if (!std::exchange(breakIsDue, false))
            return;
        // The end of a block is a line end in itself, so "\n" is needed only within one. "a<p
        // align='center'>b</p>c" in a left-aligned field gives three blocks and no "\n".
        if (look.format.align == blocks.back().align)
            blocks.back().add("\n", look);
        else
            blocks.push_back({ .align = look.format.align });
    }

    void write(std::string_view text) { write(text, look); }
    void write(std::string_view text, const TextRun& run)
    {
        breakLine();
        // A block without text takes the alignment of what comes first, so markup that starts with
        // a centred paragraph leaves no empty block before it.
        if (blocks.back().text.empty())
            blocks.back().align = look.format.align;
        blocks.back().add(text, run);
    }

    std::string_view rest;
    const std::size_t lengthWithoutTags; // the length of the text's tail that has no ">"
    const TextRun plain;
    TextRun look;
    std::vector<Tag> open;
    int count = 0; // of tags so far
    bool breakIsDue = false;
};

}

void TextBlock::add(std::string_view more, TextRun run)
{
    if (more.empty())
        return;
    text += more;
    if (!runs.empty()) {
        // The comparison includes `end`, so it is made equal first; then only the looks decide.
        // Adding "c" to "ab" in the same look just moves the run's end from 2 to 3.
        run.end = runs.back().end;
        if (run == runs.back()) {
            runs.back().end = text.size();
            return;
        }
    }
    run.end = text.size();
    runs.push_back(std::move(run));
}

std::vector<TextBlock> readMarkup(std::string_view markup, const TextFormat& format)
{
    // The constructor reads to the end, so the views it holds needn't outlast this expression.
    return MarkupReader(validText(markup), format).blocks;
}

std::string plainText(std::string_view markup)
{
    std::string result;
    for (const auto& block : readMarkup(markup, {})) {
        result += result.empty() ? "" : "\n";
        std::size_t start = 0;
        for (const auto& run : block.runs) {
            if (run.picture.empty())
                result.append(block.text, start, run.end - start);
            // Moves on past pictures too, as a run stores only its end.
            start = run.end;
        }
    }
    return result;
}

std::string escaped(std::string_view text)
{
    std::string result;
    // A ">" or a quote has no meaning outside a tag, so these two replacements are enough: "a<b"
    // becomes "a&lt;b".
    for (const char letter : text)
        result += letter == '<' ? "&lt;" : letter == '&' ? "&amp;" : std::string(1, letter);
    return result;
}

}

/*
 * Checks how markup becomes blocks of text with runs of one look each, and that damaged or huge
 * markup is read without losing text or time. Most tests compare plainText or the first run from
 * readMarkup with a table of expected values. The last one sends damaged markup the whole way,
 * through readMarkup and TextLayout onto a Canvas.
 */
#include "Mutation.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"
#include "runtime/text/TextLayout.h"

#include <cairo.h>
#include <gtest/gtest.h>

using namespace rt;

namespace {

// Gives the first run of the first block, or an empty one where there is no text. The colour
// 0x123456 shows up again wherever the markup sets none. At least one block must come back, since
// front needs it.
TextRun onlyRun(const std::string& markup)
{
    const auto blocks = readMarkup(markup, { .color = 0x123456 });
    return blocks.front().runs.empty() ? TextRun() : blocks.front().runs.front();
}

TEST(Markup, losesNoText)
{
    // A single break at the end adds no line, but an empty paragraph between two others does. What
    // is no proper tag or names no character stays as written, such as "a <b" and &#xD800;, which
    // is half of a surrogate pair.
    const std::pair<const char*, const char*> cases[] = {
        { "one<br>", "one" },
        { "one<br><br>", "one\n" },
        { "one<br></br>two", "one\ntwo" },
        { "<p>one</p><p>two</p>", "one\ntwo" },
        { "<p>one</p><p></p><p>two</p>", "one\n\ntwo" },
        { "<p align='center'>one</p>two", "one\ntwo" },
        { "one<p>two", "one\ntwo" },
        { "one</b></font>", "one" },
        { "<i><b>one</i>two", "onetwo" },
        { "<unknown>one</unknown>", "one" },
        { "1 < 2 & 3 > 2", "1 < 2 & 3 > 2" },
        { "a <b", "a <b" },
        { "<font color='#fff>one</font>", "one" }, // the quote never closes
        { "<赵云>", "<赵云>" },
        { "&lt;b&gt; &amp; &quot;&#39;&#x8d75;", "<b> & \"'赵" },
        { "&nothing; &#xD800; &#0; &", "&nothing; &#xD800; &#0; &" },
        { "a  b\tc\n\nd", "a  b\tc\n\nd" },
        { "one<img src='class_CIcon_wx'></img>two", "onetwo" },
        { "", "" },
    };
    for (const auto& [markup, text] : cases)
        EXPECT_EQ(plainText(markup), text) << markup;
    // The text already holds an escaped sign, which must come back as its four characters and not
    // as <.
    EXPECT_EQ(plainText(escaped("a<b>&lt;&")), "a<b>&lt;&");
    // The byte FF cannot occur in UTF-8, so it is replaced and the letters around it stay.
    EXPECT_EQ(plainText("one\xFFtwo"), "one\uFFFDtwo");
}

TEST(Markup, readsColoursOfAnyLength)
{
    // The digits are read as one number of which the lowest 24 bits count: 0xD9FFFFFF gives
    // 0xFFFFFF, and #abc gives 0xABC without doubling its digits. A value that is no number keeps
    // the colour from outside.
    const std::pair<const char*, std::uint32_t> cases[]
        = { { "'#ff00'", 0xFF00 }, { "\"#FF000\"", 0xFF000 }, { "'#0000ffff00'", 0xFFFF00 }, { "#abc", 0xABC },
              { "'0xD9FFFFFF'", 0xFFFFFF }, { "'ffff00'", 0xFFFF00 }, { "''", 0x123456 }, { "'red'", 0x123456 } };
    for (const auto& [color, meaning] : cases)
        EXPECT_EQ(onlyRun("<FONT Color=" + std::string(color) + ">one</FONT>").format.color, meaning) << color;
}

TEST(Markup, readsAttributesInAnyQuotes)
{
    const auto run = onlyRun("<a href = \"event:12|O'Neil &quot;&lt;\"><font size=20 face='隶书'>one</font></a>");
    EXPECT_EQ(run.link, "event:12|O'Neil \"<");
    EXPECT_EQ(run.format.size, 20);
    EXPECT_EQ(run.format.font, "隶书");
    // Within quotes a > does not end the tag.
    EXPECT_EQ(onlyRun("<a href='event:a>b'>one</a>").link, "event:a>b");
}

TEST(Markup, endsALookWithItsTag)
{
    const auto blocks = readMarkup("<font color='#1'>a<font color='#2'>b</font>c</font>d", {});
    ASSERT_EQ(blocks.size(), 1U);
    std::string colors;
    // A run's end is the offset behind its last letter: c ends at 3 and has colour 1 again, once
    // the inner font is closed.
    for (const auto& run : blocks.front().runs)
        colors += std::to_string(run.end) + ":" + std::to_string(run.format.color) + " ";
    EXPECT_EQ(colors, "1:1 2:2 3:1 4:0 ");
}

TEST(Markup, isReadInOnePass)
{
    std::string opened, closed;
    for (int i = 0; i < 200000; ++i) {
        // Not one of these tags is closed, so looking through the rest of the text for each would
        // take time that grows with the square of the length.
        opened += "<b";
        closed += i < 100000 ? "<b>" : "</b>";
    }
    EXPECT_EQ(plainText(opened), opened);
    EXPECT_EQ(plainText(closed + "one"), "one");
}

TEST(Markup, doesNotRepeatALongLinkForEachWord)
{
    for (const std::size_t length : { 5000, 1900 }) {
        std::string markup;
        for (int i = 0; i < 99; ++i)
            markup += "<a href='event:" + std::string(length, 'x') + "'>";
        // Copying a link of 5000 letters for each of these tags would move 350 million.
        for (int i = 0; i < 70000; ++i)
            markup += "<b></b>";
        EXPECT_LT(secondsFor([&] { readMarkup(markup + "one", {}); }), 4);
    }

    std::string markup = "<a href='event:" + std::string(1000, 'x') + "'>";
    for (int i = 0; i < 70000; ++i)
        markup += "<b>x</b>x";
    // Bold changes with every letter, which could give 140000 runs; their number must stay limited
    // without dropping letters.
    EXPECT_LT(readMarkup(markup, {}).front().runs.size(), 30000u);
    EXPECT_EQ(plainText(markup), std::string(140000, 'x')) << "the text itself is whole";
}

TEST(Markup, survivesDamage)
{
    const Picture picture(200, 100);
    Canvas canvas(picture);
    feedDamaged({ "<p align='right'><font color=\"#86FF6B\" size='20'><a href='event:1|赵'>赵云</a></font><br/></p>",
                    "one <img src='class_x' width='9'/>&lt;&#9;<u>two</u>" },
        [&](const std::string& markup) {
            const auto blocks = readMarkup(markup, {});
            // The runs must cover the text to its last byte, and only an empty text may have none.
            for (const auto& block : blocks)
                ASSERT_EQ(block.runs.empty() ? 0 : block.runs.back().end, block.text.size()) << markup;
            // The width is 0 for markup of even size and 50 for odd, so both layouts are tried.
            TextLayout layout(blocks, {}, markup.size() % 2 * 50);
            layout.alignIn(200);
            layout.draw(canvas.context(), {});
            layout.linkAt({ 20, 10 });
            layout.pictures();
        });
    // A cairo context keeps its first error, so one check at the end covers the drawing of all
    // rounds.
    EXPECT_EQ(cairo_status(canvas.context()), CAIRO_STATUS_SUCCESS);
}

}

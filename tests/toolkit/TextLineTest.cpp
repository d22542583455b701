/*
 * Feeds a line of text with messages and counts frames to see which one shows. Messages queue up
 * and each stays for its time, counted in units of 16 frames, while style flags let one stay,
 * block the others, clear the queue or jump it. Two text holders take turns above a bar that fades
 * when nothing is left to show. The line needs Init before it takes texts, and Release empties it
 * for a new start.
 */
#include "GameTest.h"

#include "toolkit/CTextLine.h"

namespace game {
namespace {

class TextLine : public GameTest {
protected:
    TextLine() { line->Init(); }

    void frames(int count)
    {
        for (; count > 0; --count)
            app.onFrame();
    }

    /** The newest text; the previous one is above it. */
    DisplayObject& present() const
    {
        const auto& parts = dynamic_cast<Sprite&>(*line->childAt(0)).children();
        // Child 0 is the bar and the other two are the holders that swap roles, so the newest text
        // can be told by its lower place alone.
        return parts[1]->y > parts[2]->y ? *parts[1] : *parts[2];
    }
    std::string text() const { return dynamic_cast<TextField&>(*dynamic_cast<Sprite&>(present()).childAt(0)).text(); }
    DisplayObject& bar() const { return *dynamic_cast<Sprite&>(*line->childAt(0)).childAt(0); }

    Ref<CTextLine> line = make<CTextLine>();
};

TEST_F(TextLine, showsEachTextForItsTime)
{
    line->AppendText("first", 2);
    line->AppendText("second");
    frames(1);
    EXPECT_EQ(text(), "first");
    // A time of 2 covers frames 1 to 32. The second text has the default of 1, takes over at frame
    // 33 and lasts until frame 48.
    frames(31);
    EXPECT_EQ(text(), "first");
    frames(1);
    EXPECT_EQ(text(), "second");
    frames(15);
    EXPECT_EQ(text(), "second");
    frames(1);
    EXPECT_EQ(text(), "");
    EXPECT_LT(bar().alpha, 1);
    frames(9);
    EXPECT_EQ(bar().alpha, 0);
    // A time of 0 sets no limit.
    line->AppendText("third", 0);
    frames(1000);
    EXPECT_EQ(text(), "third");
    EXPECT_EQ(bar().alpha, 1);
}

TEST_F(TextLine, keepsLocksAndClears)
{
    line->AppendText("kept", 1, CTextLine::TEXTSTYLE_KEEP);
    frames(100);
    EXPECT_EQ(text(), "kept");
    line->AppendText("waiting");
    // The clearing drops "waiting" and the kept text; the lock then holds back "after" until
    // Unlock.
    line->AppendText("locked", 1, CTextLine::TEXTSTYLE_LOCK | CTextLine::TEXTSTYLE_CLEAR);
    line->AppendText("after");
    frames(100);
    EXPECT_EQ(text(), "locked");
    line->Unlock();
    frames(1);
    EXPECT_EQ(text(), "after");
    line->AppendText("waiting");
    // No frame passes between the two, so the second replaces the first before it was shown.
    // "after" is pushed aside and later gets its full 16 frames again.
    for (const auto* urgent : { "never seen", "urgent" }) {
        line->Unlock();
        line->AppendText(urgent, 1, CTextLine::TEXTSTYLE_LOCK | CTextLine::TEXTSTYLE_FIRST);
    }
    frames(1);
    EXPECT_EQ(text(), "urgent");
    line->Unlock();
    frames(16);
    EXPECT_EQ(text(), "after") << "it had been cut short";
    frames(1);
    EXPECT_EQ(text(), "waiting");
    line->AppendText("", 0, CTextLine::TEXTSTYLE_CLEAR);
    frames(1);
    EXPECT_EQ(text(), "");
}

TEST_F(TextLine, risesToItsPlaceAndStandsWhereItIsWanted)
{
    const std::string wide(100, 'W');
    struct Case {
        std::string text;
        std::uint32_t style;
        int mode;
        bool isLeft;
        double y;
    };
    // In mode 0 the style decides, while modes 1 and 2 override it. The wide text is centred too,
    // but it fills the line and so begins at 0. A text with an image stands 8 higher.
    const Case cases[] = {
        { "centred", 0, 0, false, 0 },
        { "left", CTextLine::TEXTSTYLE_ALIGN, 0, true, 0 },
        { "centred by the mode", CTextLine::TEXTSTYLE_ALIGN, 1, false, 0 },
        { "left by the mode", 0, 2, true, 0 },
        { wide, 0, 1, true, 0 },
        { "<img src='class_CIcon_wx'/> smiles", 0, 0, false, -8 },
    };
    for (const auto& [text, style, mode, isLeft, y] : cases) {
        line->SetAlign(mode);
        line->AppendText(text, 0, style);
        // Enough frames for the text to rise to its final place.
        frames(20);
        const auto area = present().outerBounds();
        EXPECT_EQ(area.y, y) << text;
        EXPECT_NEAR(area.x, isLeft ? 0 : (650 - area.width) / 2, 1) << text;
        EXPECT_LE(area.width, 650) << text;
        const auto words = dynamic_cast<Sprite&>(present()).childAt(0)->outerBounds();
        EXPECT_GE(area.height, words.y + words.height) << text;
    }
}

TEST_F(TextLine, drawsALongTextSmaller)
{
    line->SetDefaultWidth(300);
    line->AppendText(std::string(20, 'W'), 0);
    frames(20);
    const auto area = present().outerBounds(), words = dynamic_cast<Sprite&>(present()).childAt(0)->outerBounds();
    EXPECT_LE(area.width, 300);
    // The text must be scaled down to fit; cutting it would leave the words wider than their
    // holder.
    EXPECT_LE(words.width, area.width) << "its end is cut";
}

TEST_F(TextLine, startsAnewAfterItsRelease)
{
    // The constructor has already called Init, so a second call is refused until Release.
    EXPECT_FALSE(line->Init());
    line->AppendText("locked", 1, CTextLine::TEXTSTYLE_LOCK);
    frames(1);
    line->Release();
    line->AppendText("dropped");
    frames(1);
    EXPECT_TRUE(line->Init(300));
    EXPECT_EQ(line->width(), 300);
    line->AppendText("new");
    frames(1);
    // Neither the old lock nor the text added after Release may hold up the new one.
    EXPECT_EQ(text(), "new");
}

}
}

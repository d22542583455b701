/*
 * Texts of different lengths are pushed through several ways of drawing text to see that they
 * shrink to fit and grow back. A band, a plain field, a label and a painted canvas get the same
 * text and room and have to agree. The objects are kept from one text to the next, so a scale left
 * over from a long text would show.
 */
#include "GameTest.h"

#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/ValueBand.h"
#include "toolkit/kit/Label.h"

namespace game {
namespace {

class LongText : public GameTest { };

TEST_F(LongText, staysInItsRoom)
{
    constexpr double room = 150;
    const auto band = make<ValueBand>(Rectangle { 40, 10, room, 30 }, mainFormat(22));
    const auto field = make<TextField>();
    field->format = mainFormat(22);
    const auto label = make<kit::Label>();
    label->setWidth(room);
    label->size = 22;
    const auto canvas = make<TapCanvas>(Point { 300, 50 });
    // Gives the heights of band and field, which drop when a text is shrunk. The band has to stay
    // centred at 25, the middle of 10 and 30 more, and the canvas has to report the very rectangle
    // that the band covers.
    const auto look = [&](const std::string& text) {
        band->setText(text);
        field->setText(text);
        fitText(*field, room);
        EXPECT_GE(band->x, 40) << text;
        EXPECT_LE(band->x + band->width(), 40 + room) << text;
        EXPECT_NEAR(band->y + band->height() / 2, 25, 1) << text;
        EXPECT_LE(field->width(), room) << text;
        label->text = text;
        label->redrawNow();
        EXPECT_EQ(label->childAt(0)->scaleX < 1, field->scaleX < 1) << text;
        const auto painted = canvas->paintText(text, mainFormat(22), { 40, 10, room, 30 });
        EXPECT_EQ(painted, (Rectangle { band->x, band->y, band->width(), band->height() })) << text;
        return std::pair(band->height(), field->height());
    };
    const auto usual = look("刘玄德");
    EXPECT_LT(look("一统天下汉中王刘皇叔"), usual);
    EXPECT_LT(look("一统天下汉中王刘皇叔千秋万岁万岁"), usual);
    // Another text of three characters after the long ones has to regain the full size.
    EXPECT_EQ(look("刘皇叔"), usual);
}

// One label gets 40, 14 and then 4 lines. At size 18, 14 lines need at least 252 of the 200
// available and are shrunk; 4 lines fit and have to return to full scale.
TEST_F(LongText, showsAllItsLines)
{
    constexpr double room = 200;
    const auto label = make<kit::Label>();
    label->wordWrap = true;
    label->size = 18;
    label->setWidth(300);
    label->setHeight(room);
    const auto& field = dynamic_cast<TextField&>(*label->childAt(0));
    for (const int lines : { 40, 14, 4 }) {
        std::string text = "每日上香";
        // Begins at 1 because the text already holds its first line.
        for (int line = 1; line < lines; ++line)
            text += "\r每日上香";
        label->text = text;
        label->redrawNow();
        EXPECT_LE(field.textHeight() * field.scaleY, room) << lines;
        EXPECT_EQ(field.scaleY<1, lines> 4);
    }
}

}
}

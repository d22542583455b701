/*
 * Draws text fields, text flows and input fields and looks at the outcome in two ways: once by
 * comparing pictures, once by saving a sheet to look at. The fixture registers an inline picture
 * and keeps a cursor, x and y, that show() moves down after each field, so the order of the calls
 * is the layout. The second test fills a left column, sets the cursor to the start of a right one
 * and draws the whole stage, of which only the saving is checked.
 */
#include "runtime/art/Art.h"
#include "runtime/core/App.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "runtime/display/Shape.h"
#include "runtime/text/InputField.h"
#include "runtime/text/TextFlow.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <set>

using namespace rt;

namespace {

/** Art that is shown inline in a text. */
Ref<Object> coin()
{
    const auto shape = make<Shape>();
    shape->setFill(0x604020);
    shape->addEllipse({ 0, 0, 24, 24 });
    shape->setFill(Paint::radial({ 10, 8 }, 16, { { 0, 0xFFE0A0 }, { 1, 0xC08020 } }));
    shape->addEllipse({ 2, 2, 20, 20 });
    return shape;
}

class TextGallery : public testing::Test {
protected:
    TextGallery() { addArt("CIcon_coin", coin); }

    // Puts a field at the cursor and moves the cursor 6 below its bottom. A width of 0 turns
    // wrapping off. Markup, format and width come before height() is asked, as the step down
    // depends on them.
    template <class Field> Ref<Field> show(const std::string& markup, const TextFormat& format, double width = 0)
    {
        const auto field = make<Field>();
        field->htmlText = markup;
        field->format = format;
        field->wordWrap = width > 0;
        field->setWidth(width);
        field->x = x;
        field->y = y;
        y += field->height() + 6;
        app.stage->add(field);
        return field;
    }

    App app { 1 };
    double x = 10;
    double y = 5;
};

TEST_F(TextGallery, hasADifferentLookForEachFaceOfTheGame)
{
    // A set keeps equal pictures once, so two faces drawn with the same glyphs would leave fewer
    // than five.
    std::set<std::string> looks;
    for (const char* face : { "长城中隶体", "隶书", "迷你简铁筋隶书", "方正粗圆", "Tahoma" }) {
        Picture picture(100, 40);
        picture.draw(*show<TextField>("赵云", { .font = face, .size = 30 }));
        looks.insert(picture.png());
    }
    EXPECT_EQ(looks.size(), 5U);
}

/** Saves a picture for inspection. */
TEST_F(TextGallery, showsEveryKindOfText)
{
    const std::uint32_t gold = 0xFFEA97;
    for (const char* face : { "长城中隶体", "隶书", "迷你简铁筋隶书", "方正粗圆", "Tahoma" })
        show<TextField>(
            std::string(face) + " 主公要攻打长安城吗？Lv.27 <b>粗 bold</b> <i>斜 italic</i> <u>线 underline</u>",
            { .font = face, .size = 24, .color = gold });

    const TextFormat format { .font = "长城中隶体", .size = 20, .color = gold };
    const double below = y;
    show<TextField>(
        "<font color='#ff00'>#ff00</font> <font size='30'>大</font> <font face='隶书'>隶书</font> 1 < 2", format);
    show<TextField>(
        "左<p align='center'>居中的文字很长，到了边上就换行，换行以后仍然居中</p><p align='right'>右</p>", format, 420);
    auto wide = format;
    wide.letterSpacing = 5;
    wide.leading = 10;
    show<TextField>("字距 5<br>行距 10", wide);
    show<TextField>(
        "花费 <img src='class_CIcon_coin'/> 300 或 <img src='class_CIcon_coin' width='40' height='40'/> 20", format);
    // The filter is set after show() has moved the cursor, so the glow takes no room in the
    // column.
    show<TextField>("发光的字", { .font = "隶书", .size = 30, .color = gold })->filters = { make<GlowFilter>() };

    x = 490;
    // The right column starts beside the second block, below the five wide lines of faces.
    y = below;
    const auto record = make<TextFlow>();
    record->format = { .font = "Tahoma", .size = 20, .color = 0xFFFFFF, .leading = 6 };
    record->setWidth(460);
    record->x = x;
    record->y = y;
    record->append(
        "<font color='#86FF6B'><a href='event:1|赵云'><font color='#ffff00'>赵云</font></a>: 谁来帮我攻打长安城？"
        "<img src='class_CIcon_coin'/> 有赏</font><font color='#999999'>  09:05:03</font>");
    record->append("系统：马超加入了帮会");
    app.stage->add(record);

    // The record was not placed by show(), so the cursor has to be moved past it here.
    y += record->height() + 10;
    const TextFormat typed { .font = "Tahoma", .size = 22 };
    const auto password = show<InputField>("secret", typed, 300);
    password->password = true;
    show<InputField>("<font color='#ff0000'>请输入联系方式</font>", typed, 300);
    const auto letter = show<InputField>("第一行\r第二行很长，到了边上就换行", typed, 300);
    for (const auto& field : { password, letter })
        field->border = field->background = true;
    app.stage->setFocus(letter);
    letter->selectAll();

    Picture picture(960, 640, false, 0xFF2B1A12);
    picture.draw(*app.stage);
    std::filesystem::create_directories("build/pictures");
    EXPECT_TRUE(picture.savePng("build/pictures/texts.png"));
}

}

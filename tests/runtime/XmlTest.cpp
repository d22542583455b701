/*
 * Reads XML and checks the tree it gives, including what becomes of broken, very deep and damaged
 * input.
 */
#include "runtime/data/Xml.h"

#include "Mutation.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

const std::string chat = "\xEF\xBB\xBF<?xml version=\"1.0\"?>\n<!-- chat --><data><port>8181</port>"
                         "<head>a &lt;b> <![CDATA[<c>]]></head><icon id='xiao'/><icon id=\"ku&amp;\"/></data>";

TEST(Xml, readsElementsTextsAndAttributes)
{
    const auto data = readXml(chat);
    EXPECT_EQ(data.name, "data");
    EXPECT_EQ(data["port"].text, "8181");
    EXPECT_EQ(data["head"].text, "a <b> <c>");
    EXPECT_EQ(data["icon"].attributes.at("id"), "xiao");
    EXPECT_EQ(data.children.back().attributes.at("id"), "ku&");
    // A child that is missing reads as an empty element, so look-ups can be chained.
    EXPECT_EQ(data["host"]["name"].text, "");
}

TEST(Xml, givesNothingForWhatIsNone)
{
    for (const auto* text : { "", "{}", "<data>", "<a></b>" })
        EXPECT_FALSE(readXml(text)) << text;
    // A reader that called itself for each of the 100000 levels could run out of stack.
    std::string deep;
    for (int i = 0; i < 100000; ++i)
        deep += "<a>";
    for (int i = 0; i < 100000; ++i)
        deep += "</a>";
    EXPECT_TRUE(readXml(deep));
}

TEST(Xml, survivesDamage) { feedDamaged({ chat, "<a><b c='1'>x</b><b c='2'/></a>" }, readXml); }

}

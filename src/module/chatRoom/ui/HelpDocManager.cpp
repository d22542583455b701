/*
 * Turns the help table into menus of markup, one level at a time. getHelpString takes the top
 * entries or the children of one entry, and both ways look entries up through getHelpObj. Each
 * link's target is the help key, a bar and the entry's id, so a tapped link names the next menu to
 * ask for. The font size stays a placeholder until the whole menu is joined.
 */
#include "HelpDocManager.h"

#include "app/LanguageInfo.h"
#include "runtime/display/Stage.h"
#include "services/Split.h"

namespace game {

namespace {

constexpr auto helpGap = "      ";

// The id "1_0" has one underscore and so depth 2; getHelpObj then finds it in "layer1" under
// "i1_0".
int helpDepthOf(const std::string& id) { return 1 + static_cast<int>(std::ranges::count(id, '_')); }

std::string helpText(const std::string& text, int depth)
{
    constexpr const char* _textColor[] = { "24FF00", "86C862", "72EBEF", "72EBEF" };
    return std::string(R"(<font color="#)") + _textColor[std::min(depth, 3)] + R"(" size="[size]">)" + text + "</font>";
}

std::string helpLink(const Value& entry, const std::string& text, int depth)
{
    return std::string(R"(<a href="event:)") + HelpDocManager::helpFlagString + '|' + entry["id"].toText() + R"(">)"
        + helpText(text, depth) + "</a>";
}

std::string helpChoice(const Value& entry, int depth)
{
    const auto text = entry["value"].toText();
    // An entry with neither children nor a link stays plain text. With `exten` the text stays
    // plain too, but a link in the colour of the level above follows it.
    if (entry["nlnum"].toInt() == 0 && !entry["link"])
        return helpText(text, depth);
    if (entry["exten"].toInt())
        return helpText(text, depth) + helpLink(entry, LanguageInfo::text("chatroomHelpMore"), depth - 1);
    return helpLink(entry, text, depth);
}

}

Value HelpDocManager::getHelpObj(const std::string& id) const
{
    return docObj["layer" + std::to_string(helpDepthOf(id) - 1)]["i" + id];
}

std::string HelpDocManager::getHelpString(const std::string& id) const
{
    if (!docObj)
        return {};
    const auto menu = id.empty() ? topMenu() : menuOf(id);
    return BaseFun::join(BaseFun::split(menu, "[size]"), app().stage->dotsPerInch >= 250 ? "28" : "24");
}

std::string HelpDocManager::topMenu() const
{
    std::vector<std::string> links;
    for (int index = 0; index < docObj["layer0"]["inum"].toInt(); ++index)
        if (const auto entry = getHelpObj(std::to_string(index)))
            links.push_back(helpLink(entry, entry["value"].toText(), 0));
    return LanguageInfo::text("chatroomHelpPrompt") + BaseFun::join(links, helpGap);
}

std::string HelpDocManager::menuOf(const std::string& id) const
{
    const int depth = helpDepthOf(id);
    // Children lie in the layer numbered `depth`: those of "1_0" are in "layer2", so `layernum`
    // must be at least 3.
    if (depth >= docObj["layernum"].toInt())
        return {};
    std::vector<std::string> choices;
    for (int index = 0, count = getHelpObj(id)["nlnum"].toInt(); index < count; ++index)
        if (const auto child = getHelpObj(id + '_' + std::to_string(index)))
            choices.push_back(helpChoice(child, depth));
    if (choices.empty())
        return {};
    return (depth == 1 ? LanguageInfo::text("chatroomHelpPrompt") : "") + BaseFun::join(choices, helpGap);
}

}

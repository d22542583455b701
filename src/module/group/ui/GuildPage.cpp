/*
 * Builds a guild page from a layout text: language texts are filled in, the controls are created,
 * and two of them are fitted to the stage. Derived pages attach their buttons with onClick and
 * send what the player asks for with request, which hands one record to the root view. memberRows
 * is shared by the page of the own guild and the page of another guild.
 */
#include "GuildPage.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/group/constInfo/GroupCfg.h"
#include "module/group/view/GroupView.h"
#include "runtime/text/Markup.h"
#include "toolkit/ObjectUtils.h"
#include "words/codes.h"

namespace game {

GuildPage::GuildPage(GroupView& root, std::string layout)
    : root(root)
{
    const bool hasBack = layout.find("var=\"back\"") != layout.npos;
    const bool hasContent = layout.find("var=\"content\"") != layout.npos;
    // Going from the last brace to the first, a replacement shifts text that is already done. For
    // "{key}" at 10, the length is 14 - 10 + 1 = 5 and the key is the 3 letters from 11.
    for (auto start = layout.rfind('{'); start != layout.npos; start = layout.rfind('{', start - 1)) {
        const auto length = layout.find('}', start) - start + 1;
        layout.replace(start, length, escaped(LanguageInfo::text(layout.substr(start + 1, length - 2))));
    }
    createView(layout);

    const auto stage = ConstInfo::getInstance().gameSize();
    if (hasBack) {
        controls.get("back").setWidth(stage.x);
        controls.get("back").setHeight(stage.y);
    }
    if (hasContent) {
        // Added to the layout's own position, so an offset given there is kept.
        controls.get("content").x += half(stage.x - GroupCfg::stageW);
        controls.get("content").y += half(stage.y - GroupCfg::stageH);
    }
}

void GuildPage::onClick(const std::string& var, const Handler<kit::Button&>& onClicked) const
{
    controls.get<kit::Button>(var).clickHandler = onClicked;
}

void GuildPage::request(int type, std::vector<Field> fields) const
{
    fields.insert(fields.begin(), { "name", type });
    root.phpHnadler(record(std::move(fields)));
}

// A post that is neither leader nor deputy gets the word for a plain member. Missing contributions
// count as 0, so the text keeps its form, such as "0/250".
Value memberRows(const Value& guild)
{
    const auto rows = list();
    for (const auto& [id, member] : guild["member"].fields()) {
        const int post = member["post"].toInt();
        const auto* word = post == GuildPost::leader ? "group_bangzhu"
            : post == GuildPost::deputy              ? "group_fubangzhu"
                                                     : "group_chengyuan";
        rows.push(record({ { "id", id }, { "name", escaped(member["name"].toText()) }, { "post", post },
            { "zhiwu", LanguageInfo::text(word) }, { "huoyue", member["huoyue"].toNumber() },
            { "contriNum",
                escaped(
                    member["contri"].otherwise(0).toText() + '/' + member["totalcontri"].otherwise(0).toText()) } }));
    }
    return ObjectUtils::sortByName(rows, "post");
}

}

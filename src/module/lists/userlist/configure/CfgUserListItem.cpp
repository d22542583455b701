/*
 * Derives the grid's columns and the header's titles of the player list from one table, so that
 * order, column ids and widths are kept in one place. The grid asks makeUserCell for a renderer by
 * column: the head column gets a portrait with the rank on it, the others get plain words. The
 * header has one title fewer than the grid has columns, because the name title stands above the
 * portrait too.
 */
#include "CfgUserListItem.h"

#include "app/LanguageInfo.h"
#include "module/lists/userlist/api/userDB.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

struct UserColumnEntry {
    int column;
    const char* title; // suffix of the title's key
    double widthRatio;
    const char* helpClassName = "";
};

constexpr UserColumnEntry shownUserColumns[] {
    { UserColumn::head, "", 0.1 },
    { UserColumn::nickName, "nickName", 0.1667, "CPublic_btn_refresh" },
    { UserColumn::nationalPower, "nationalPower", 0.1198, "CPublic_btn_help" },
    { UserColumn::gen, "gen", 0.1875, "CDsp_Spr_Help0" },
    { UserColumn::gainPower, "gainPower", 0.1458 },
    { UserColumn::userGroup, "group", 0.1769 },
    { UserColumn::honor, "honor", 0.1044 },
};

class UserListHeadCellRender final : public FramedCellRender {
public:
    void draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data) override
    {
        const auto& lord = dynamic_cast<const userDB&>(*data);
        const auto rank = outlinedText(lord.ranking(), mainFormat(24, lord.color()));
        // The rank sits in the portrait's lower right corner. A rank wider than the portrait
        // starts at x 0 instead of running out on the left.
        drawFramed(canvas, Resource::getInstance().GetHeroHeadPath(Resource::RESTYPE_HEROHEAD_MINI, lord.headId()),
            rank, { 1.0 * std::max(0, side - rank->width), side - rank->height + 2.0 });
    }
};

Ref<CellRender> makeUserCell(const DGColumn& column)
{
    if (column.column == UserColumn::head)
        return make<UserListHeadCellRender>();
    return make<WordsCellRender>();
}

}

ListGrid::Setup CfgUserListItem::gridSetup()
{
    ListGrid::Setup setup { .makeRender = makeUserCell };
    for (const auto& entry : shownUserColumns)
        setup.columns.push_back({ .column = entry.column, .widthRatio = entry.widthRatio });
    return setup;
}

std::vector<HeaderRender::Title> CfgUserListItem::titles()
{
    std::vector<HeaderRender::Title> all;
    // Skips the head entry, which therefore has to stay first in the table. Title positions are
    // one lower than table positions: nickName is title 0, and UserList relies on that with
    // titleAt(0).
    for (const auto& entry : std::span(shownUserColumns).subspan(1))
        all.push_back({ .textField = LanguageInfo::text(std::string("userList_DG_fieldName_") + entry.title),
            .labelIndex = entry.column,
            .widthRatio = entry.widthRatio,
            .helpBut = entry.helpClassName });
    auto& name = all.front();
    name.widthRatio = 0.2771; // also spans the head column
    // On a stage 640 wide, the title is 177.3 wide and its label is offset by 104.
    name.labelOffX = static_cast<int>(ConstInfo::getInstance().STAGEW * name.widthRatio * 0.5865);
    name.restsDescending = true;
    name.buttonRatio = 0.66;
    return all;
}

}

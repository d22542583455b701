/*
 * Lays out the two bands, keeps track of the selected tile and loads the pictures one at a time. A
 * derived tab paints its page and then calls `showTiles`, which must come before any selection, as
 * `select` needs both the frame and the tiles. A tap on another tile selects it; a tap on the
 * selected one opens its message box, whose second button leads to `begin`.
 */
#include "MissionTab.h"

#include "app/ModuleName.h"
#include "module/missions/constInfo/MissionNames.h"
#include "module/missions/stateswitch/SwitchMission.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr double bandsTop = 136;
constexpr double infoHeight = 136;

}

// `info` is placed by `infoBand`, so the bands must stay declared before it in the class.
MissionTab::MissionTab(const MissionLists& lists)
    : lists(lists)
    , listBand { 0, bandsTop, 1.0 * STAGE_WIDTH, STAGE_HEIGHT - bandsTop - infoHeight }
    , infoBand { 0, STAGE_HEIGHT - infoHeight, 1.0 * STAGE_WIDTH, infoHeight }
    , back(placed(make<TapCanvas>(Point { 1.0 * STAGE_WIDTH, STAGE_HEIGHT - bandsTop }), { 0, bandsTop }))
    , info(make<ScrollCanvas>(Rectangle { 24, infoBand.y + 12, STAGE_WIDTH - 220.0, infoHeight - 24 }))
{
    moduleName = ModuleName::Missions;
    mouseEnabled = false;
    // `back` starts at `bandsTop`, so the bands are painted from its own y 0, not at their stage
    // positions.
    back->paintArt("CPublic_bk_black", { 0, 0, listBand.width, listBand.height });
    back->paintArt("CPublic_bk_xinxi", { 0, listBand.height, infoBand.width, infoBand.height });
    add(back);
    add(info);
}

void MissionTab::release()
{
    pictureChain = nullptr;
    KillURL(loadResourceId);
    removeFromParent();
    CUi::release();
}

void MissionTab::showTiles(const Ref<TapCanvas>& onPage, std::vector<Tile> shown, double frameSize)
{
    page = onPage;
    tiles = std::move(shown);
    // Made once; later pages only move it.
    if (!frame) {
        frame = ornament("CPublic_bk_select", { 0, 0, frameSize, frameSize });
        page->add(frame);
    }
    select(0);
    // A new chain disables the callbacks of the former page, whose indexes would otherwise be
    // applied to the new tiles.
    pictureChain = make<Object>();
    KillURL(loadResourceId);
    loadPicture(0);
}

void MissionTab::pressTile(std::size_t index)
{
    if (index == selectedIndex) {
        showAllDetail();
    } else {
        select(index);
        onTileChosen();
    }
}

void MissionTab::select(std::size_t index)
{
    selectedIndex = index;
    const auto& picture = tiles.at(index).picture;
    // Centres the frame on the picture: for a picture 80 wide at x 10, a frame 84 wide goes to x
    // 8.
    frame->x = picture.x + half(picture.width - frame->width());
    frame->y = picture.y + half(picture.height - frame->height());
    describe(selected());
}

void MissionTab::showLines(const std::vector<std::string>& lines)
{
    std::string text;
    // Breaks go only between lines with text: "a", "" and "b" give "a<br>b".
    for (const auto& line : lines)
        if (!line.empty())
            text += (text.empty() ? "" : "<br>") + line;
    info->showLines(mainMarkup(text, 24, "#ffffff"), {}, {}, STAGE_WIDTH - 240);
}

void MissionTab::showAllDetail()
{
    const auto& mission = selected();
    AddMsg(mission.taskobj["detail"].toText(),
        { .title = mission.taskobj["name"].toText(),
            .btns = boxButtons(mission),
            .onAnswer = whileOpen(&MissionTab::msgBtnsCallback, mission.taskobj) });
}

void MissionTab::msgBtnsCallback(const Value& task, const MsgAnswer& answer)
{
    if (answer.button == 1)
        begin(task);
}

void MissionTab::loadPicture(std::size_t index)
{
    if (index >= tiles.size())
        return;
    // Each callback asks for the next picture, and a failed load moves on as well, so one missing
    // picture doesn't hold up the rest.
    auto onLoaded = handler(this, &MissionTab::onPicture, index);
    auto onFailed = handler(this, &MissionTab::skipPicture, index);
    onLoaded.condition = onFailed.condition = pictureChain.get();
    loadResourceId = LoadResource(missionPicturePath(tiles[index].mission.taskobj), onLoaded, onFailed);
}

void MissionTab::onPicture(std::size_t index, const Value& picture, const Ref<WebRequest>&)
{
    const auto& [mission, area] = tiles[index];
    page->paintPicture(Ref<Picture>(picture.as<Picture>()), area, mission.cando ? 1 : 0.5);
    if (SwitchMission::getInstance().missionType == SwitchMission::reverseTask)
        page->paintArt("Mission_bk_reverseTask", area);
    loadPicture(index + 1);
}

}

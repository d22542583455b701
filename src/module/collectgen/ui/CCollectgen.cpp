/*
 * Shows the codex as a grid of portraits, either of one group or of the generals that can be
 * collected now. `init` builds the page and asks for data; `GetDataOk` makes the `codex`, chooses
 * the first view and watches the collected set. A change of view goes through `buttonClick`, which
 * clears the choice and rebuilds the grid, while the portraits are painted into their cells as
 * they arrive. Collecting only posts an order; its result comes back through `DataChange`, which
 * redraws what has changed.
 */
#include "CCollectgen.h"

#include "app/LanguageInfo.h"
#include "module/collectgen/constInfo/CollectgenNames.h"
#include "services/CreateFilters.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"
#include "words/earnedItems.h"

namespace game {

namespace {

constexpr int columnWidth = 212, headSize = CollectionPage::square;

/** The grid positions of the portraits in one view. */
struct CodexGrid {
    // A stage 1136 wide leaves 894: 9 columns, and the remaining 3 give a gap of (3 + 15) / 10 +
    // 13 = 14 in whole numbers. `gap` is computed from `columns`, so the members must stay
    // declared in this order.
    CodexGrid(int stageWidth, int stageHeight, int heads)
        : columns((stageWidth - 242) / 99)
        , gap(((stageWidth - 242) % 99 + 15) / (columns + 1) + 13)
    {
        const int height = stageHeight - 225, fitting = height / pitch();
        // With fewer heads than four full rows, frames fill the visible height, plus one more row
        // if enough space is left. Otherwise the rows are rounded up: with 9 columns, 36 heads
        // take 4 rows and 37 take 5.
        rows = heads < 4 * columns ? fitting + (height - fitting * pitch() - 15 >= gap)
                                   : (heads + columns - 1) / columns;
    }

    int pitch() const { return headSize + gap; }
    Rectangle cell(int index) const
    {
        return { 1.0 * gap + pitch() * (index % columns), 1.0 * gap + pitch() * (index / columns), headSize, headSize };
    }

    int columns, gap, rows;
};

}

void CCollectgen::init()
{
    if (isOpen())
        return;
    CUi::init();
    windownInit();
    askData({ .player = "2.gens|4", .tables = "generalConProp.data|gensort.data" }, whileOpen(&CCollectgen::GetDataOk));
}

void CCollectgen::release()
{
    if (!isOpen())
        return;
    // Dropped first, since a portrait arriving later would be painted through `page`, which is
    // cleared below.
    loads->drop();
    removeAll();
    page = nullptr;
    tabs = nullptr;
    codex = Codex();
    profile = {};
    headArr.clear();
    CUi::release();
}

void CCollectgen::GetDataOk(const Value& data)
{
    codex = Codex(data);
    profile = data["4"];
    // Remembered before the watch starts, so that `DataChange` has a set to compare with.
    lastCollected = earnedItems(profile["collects"]);
    type = codex.genDataArr.empty() ? 0 : collectable;
    // Called directly, because `onView` ignores a view that is already the current `type`.
    buttonClick();
    page->showShare(Value(codex.percentage()).toText());
    watchData({ "4.collects" }, whileOpen(&CCollectgen::DataChange));
}

void CCollectgen::windownInit()
{
    page = make<CollectionPage>(LanguageInfo::text("collectgen_title"),
        Rectangle { columnWidth, 95, STAGE_WIDTH - 232.0, STAGE_HEIGHT - 235.0 },
        LanguageInfo::text("collectgen_shouJi"), handler(this, &CCollectgen::close));
    page->frame->paintArt("CPublic_line_apart", { columnWidth - 6, 95, 4, STAGE_HEIGHT - 235.0 });
    page->action->onTap.add(handler(this, &CCollectgen::phpCollectClick));
    add(page);
    tabs = placed(make<TapCanvas>(Point { columnWidth - 10, 400 }), { 0, 98 });
    add(tabs);
    const auto toCollectable = make<button>();
    toCollectable->setLabel(LanguageInfo::text("collectgen_keShouJi"));
    toCollectable->onTap.add(handler(this, &CCollectgen::onView, collectable));
    add(placed(toCollectable, { STAGE_WIDTH - 45 - toCollectable->width(), 22 }));
}

void CCollectgen::onView(int view)
{
    if (std::exchange(type, view) != view)
        buttonClick();
}

void CCollectgen::buttonClick()
{
    PlaySound("CSound_btnClick");
    // The old choice is cleared before the grid is rebuilt, as `gridRefresh` may already choose
    // the first head.
    page->select({});
    chosenId = -1;
    paintTabs();
    page->describe(LanguageInfo::text(
        type == collectable ? "collectgen_shouJiTiaoJian" : "collectgen_explain" + std::to_string(type)));
    gridRefresh();
}

void CCollectgen::paintTabs()
{
    tabs->reset({ columnWidth - 10, 400 });
    for (int tab = 0; tab < Codex::wiJiangTypeNum; ++tab) {
        const Rectangle row { 20, 50.0 * tab, 172, 48 };
        const bool isShown = tab == type;
        tabs->paintArt(isShown ? "SDsp_Spr_SelectedShopTable" : "CDsp_Spr_NoSelectedShopTable", row, isShown ? 1 : 0.5);
        tabs->paintText(LanguageInfo::text("collectgen_label" + std::to_string(tab)),
            mainFormat(28, isShown ? 0xFFFFFF : 0x999088), row);
        tabs->addArea(row, handler(this, &CCollectgen::onView, tab));
    }
}

void CCollectgen::gridRefresh()
{
    if (type == collectable)
        codex.dataSelect();
    const auto ids = type == collectable ? codex.genDataArr : codex.group(type);
    const CodexGrid grid(STAGE_WIDTH, STAGE_HEIGHT, static_cast<int>(ids.size()));
    auto& canvas = page->grid->reset({ 0, 1.0 * grid.pitch() * grid.rows + grid.gap });
    const auto cellFrame = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_bk_prop"), headSize, headSize);
    for (int index = 0; index < grid.rows * grid.columns; ++index)
        canvas.paintPicture(cellFrame, grid.cell(index), 0.5);

    // Portraits still loading for the previous view would land in cells that now belong to other
    // generals.
    loads->drop();
    headArr.clear();
    for (const int id : ids) {
        const int index = static_cast<int>(headArr.size());
        headArr.push_back({ id, grid.cell(index) });
        canvas.addArea(headArr.back().cell, handler(this, &CCollectgen::spClickEvt, index));
        loadHead(headArr.back(), &CCollectgen::GetGenHeadOk);
    }
    // Once the player has sent a collect order, the first head is chosen by itself, unless the
    // grid was dragged.
    if (type == collectable && !ids.empty() && ISCollect && !canvas.wasDragged())
        spClickEvt(0);
}

void CCollectgen::loadHead(const Head& head, void (CCollectgen::*onArrival)(Head, const Ref<Picture>&))
{
    if (const auto row = codex.row(head.id))
        loads->load(headPath(row["headPic"].toInt()), handler(this, onArrival, head));
}

void CCollectgen::GetGenHeadOk(Head head, const Ref<Picture>& picture)
{
    auto& canvas = *page->grid->page;
    if (type == collectable || codex.isCollected(head.id)) {
        canvas.paintPicture(picture, head.cell);
        return;
    }
    // Filtered into a new picture so that the loaded one stays unchanged.
    const auto pale = make<Picture>(picture->width, picture->height);
    pale->applyFilter(
        *picture, { 0, 0, 1.0 * pale->width, 1.0 * pale->height }, {}, *CreateFilters::CreateColorMatrixFilter(0, -75));
    canvas.paintPicture(pale, head.cell, 0.5);
    canvas.paintArt("collectgen_lock", head.cell, 0.5);
}

void CCollectgen::RefreshHeadOk(Head head, const Ref<Picture>& picture)
{
    PlaySound("CSound_collectgen");
    page->grid->page->paintPicture(picture, head.cell);
}

void CCollectgen::spClickEvt(int index)
{
    const auto [id, cell] = headArr[index];
    page->select(cell);
    chosenId = id;
    if (type == collectable) {
        page->describe(codex.textDescription(id, false) + LanguageInfo::text("collectgen_shouJiTiaoJian"));
    } else if (codex.isCollectable(id)) {
        page->describe(codex.textDescription(id, false));
    } else {
        const bool isCollected = codex.isCollected(id);
        page->describe(
            codex.textDescription(id, !isCollected), isCollected ? "collectgen_yiShouJi" : "collectgen_weiShouJi");
        return;
    }
    // Reached only for generals that can be collected; the last branch returns before it.
    page->action->visible = true;
}

void CCollectgen::phpCollectClick()
{
    PlaySound("CSound_btnClick");
    // With nothing chosen `chosenId` is -1, which stands for no general, so the id is empty and no
    // order goes out.
    const auto gid = codex.gidOf(chosenId);
    if (gid.empty())
        return;
    postOrder(CollectgenEventType::CollectgenOrder, CollectgenEventType::Collect, record({ { "gid", gid } }));
    ISCollect = true;
}

void CCollectgen::DataChange()
{
    const auto collected = earnedItems(profile["collects"]);
    // A notice that leaves the set as it was is ignored, which spares the redraw and the sound.
    if (std::exchange(lastCollected, collected) != collected)
        refresh();
}

void CCollectgen::refresh()
{
    // Copied before `dataSelect`, because only a comparison of both states tells who is newly
    // collected.
    const auto before = codex;
    codex.dataSelect();
    page->showShare(Value(codex.percentage()).toText());
    if (type == collectable) {
        // `buttonClick` resets `chosenId`, so it is kept here; a general just collected has left
        // the list and isn't found again.
        const int chosen = chosenId;
        buttonClick();
        if (const auto head = std::ranges::find(headArr, chosen, &Head::id); head != headArr.end())
            spClickEvt(static_cast<int>(head - headArr.begin()));
        return;
    }
    for (int index = 0; index < std::ssize(headArr); ++index) {
        const auto head = headArr[index];
        if (before.isCollected(head.id) || !codex.isCollected(head.id))
            continue;
        // Wipes the pale portrait and its lock, since the full one is painted into the cell only
        // when it has loaded.
        page->grid->page->picture()->fill(head.cell, 0);
        loadHead(head, &CCollectgen::RefreshHeadOk);
        // Choosing the head again brings its text and mark up to date.
        if (head.id == chosenId)
            spClickEvt(index);
    }
}

void CCollectgen::close()
{
    PlaySound("CSound_btnClick");
    postOrder(CollectgenEventType::CollectgenOrder, CollectgenEventType::Close);
}

}

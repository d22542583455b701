/*
 * Lets the player pick an opponent from a paged list and fires `onStart` when the fight button is
 * tapped. The ten cells are built once and refilled by showPage, so a cell stands for a place on
 * the page, not for an opponent. The selected record is found from the page and the place
 * together. Head pictures arrive through a callback into a map that the pages share, and onHead
 * hands each one to the cells that show that head.
 */
#include "CPetFight.h"

#include "app/LanguageInfo.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/StageCover.h"
#include "toolkit/SureButton.h"
#include "toolkit/UIMakerFunction.h"
#include "words/words.h"

namespace game {

namespace {

constexpr int opponentsOfPage = 10, opponentsOfRow = 5;
constexpr Point opponentsFrame { 147.5, 160 };

}

CPetFightCell::CPetFightCell()
    : TapCanvas({ 148, 196 })
    , nameText(make<ValueBand>(
          Rectangle { 0, -3, opponentsFrame.x, 0 }, mainFormat(20), Filters { UIMakerFunction::TextGlowfilter }))
    , countText(make<ValueBand>(Rectangle { 0, 163, opponentsFrame.x, 0 }, mainFormat(22)))
{
    paintArt("CPublic_head_bk", { 0, 0, opponentsFrame.x, opponentsFrame.y });
    paintArt("C_TextFieldBack4", { 4, 0, opponentsFrame.x - 8, 26 }); // for the name, over the frame's crest
    add(head);
    add(nameText);
    add(countText);
}

void CPetFightCell::Refresh(const Value& opponent)
{
    headPic = opponent["headPic"].toInt();
    nameText->setText(nameInMarkup(opponent["nickName"]));
    countText->setText(
        LanguageInfo::text("genDetails_wochongAtti") + "：" + std::to_string(opponent["wochongNum"].toInt()));
}

void CPetFightCell::setHead(const Ref<Picture>& picture) const
{
    head->picture = picture;
    DisplayUtils::cover(*head, { 9, 21, 128, 128 });
}

CPetFight::CPetFight()
    : mark(BaseFun::GetObjByClassName("CPublic_Sp_HongQuan"))
{
    const auto stage = ConstInfo::getInstance().gameSize(), offset = ScreenFrame::offset();
    const auto frame
        = make<ScreenFrame>(LanguageInfo::text("genDetails_selectFightUser"), handler(this, &CPetFight::hide));
    frame->reset(stage, opaqueBackground());
    frame->paintArt("CPublic_bk_topLine", { 0, 0, stage.x, 0 });
    frame->paintArt("CPublic_bk_black", { 0, offset.y + 80, stage.x, 550 });
    add(frame);

    for (int place = 0; place < opponentsOfPage; ++place) {
        const auto cell = cells.emplace_back(make<CPetFightCell>());
        cell->x = offset.x + 50 + 178 * (place % opponentsOfRow);
        cell->y = offset.y + 115 + 215 * (place / opponentsOfRow);
        cell->onTap.add(handler(this, &CPetFight::select, place));
        add(cell);
    }
    mark->mouseEnabled = false;
    add(mark);

    arrows->init({ "CPublic_but_yellowPre", "CPublic_but_yellowNext", 25 });
    arrows->name = "change";
    arrows->x = half(stage.x - arrows->width());
    arrows->y = offset.y + 555;
    arrows->onTap.add(handler(this, &CPetFight::turn));
    add(arrows);

    const auto fight = sureButton(LanguageInfo::text("genDetails_pet_fightstart"));
    fight->name = "fight";
    fight->x = offset.x + 910 - fight->width();
    fight->y = arrows->y;
    fight->onTap.add(handler(this, &CPetFight::start));
    add(fight);
}

void CPetFight::Refresh(const Value& opponents)
{
    data = opponents;
    // pageCount is at least 1, so an empty list still leaves page 0. With 25 records and page 2
    // shown, a new list of 12 has two pages, so the view moves to page 1.
    nowShowPage = std::min(nowShowPage, pageCount() - 1);
    arrows->visible = pageCount() > 1;
    showPage();
}

Value CPetFight::nowSelectUserData() const { return data[nowShowPage * opponentsOfPage + nowSelectIndex]; }

int CPetFight::pageCount() const { return std::max(1, (int(data.size()) + opponentsOfPage - 1) / opponentsOfPage); }

void CPetFight::showPage()
{
    int place = nowShowPage * opponentsOfPage;
    for (const auto& cell : cells) {
        const auto opponent = data[place++];
        cell->visible = bool(opponent);
        if (!opponent)
            continue;
        cell->Refresh(opponent);
        // The first sight of a head adds a null entry and starts its load, so cells and pages that
        // share a head load it once. Passing that null on also clears the picture the cell had for
        // its previous opponent.
        const auto [head, isNew] = heads.try_emplace(cell->headPic);
        cell->setHead(head->second);
        if (isNew)
            loads->load(bigHeadPath(cell->headPic), handler(this, &CPetFight::onHead, cell->headPic));
    }
    // The selected place is kept if this page has a record there, else it falls back to the first.
    // Place 7 on a last page of two records becomes 0.
    select(nowSelectUserData() ? nowSelectIndex : 0);
}

void CPetFight::onHead(int headPic, const Ref<Picture>& picture)
{
    heads[headPic] = picture;
    for (const auto& cell : cells)
        if (cell->headPic == headPic)
            cell->setHead(picture);
}

void CPetFight::select(int cell)
{
    nowSelectIndex = cell;
    mark->x = cells[cell]->x + opponentsFrame.x - mark->width();
    mark->y = cells[cell]->y + opponentsFrame.y - mark->height();
}

void CPetFight::turn()
{
    if (arrows->click().empty())
        return;
    PlaySound("CSound_changePage");
    // Going back adds pageCount() - 1 instead of subtracting 1, so the remainder can't be
    // negative: from page 0 of 3, (0 + 2) % 3 gives page 2.
    nowShowPage = (nowShowPage + (arrows->click() == ItemTurnPage::PRE ? pageCount() - 1 : 1)) % pageCount();
    showPage();
}

}

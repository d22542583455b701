/*
 * Lays out the tip and the buttons along the bottom of the stage, shows those that the list's
 * options ask for, and reports which one a tap hits. The constructor creates and places the
 * buttons once and leaves them hidden; showButtons() then switches them on for one opening.
 * buttonAt() goes by that visibility and by isSureEnabled, so what is drawn and what reacts stay
 * in step.
 */
#include "GenListFooter.h"

#include "app/LanguageInfo.h"
#include "services/Drawing.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

namespace {

Ref<button> footerButton(const std::string& label)
{
    const auto made = make<button>();
    made->setLabel(LanguageInfo::text("genList_" + label + "But"));
    return made;
}

Ref<DisplayObject> quickRestButton()
{
    // The bun is painted on a clone, so the picture that pictureOf() returned stays plain.
    const auto picture = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_btn_red"), 62, 50)->clone();
    const auto bun = BaseFun::GetObjByClassName("CDsp_Spr_baozi");
    BaseFun::DrawToCanvas(picture, bun, half(picture->width - bun->width()), half(picture->height - bun->height()));
    const auto made = make<Bitmap>(picture);
    made->name = "QuickRestBm";
    return made;
}

}

// The entries of buttons must keep the order of the Button enum, which indexes them. sureBut is
// declared before buttons, so it exists when it is copied in as the first entry.
GenListFooter::GenListFooter()
    : stage(ConstInfo::getInstance().gameSize())
    , tipBack(BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_bk_topLine"), stage.x))
    , sureBut(footerButton("sureSelectGen"))
    , buttons { sureBut, footerButton("autoSelectGen"), footerButton("allSelectGen"), footerButton("batchPayTo"),
        footerButton("batchRest"), footerButton("batchPractice"), quickRestButton(), footerButton("banquetMinisters") }
{
    selectGensTipBm->y = stage.y - tipBack->height;
    add(selectGensTipBm);
    for (const auto& one : buttons) {
        one->y = stage.y - sureBut->height();
        add(one);
    }
    sureBut->x = stage.x - 120;
    // These two share a place, as showButtons() shows at most one of them. With the sure button at
    // 880 and a width of 100, this one goes to 880 - 100 - 10 = 770.
    placeLeftOf(autoSelect, sureBut->x);
    placeLeftOf(allSelect, sureBut->x);
    placeLeftOf(QuickRest, buttons[autoSelect]->x);
    for (const auto rightmost : { BatchPayTo, BatchRest, BanquetMinisters })
        placeLeftOf(rightmost, stage.x);
    placeLeftOf(BatchPractice, buttons[BatchRest]->x);
    hideButtons();
}

void GenListFooter::showButtons(const GenListStyle& opening, int rowCount)
{
    // With a maximum of 5 and 3 rows, the button for all is shown; with 8 rows, the automatic one.
    const bool takesAll = opening.control_selectMaxGensNum >= rowCount;
    buttons[sure]->visible = opening.isSelecting();
    buttons[allSelect]->visible = opening.isSelecting() && takesAll;
    buttons[autoSelect]->visible = opening.isSelecting() && !takesAll;
    buttons[BatchPayTo]->visible = opening.control_showBatchPayToBut;
    buttons[BatchRest]->visible = opening.control_showBatchRest;
    buttons[BatchPractice]->visible = opening.control_showBatchPractice;
    buttons[QuickRest]->visible = opening.control_showQuickRest;
    const auto& banquet = buttons[BanquetMinisters];
    banquet->visible = opening.control_showBanquetMinisters;
    // An earlier opening may have moved this button beside the banquet button, so the other branch
    // puts it back at the edge.
    if (banquet->visible)
        buttons[BatchRest]->x = banquet->x - banquet->width();
    else
        placeLeftOf(BatchRest, stage.x);
}

void GenListFooter::hideButtons()
{
    for (const auto& one : buttons)
        one->visible = false;
}

void GenListFooter::drawSureButByStatus(bool enabled)
{
    isSureEnabled = enabled;
    sureBut->setBackFilters(enabled ? tint::green() : tint::pale());
}

void GenListFooter::drawSelectTip(const std::string& text)
{
    // Each text gets a fresh clone, or it would be drawn over the previous words.
    selectGensTipBm->picture = text.empty() ? nullptr : tipBack->clone();
    if (text.empty())
        return;
    const auto words = BaseFun::createStrCacheBmd(mainMarkup(text, 25, "#FFEA97"));
    BaseFun::DrawToCanvas(selectGensTipBm->picture, words, 30, half(tipBack->height - words->height));
}

// A disabled sure button gives no result, so GenList::onMainContainClick() passes that tap on to
// the grid.
std::optional<GenListFooter::Button> GenListFooter::buttonAt(Point point) const
{
    for (int place = 0; place < std::ssize(buttons); ++place)
        if (buttons[place]->visible && (place != sure || isSureEnabled)
            && UIMakerFunction::IsMouseInArea(point, buttons[place]->outerBounds()))
            return static_cast<Button>(place);
    return {};
}

}

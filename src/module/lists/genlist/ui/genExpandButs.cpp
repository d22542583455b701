/*
 * Builds the action bar around a general's row and turns taps on its buttons into orders. show()
 * stores the row, moves the bar to it and picks a category; showButsByPow() then lays out the
 * buttons of that category and updates the tip, help icon and clock that depend on it. A tap
 * either switches to another category in place or closes the bar through callBackResult and passes
 * the order to onOrder. These steps read the stored row, so show() has to run first, and forget()
 * releases the row afterwards.
 */
#include "genExpandButs.h"

#include "app/LanguageInfo.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/genlist/configure/CfgGenListItem.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"

namespace game {

namespace {

Filters filtersOfBack(cfg_But_DspTree::Back back)
{
    using enum cfg_But_DspTree::Back;
    return back == green ? tint::green() : back == blue ? tint::blue() : back == pale ? tint::pale() : Filters();
}

/** A yellow text on the tip's background, which is scaled horizontally by `backShare`. */
Ref<Picture> barTip(const std::string& text, double backShare, int textOffset)
{
    constexpr double tipBackSX = 0.7;
    const auto back = BaseFun::GetObjByClassName("CMsgLineMov_Back");
    const auto tip = make<Picture>(back->width() * tipBackSX, back->height());
    // With a background 200 wide the tip is 140 wide: a share of 0.7 fills it, while 0.5 draws 100
    // and leaves the last 40 without background.
    BaseFun::DrawToCanvas(tip, back, 0, 0, backShare);
    const auto words = BaseFun::createStrCacheBmd(text, mainFormat(26, 0xFFFF00));
    BaseFun::DrawToCanvas(tip, words, textOffset + half(tip->width - words->width), half(tip->height - words->height));
    return tip;
}

}

genExpandButs::genExpandButs(const Ref<GenCellArt>& art)
    : W(static_cast<int>(ConstInfo::getInstance().STAGEW))
    , summary(make<GenSummary>(art))
    , helpBut(BaseFun::GetObjByClassName("CPublic_btn_help"))
{
    add(stageCover());
    add(mainContain);
    addBands();
    for (const auto& piece :
        std::initializer_list<Ref<DisplayObject>> { summary, msgTipBm, appointTipBm, cutclock, buttons, helpBut })
        mainContain->add(piece);

    appointTipBm->picture = barTip(LanguageInfo::text("genList_tip_appointStatus"), 0.5, -95);
    appointTipBm->x = W - appointTipBm->width() + 160;
    appointTipBm->y = half(H - appointTipBm->height());
    helpBut->name = "help";
    helpBut->useHandCursor = true;
    helpBut->x = W - helpBut->width() - 10;
    helpBut->onTap.add(handler(this, &genExpandButs::onHelpButClick));
    onTap.add(handler(this, &genExpandButs::onThisClick));
}

// The origin of mainContain is the row's lower edge, so with H = 65 the bands span -130 to -65
// above the row, -65 to 0 over the row itself and 0 to 65 below it, where the buttons stand. The
// middle one is split in two so that the last column stays uncovered below a strip 10 high.
void genExpandButs::addBands()
{
    const auto addBand = [&](const Ref<Picture>& picture, const Rectangle& area) {
        const auto band = make<Bitmap>(picture);
        DisplayUtils::cover(*band, area);
        mainContain->add(band);
        return band;
    };
    const double width = W;
    const double statusWidth = CfgGenListItem::columns().back().widthRatio * width + 10; // stays visible
    const auto bar = make<Picture>(W, H, false, opaqueBackground());
    BaseFun::drawInto(bar, BaseFun::GetObjByClassName("CDsp_Spr_SelectBar"), { 0, 0, width, H });
    const auto plain = make<Picture>(1, 1, false, selectedRowColor);
    addBand(bar, { 0, -2 * H, width, H });
    addBand(plain, { 0, -H, width - statusWidth, H });
    addBand(plain, { width - statusWidth, -H, statusWidth, 10 });
    // Flipping turns the band upwards about its y, which is why it is placed at H to fill 0 to H.
    addBand(bar, { 0, H, width, H })->scaleY = -1;
}

void genExpandButs::show(const Ref<genDB>& general, int mainContainY)
{
    row = general;
    mainContain->y = mainContainY;
    summary->show(row);
    showButsByPow(cfg_But_DspTree::categoryOf(*row));
    showMsgTip();
}

void genExpandButs::forget()
{
    row = nullptr;
    summary->forget();
}

void genExpandButs::showButsByPow(cfg_But_DspTree::Category shown)
{
    // Set first, because the help icon and the clock below read it.
    category = shown;
    buttons->removeAll();
    double left = 120;
    for (const auto* entry : cfg_But_DspTree::buttonsFor(*row, category)) {
        const auto choice = buttonOf(*entry);
        choice->x = left;
        left += choice->width() + 10;
        buttons->add(choice);
    }
    appointTipBm->visible = category == cfg_But_DspTree::FIEL_APPOINT;
    showHelpBut();
    showCutClock();
}

Ref<DisplayObject> genExpandButs::buttonOf(const cfg_But_DspTree::Button& entry)
{
    // A reference into the map, so assigning it below also fills the cache. A button is built at
    // its first use and reused with the same label and handler, so a name must stand for one
    // order.
    auto& choice = GdisplayDictionary[entry.name];
    if (choice)
        return choice;
    if (entry.label.empty()) {
        choice = BaseFun::GetObjByClassName("CDsp_But_Return");
    } else {
        const auto labelled = make<button>();
        labelled->setLabel(LanguageInfo::text(entry.label));
        labelled->setBackFilters(filtersOfBack(entry.back));
        labelled->mouseChildren = false;
        choice = labelled;
    }
    choice->name = logicNameOf(entry.key);
    choice->useHandCursor = true;
    choice->onTap.add(handler(this, &genExpandButs::onClickDisplayDict, entry.key));
    return choice;
}

void genExpandButs::showHelpBut()
{
    helpBut->visible = false;
    if (buttons->children().empty() || !cfg_But_DspTree::helpFor(category))
        return;
    const auto& last = *buttons->children().back();
    // The icon ends 10 from the right edge, so this demands a gap of more than 10 before it: with
    // W = 760 and an icon 40 wide, the last button must end before 700.
    helpBut->visible = last.x + last.width() + helpBut->width() + 20 < W;
    helpBut->y = half(last.height() - helpBut->height());
}

void genExpandButs::showCutClock()
{
    cutclock->visible = category == cfg_But_DspTree::FIEL_MYWORKING;
    if (!cutclock->visible)
        return;
    const auto left = make<Time>();
    // A negative rest is raised to 0 and a huge one cut to 1e12, so the clock gets a bounded
    // total.
    left->setTotal(std::clamp(workTimeLeft(row->genDataObj), 0.0, 1e12));
    clock->startCutDown(left);
    cutclock->x = W - cutclock->width() - helpBut->width() - 20;
}

void genExpandButs::showMsgTip()
{
    const auto message = row->genDataObj["workObj"]["msg"].toText();
    msgTipBm->visible = isAtWork(row->genDataObj) && !message.empty();
    if (!msgTipBm->visible)
        return;
    msgTipBm->picture = barTip(message, 0.7, 0);
    msgTipBm->x = half(W - msgTipBm->width());
    msgTipBm->y = H; // anywhere above, it would cover his figures
}

void genExpandButs::onClickDisplayDict(const std::string& key, TouchEvent& event)
{
    // Without this the tap would bubble up to the bar's own onTap, which closes it.
    event.stop();
    if (!row)
        return;
    if (key == genListEventType::GenOrder_practice_back)
        return showButsByPow(cfg_But_DspTree::FIEL_MYFREE);
    if (key != genListEventType::GenOrder_practice) {
        const auto general = row; // closing the bar resets `row`
        callBackResult();
        return onOrder(logicNameOf(key), general);
    }
    // Three cities open the submenu; with two the player gets a message and the bar stays open as
    // it was.
    if (GenListData::getInstance().Data_UserExp["getCityNum"].toInt() > 2)
        return showButsByPow(cfg_But_DspTree::FIEL_MYPRACTICE);
    AddMsg(LanguageInfo::text("genList_tip_cannotPractice"),
        { .title = LanguageInfo::text("genList_expButsName_practice") });
}

void genExpandButs::onHelpButClick(TouchEvent& event)
{
    event.stop();
    onOrder(logicNameOf(genListEventType::GenList_Help), cfg_But_DspTree::helpFor(category));
}

}

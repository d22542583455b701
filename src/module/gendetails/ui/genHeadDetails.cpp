/*
 * Builds and redraws the head panel of a general, and turns taps on it into explanations or
 * onAction signals. init creates the display objects, Refresh stores the general's data and
 * refresh draws from them, so a drawing needs both. Taps on the picture go through one handler
 * that tests areas, while the amulets, slots and buttons have handlers of their own that stop the
 * event first. release drops what init has made, after which init can build it again.
 */
#include "genHeadDetails.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/genRules.h"
#include "module/shell/lookUps.h"
#include "runtime/display/Picture.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "services/GeneralStats.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/UIMakerFunction.h"
#include "words/words.h"

namespace game {

namespace {

// The values index amuletConfig and the amulets vector, so both must keep this order.
enum Amulet { ordinaryAmulet, noAmulet, permanentAmulet };

constexpr std::pair<const char*, Point> amuletConfig[] { { "Ckmb_hsf", { 0, 15 } }, { "CNoAmulet", { 0, 15 } },
    { "Ckmb_hsf_forver", { -5, 0 } } };

// The permanent flag wins when both flags are 1. A flag with another value counts as no amulet.
Amulet amuletOf(const Value& general)
{
    if (general["protectWarForver"].toInt() == 1)
        return permanentAmulet;
    return general["protectWar"].toInt() == 1 ? ordinaryAmulet : noAmulet;
}

}

void genHeadDetails::init()
{
    CUi::init();
    // A second init without a release keeps the objects built before.
    if (main)
        return;
    mouseEnabled = false;
    main = make<Sprite>();
    main->onTap.add(handler(this, &genHeadDetails::OnClickMainSp));
    add(main);

    const auto canvas = make<Picture>(300, 430);
    BaseFun::drawInto(canvas, BaseFun::GetObjByClassName("CDsp_Spr_headnewbk"), { 0, 0, 290, 350 });
    main->add(make<Bitmap>(canvas));
    portrait = make<HeadPortrait>();
    portrait->x = 17;
    portrait->y = 69;
    main->add(portrait);

    const Filters glow { make<GlowFilter>(0, 6, 3) };
    nameText = addText({ 54, 8, 182, 0 }, 24); // beside the amulet
    nicknameText = addText({ 0, 36, 290, 0 }, 24);
    classText = addText({ 22, 278 }, 35, glow);
    elementText = addText({ 104, 278 }, 35, glow);
    helpButton = addControl("CPublic_btn_help", { 148, 283, 36, 36 }, handler(this, &genHeadDetails::askHelp));
    // askHelp sends this name as its action, so it replaces the art name that addControl has set.
    helpButton->name = "wjsxHelp";
    nicknameButton
        = addControl("CPublic_btn_nickName", { 242, 30, 34, 34 }, handler(this, &genHeadDetails::askNickname));
    nicknameButton->visible = false;
    // Pushed in the order of Amulet, and hidden until RefreshAmulet picks one.
    for (const auto& [art, pos] : amuletConfig) {
        amulets.push_back(addControl(art, { pos.x, pos.y, 54, 54 }, handler(this, &genHeadDetails::ClickAmulet)));
        amulets.back()->visible = false;
    }
    // The slots are just made here; refresh puts them on the panel once they have content.
    for (int index = 0; index < 4 && !noNeedWeapon; ++index) {
        slots.push_back(make<WeaponSlot>());
        slots.back()->onTap.add(handler(this, &genHeadDetails::OnClickWeapButton, index));
    }
}

// Takes down an open nickname box and stops the loading of pictures while the references still
// exist, and clears them afterwards. Setting main to null is what lets init build the panel again.
void genHeadDetails::release()
{
    if (portrait)
        portrait->stopLoading();
    if (nicknameBox && nicknameBox->isOnStage())
        HideTopLevel();
    if (nicknameBox)
        nicknameBox->Release();
    for (const auto& slot : slots)
        slot->stopLoading();
    nicknameBox = nullptr;
    amulets.clear();
    slots.clear();
    removeAll();
    main = nullptr;
    CUi::release();
}

Ref<DisplayObject> genHeadDetails::addControl(
    const std::string& art, const Rectangle& area, const Handler<TouchEvent&>& onTapped)
{
    const auto control = BaseFun::GetObjByClassName(art);
    control->name = art;
    DisplayUtils::cover(*control, area);
    control->onTap.add(onTapped);
    main->add(control);
    return control;
}

Ref<ValueBand> genHeadDetails::addText(const Rectangle& band, int size, const Filters& glow)
{
    const auto text = make<ValueBand>(band, mainFormat(size), glow);
    main->add(text);
    return text;
}

// Called before init, this just stores the data, since refresh returns without main.
void genHeadDetails::Refresh(
    const Value& general, const Value& row, bool hasIntelligence, bool isMine, const Value& amuletCost)
{
    curGenData = general;
    curGenConfData = row;
    genDetailDB = hasIntelligence;
    genDetailShowMyGen = isMine;
    removeAmuletCost = amuletCost;
    refresh();
}

void genHeadDetails::refresh()
{
    if (!main || !curGenData)
        return;
    RefreshGenDetail();
    RefreshAmulet();
    portrait->show(portraitLook());
    // The rows depend on the general's gtype. Row, slot and the keys props0 to props3 share one
    // index.
    const auto rows = weaponSlotsOf(curGenConfData["gtype"].toInt());
    for (std::size_t index = 0; index < slots.size(); ++index) {
        slots[index]->show(rows[index], curGenData["props" + std::to_string(index)]);
        if (!slots[index]->parent())
            main->add(slots[index]);
    }
}

// The result also serves as a condition: 0 means that he is not maimed.
double genHeadDetails::maimedSeconds() const { return genRules::IsGenMaimed(curGenData); }

bool genHeadDetails::isExcited() const { return !maimedSeconds() && curGenData["possessed_prop"]["level"].toInt() > 0; }

bool genHeadDetails::isPossessable() const
{
    return genDetailShowMyGen && pubinfo()["canPossessedGidResArr"].has(curGenData["id"].toText());
}

std::string genHeadDetails::nickname() const
{
    const auto text = decodedName(curGenData["nickName"]);
    // onNickname sends a single space to delete a nickname, so a space read back means that there
    // is none.
    return text == " " ? "" : text;
}

HeadPortrait::Look genHeadDetails::portraitLook() const
{
    HeadPortrait::Look look { .headPic = curGenConfData["headPic"].toInt(), .id = curGenData["id"].toInt() };
    look.badge = maimedSeconds() ? "canfeiing" : isExcited() ? "excitement" : "";

    const int level = curGenData["possessed"]["level"].toInt();
    const bool isPirate = genRules::isWohuaGen(curGenData), isPuppet = genRules::isPuppet(curGenData);
    // The player's own general must be listed in canPossessedGidResArr. Another's gets a frame if
    // his figures may be seen and he has a level above 0 or is a puppet or pirate; at level 0 and
    // neither of these, the look stays without a frame.
    if (!isPossessable() && !(!genDetailShowMyGen && genDetailDB && (level > 0 || isPuppet || isPirate)))
        return look;
    // A pirate or puppet gets no level in the look, and pirate goes before puppet.
    if (isPirate || isPuppet) {
        look.frame = isPirate ? "wohua" : "pupet";
    } else {
        look.frame = isOfficial(curGenConfData) ? "gensMagic" : "gensCrazy";
        look.level = level;
    }
    return look;
}

void genHeadDetails::RefreshGenDetail()
{
    const auto& row = curGenConfData;
    nameText->setText(
        generalName(row) + (row["z"] ? "（" + row["z"].toText() + "）" : ""), BaseFun::GetGenNameColor(row).color);
    classText->setText(pubinfo()["sortStr"][row["gtype"].toInt()].toText());
    elementText->setText(pubinfo()["fiveElementsArr"][row["attribute"].toInt()].toText());
    // The texts are set first because these positions add up their widths: a class text at 22 that
    // is 40 wide puts the element at 62.
    elementText->x = classText->x + classText->width();
    helpButton->x = elementText->x + elementText->width();
    nicknameButton->visible = nicknameText->visible = isShowNickname && genDetailShowMyGen;
    nicknameText->setText(escaped(nickname()));
}

void genHeadDetails::RefreshAmulet()
{
    // At most one amulet is shown, noAmulet having a picture of its own. Without genDetailDB there
    // is none.
    for (const auto& amulet : amulets)
        amulet->visible = genDetailDB && amulet == amulets[amuletOf(curGenData)];
}

// Listens to the whole panel. The badge is tested before the corner, and a tap that hits neither,
// or finds no matching state, shows the general's introduction.
void genHeadDetails::OnClickMainSp(TouchEvent& event)
{
    const auto isIn = [&](const std::optional<Rectangle>& area) {
        return area && UIMakerFunction::IsMouseInArea(portrait->toLocal(event.stage), *area);
    };
    if (isIn(portrait->badgeArea) && maimedSeconds())
        onAction(ETGenDetails::gensMaimed, event.stage, record({ { "remainTime", maimedSeconds() } }));
    else if (isIn(portrait->badgeArea) && isExcited())
        onAction(ETGenDetails::gensExcited, event.stage,
            record({ { "excited", true }, { "possessed_prop", curGenData["possessed_prop"] } }));
    else if (isIn(portrait->corner) && isPossessable())
        onAction(ETGenDetails::Possessed, event.stage, record({ { "gtype", curGenConfData["gtype"] } }));
    else
        ShowExpound(
            generalName(curGenConfData), curGenConfData["intro"].otherwise("").toText(), "", event.stage, false);
}

void genHeadDetails::OnClickWeapButton(int index, TouchEvent& event)
{
    event.stop();
    const auto& slot = *slots[index];
    // Filled before the event goes out, because the event itself does not carry the slot.
    clickWeapData = { index, slot.row, slot.weapID, { slot.x, slot.y }, event.stage };
    dispatchEvent(Event(CLICKWEAP));
}

void genHeadDetails::ClickAmulet(TouchEvent& event)
{
    event.stop();
    PlaySound("CSound_btnClick");
    const auto amulet = amuletOf(curGenData);
    const bool isPermanent = amulet == permanentAmulet;
    const auto title = LanguageInfo::text(isPermanent ? "genDetailAmuletFoever_title" : "genDetailAmulet_title");
    auto info = LanguageInfo::text(isPermanent ? "genDetailAmuletFoever_info" : "genDetailAmulet_info");
    // Outside his own world, without an amulet or with another's general, the player just gets the
    // explanation. It points at the middle of the ordinary amulet, whichever was tapped: bounds of
    // 0, 15, 54, 54 give 27, 42.
    if (!isOwnWorld() || amulet == noAmulet || !genDetailShowMyGen) {
        const auto area = amulets[ordinaryAmulet]->outerBounds();
        ShowExpound(title, info, "", main->toStage({ area.x + area.width / 2, area.y + area.height / 2 }));
        return;
    }
    // Index 0 holds the cost for the ordinary amulet and 1 that for the permanent one. Without
    // costs the tip is left out.
    if (removeAmuletCost)
        info += "\n"
            + LanguageInfo::text("gendetails_removeAmuleTip",
                { { "@title", title }, { "@cost", Cost::text(removeAmuletCost[int(isPermanent)].toNumber()) } });
    onAction(ETGenDetails::removeAmule, event.stage,
        record({ { "protectWar", curGenData["protectWar"].toInt() },
            { "protectWarForver", curGenData["protectWarForver"].toInt() }, { "info", info }, { "title", title } }));
}

void genHeadDetails::askHelp(TouchEvent& event)
{
    event.stop();
    onAction(helpButton->name, event.stage, {});
}

void genHeadDetails::askNickname(TouchEvent& event)
{
    event.stop();
    if (!nicknameBox) {
        nicknameBox = make<InputString_v1>();
        nicknameBox->Init();
    }
    // The integer division rounds down, so 20 gives 6, and a negative setting gives 0.
    const std::size_t limit = std::max(0, pubinfo()["gensNicknameMaxLen"].toInt() / 3);
    // genKey is bound now, so the answer names the general for whom the box was opened, even if
    // genKey changes meanwhile.
    nicknameBox->inputCallBackFun = whileOpen(&genHeadDetails::onNickname, genKey);
    nicknameBox->Refresh({ .title = LanguageInfo::text("genDiminutive"),
        .above = LanguageInfo::text("genDetails_setNickname"),
        .below = LanguageInfo::text("genDetails_setNickCost",
            { { "@max@", std::to_string(limit) }, { "@cost@", pubinfo()["gensNicknameCost"].toText() } }),
        .multiline = false,
        .allowedLetters = "^ ",
        .maximumLength = limit,
        .text = nickname() });
    AddDisObjInTopLevel(nicknameBox);
}

void genHeadDetails::onNickname(const std::string& key, const std::string& text)
{
    // Either answer closes the box, but just the sure button sends the name.
    HideTopLevel();
    if (nicknameBox->clickSureButton) // a single space deletes the nickname
        onAction(ETGenDetails::setGenNickname, {},
            record({ { "nick", codedName(text.empty() ? " " : text) }, { "gid", key } }));
}

}

/*
 * Runs a dialog with two tabs on one panel. refresh sets the controls for the current tab and
 * paint draws the rest, while onTab and onOk react to taps. A search collects the keys of the
 * matching generals, and both the search and the switch of the protection end in an order posted
 * to the command. The switch changes nothing here itself: the screen follows the watched player
 * data.
 */
#include "gensControl.h"

#include "app/DoubleTapGuard.h"
#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "module/gensControl/constInfo/ConstinfogensControl.h"
#include "module/shell/lookUps.h"
#include "services/PlatformAPI.h"
#include "toolkit/MainFont.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "toolkit/buttonAt.h"

namespace game {

namespace {

constexpr Point searchPanelSize { 600, 420 };
constexpr Rectangle inputBox { 130, 218, 340, 48 };

// The stored flag says the opposite: 0 means protected.
bool areProtected() { return playerData("2.noProtectGens").toInt() == 0; }

// The index of the first 1 is the lowest level that has the privilege: 0, 0, 1, 1 gives 2. If
// there is no 1, the result is the length of the list, one above its last level.
int protectionVipLevel()
{
    const auto levels = pubinfo()["privilegeObj"]["privilege46"]["ratio"].items();
    return static_cast<int>(std::ranges::find(levels, 1, &Value::toInt) - levels.begin());
}

}

void gensControl::init()
{
    CUi::init();
    tab = searchTab;
    add(stageCover());
    panel = placed(make<TapCanvas>(searchPanelSize),
        { 1.0 * half(STAGE_WIDTH - searchPanelSize.x), 1.0 * half(STAGE_HEIGHT - searchPanelSize.y) });
    add(panel);
    tabs = make<ShopTabs>(
        std::vector { LanguageInfo::text("jjc_searchGen"), LanguageInfo::text("genControl_protectCtrl") }, 174,
        handler(this, &gensControl::onTab));
    panel->add(placed(tabs, { 127, 88 }));
    // Inset so that the painted box frames the field, which starts at 142, 225 and is 316 wide and
    // 36 high.
    input = placed(make<InputField>(), { inputBox.x + 12, inputBox.y + 7 });
    input->format = mainFormat(26, 0x000000);
    input->allowedLetters = "^ ";
    input->setWidth(inputBox.width - 24);
    input->setHeight(inputBox.height - 12);
    PlatformAPI::getInstance().inputListenerHandler(input);
    panel->add(input);
    panel->add(buttonAt(LanguageInfo::text("buts_cancel"), { 150, 340 }, handler(this, &gensControl::close)));
    okButton = buttonAt("", { 350, 340 }, handler(this, &gensControl::onOk));
    okButton->setBackFilters(tint::green());
    panel->add(okButton);
    // A switch of the protection changes this value later, and the watch then renews the texts on
    // the button and the panel.
    watchData({ "2.noProtectGens" }, whileOpen(&gensControl::refresh));
    refresh();
}

void gensControl::release()
{
    removeAll();
    panel = nullptr;
    tabs = nullptr;
    input = nullptr;
    okButton = nullptr;
    CUi::release();
}

void gensControl::refresh()
{
    const auto state = [](bool isOn) { return LanguageInfo::text(isOn ? "systemSetOpen" : "systemSetClose"); };
    tabs->select(tab);
    input->visible = tab == searchTab;
    // The button names the state it would switch to, whereas the tip below names the present one.
    okButton->setLabel(tab == searchTab ? LanguageInfo::text("buts_ok") : state(!areProtected()));
    paint(tab == searchTab ? LanguageInfo::text("gensControl_inputName")
                           : LanguageInfo::text("genControl_protectTip", { { "@state@", state(areProtected()) } }));
}

// Paints the panel anew as a whole, so a caller can replace the upper line alone, as SearchGens
// does when it finds nothing.
void gensControl::paint(const std::string& upperLine)
{
    const double width = searchPanelSize.x;
    panel->reset(searchPanelSize);
    panel->paintArt("CPublic_bk_black", { 0, 36, width, searchPanelSize.y - 36 });
    panel->paintArt("CPublic_kirin", { 8, 305, 130, 100 }, 0.5);
    // The title's background is painted within the argument, so it comes before the text, and the
    // area it returns places the text.
    panel->paintText(
        LanguageInfo::text("genControl_controlTitle"), mainFormat(34), panel->paintArt("CPublic_title_bk", { 150, 0 }));
    if (tab == searchTab) {
        panel->paintText(upperLine, mainFormat(26), { 0, 162, width, 44 });
        panel->paintArt("CChatRoomInput", inputBox);
        panel->paintText(LanguageInfo::text("genControl_shuruTip"), mainFormat(20, 0xFFEA97), { 0, 276, width, 40 });
        return;
    }
    panel->paintText(upperLine, mainFormat(28), { 0, 190, width, 44 });
    panel->paintText(
        LanguageInfo::text("genControl_protectVipTip", { { "@level", std::to_string(protectionVipLevel()) } }),
        mainFormat(22, 0xFFEA97), { 0, 250, width, 40 });
    panel->addArea(panel->paintArt("CPublic_btn_help", { 510, 96 }), handler(this, &gensControl::onHelp));
}

std::string gensControl::CheckIsCanSetProtect()
{
    const int needed = protectionVipLevel();
    return ownVipLevel() >= needed
        ? ""
        : LanguageInfo::text("genControl_protectVipLess", { { "@level", std::to_string(needed) } });
}

void gensControl::onTab(int chosen)
{
    // The refusal holds back the protection tab alone; the tab and the page then stay as they
    // were.
    if (const auto refusal = CheckIsCanSetProtect(); chosen == protectionTab && !refusal.empty())
        return AddMsg(refusal);
    tab = chosen;
    refresh();
}

void gensControl::onOk()
{
    if (tab == searchTab)
        return SearchGens(input->text());
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    postOrder(ConstinfogensControl::GENSCTRL_COMMAND, ConstinfogensControl::change);
}

void gensControl::SearchGens(const std::string& typed)
{
    const auto letters = toLetters(typed);
    const auto matchArr = list();
    // One common letter is enough: typing "ab" finds a name with b. The name and z are searched
    // together, generals without a row are left out, and an empty input matches nothing.
    for (const auto& [key, general] : playerData(Collection::generals).fields())
        if (const auto row = generalRow(general["id"]))
            if (toLetters(generalName(row) + row["z"].otherwise("").toText()).find_first_of(letters)
                != std::u32string::npos)
                matchArr.push(key);
    if (matchArr.size() == 0)
        return paint(LanguageInfo::text("genControl_noGenResult"));
    postOrder(
        ConstinfogensControl::GENSCTRL_COMMAND, ConstinfogensControl::showList, record({ { "matchArr", matchArr } }));
    close();
}

void gensControl::onHelp()
{
    ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_setGensProtect));
    close();
}

// Goes through the command, which hides the dialog by its module name.
void gensControl::close() { postOrder(ConstinfogensControl::GENSCTRL_COMMAND, ConstinfogensControl::close); }

}

/*
 * Fills the parts of the equipment page that concern other people: follower rows, wives and the
 * pet. `show` first settles which follower page is valid, then passes it to `showFollowers` and
 * derives from it whether the household is shown. The widgets belong to the shared `DetailPage`
 * and are found by key; only the two portraits are created here.
 */
#include "PeoplePanels.h"

#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/constInfo/genDetailsConstInfo.h"
#include "module/gendetails/rules/detailTexts.h"
#include "module/shell/lookUps.h"
#include "toolkit/ItemSelectTab.h"
#include "words/words.h"

namespace game {

PeoplePanels::PeoplePanels(const Ref<DetailPage>& page)
    : page(page)
{
    // The layout of the page must contain both sprites, since the portraits are placed inside
    // them.
    page->get<Sprite>("wifeHead").add(wifeHead);
    page->get<Sprite>("concubineHead").add(concubineHead);
}

int PeoplePanels::chosenPage() const { return page->get<ItemSelectTab>("ligenChangeTab").nowSelected(); }

int PeoplePanels::show(const ShownGeneral& general, int followerPage) const
{
    // Turns any request into 0 or 1. A man with page 1 keeps it, a man with page 2 gets 0, and a
    // woman gets 0 whatever was asked.
    followerPage = general.isMale() && followerPage == 1;
    auto& bar = page->get<ItemSelectTab>("ligenChangeTab");
    bar.SetShowTab({ true, general.isMale() });
    bar.setNowSelected(followerPage);
    showFollowers(general, followerPage);

    // Wives and pet share the tab with the lieutenants, so they give way when a man's deputies are
    // shown. The pet's row also needs the player's `0.isTwo` to be 2.
    const bool showsHousehold = general.isMale() && followerPage == 0;
    showWives(general, showsHousehold);
    page->showGated({ "wochong", "wochongUnopen", "domesticationOpenLevel", "genDetails_wochongOpen" }, general,
        showsHousehold && playerData("0.isTwo").toInt() == 2);
    page->get(ETGenDetails::pet_showDetails).visible = bool(general.equipment["wochong"]);
    return followerPage;
}

void PeoplePanels::showFollowers(const ShownGeneral& general, int followerPage) const
{
    using namespace genDetailsConstInfo;
    page->showGated({ "liGensMain", "ligensUnopen", "fujiangOpenLevel", "genDetails_fujiangOpen",
                        ETGenDetails::fujiangHelp, fujiangHelpPos },
        general);
    const int slots = general.slotsOf(followerPage), last = general.lastFilledSlot(followerPage);
    for (int row = 1; row <= followerRows; ++row) {
        const auto number = std::to_string(row);
        // At least two row backgrounds are shown, even for a general with no slot or one. With 4
        // slots, rows 1 to 4 are visible.
        page->get("fujiangb" + number).visible = row <= std::max(slots, 2);
        page->write("fujiang" + number, detailTexts::getGenDetailInfoByType("fujiang" + number, general, followerPage));
    }
    // Rows count from 0 here, but from 1 in the widget names above. A button is shown only on the
    // player's own general and on an existing slot, so a negative `last` hides the remove button.
    const auto place = [&](const char* key, int row) {
        page->get(key).visible = general.isShowMyGen && row >= 0 && row < slots;
        page->get(key).y = fujiangPosY + fujiangPosJG * row;
    };
    // Removing applies to the last filled slot and adding to the one after it. With 3 slots and
    // `last` 1, the buttons stand on rows 1 and 2; with `last` 2 the add button would need row 3
    // and is hidden.
    place(ETGenDetails::removeFujiang, last);
    place(ETGenDetails::setFujiang, last + 1);
}

void PeoplePanels::showWives(const ShownGeneral& general, bool isConcerned) const
{
    page->showGated({ "qiqieMain", "qiqieUnopen", "qiqieOpenLevel", "genDetails_qiqieOpen" }, general, isConcerned);
    const bool hasConcubine = general.people["swifeNum"].toInt() > 0;
    auto& remove = page->get(ETGenDetails::removeWifes);
    // One button serves both wives. It stands at the concubine's position as long as there is one,
    // and otherwise at the wife's.
    remove.visible = isConcerned && (hasConcubine || general.people["wifeNum"].toInt() > 0);
    remove.x = hasConcubine ? genDetailsConstInfo::removeSmallWifeX : genDetailsConstInfo::removeWifeX;
    showWife(*wifeHead, "wifeName", general.people["wife0"]);
    showWife(*concubineHead, "concubineName", general.people["swife0"]);
}

void PeoplePanels::showWife(PortraitView& head, const char* nameKey, const Value& wife) const
{
    // Without a wife the row stays empty, and the portrait is cleared below so that the previous
    // general's wife does not remain.
    const auto row = wife ? generalRow(wife) : Value();
    page->write(nameKey, generalName(row));
    if (row)
        head.showHead(row["headPic"].toInt());
    else
        head.clear();
}

}

/*
 * Shows the honours in a grid and lets the player claim them. The profile and the list may arrive
 * in either order: buildGrid waits for both, then loads the colour and mask pictures, and
 * onPicture paints the medals once these two are combined into the atlas. The handlers share their
 * state through loaded, which release resets. A claim's result comes back as a change of
 * "4.honors", which calls refresh to repaint what readEarned reports as new.
 */
#include "CHonour.h"

#include "app/LanguageInfo.h"
#include "module/honour/constInfo/HonourNames.h"
#include "services/CreateFilters.h"
#include "services/Drawing.h"
#include "services/Resource.h"
#include "words/earnedItems.h"

namespace game {

namespace {

constexpr int medal = CollectionPage::square, atlasColumns = 9, mostPictured = 72, mostHonours = 999;

}

void CHonour::init()
{
    if (isOpen())
        return;
    CUi::init();
    page = make<CollectionPage>(LanguageInfo::text("honour_title"),
        Rectangle { 0, 95, 1.0 * STAGE_WIDTH, STAGE_HEIGHT - 235.0 }, LanguageInfo::text("honour_button"),
        handler(this, &CHonour::onBack));
    page->describe(LanguageInfo::text("collectgen_jieShi"));
    page->action->onTap.add(handler(this, &CHonour::claim));
    add(page);

    // The page must exist by now, because the replies write to it. The list's listener is likewise
    // added before the request that leads to its notice.
    askData({ .player = "4" }, whileOpen(&CHonour::onProfile));
    watchData({ "4.honors" }, whileOpen(&CHonour::refresh));
    AddListener(moduleName, HonourCommandName::DataBack, whileOpen(&CHonour::onList));
    ask(HonourUse::list, "SDFSDF"); // a filler: the list needs no honour's key
    load("res/honour/back.jpg", &Loaded::plate);
}

void CHonour::release()
{
    if (!isOpen())
        return;
    removeAll();
    page = nullptr;
    loaded = {};
    CUi::release();
}

void CHonour::onProfile(const Value& data)
{
    // The profile is stored only here, so refresh finds new honours only through this same value.
    loaded.profile = data["4"];
    buildGrid();
}

void CHonour::onList(const NoticeEvent& notice)
{
    const auto answer = notice.body["returndata"];
    // An empty list thus differs from one that has not arrived. Each status starts as false again,
    // and buildGrid sets it anew from the profile.
    loaded.honours.emplace();
    for (int index = 0; index < std::min(answer["num"].toInt(), mostHonours); ++index) {
        const auto honour = answer["h" + std::to_string(index)];
        loaded.honours->push_back({ honour["name"].otherwise("").toText(), honour["detail"].otherwise("").toText() });
    }
    loaded.selected = -1;
    buildGrid();
}

std::vector<int> CHonour::readEarned()
{
    if (!loaded.profile || !loaded.honours)
        return {};
    auto earned = earnedItems(loaded.profile["honors"]);
    const auto count = std::ssize(*loaded.honours);
    // Rounds up: 1 earned honour of 72 gives (100 + 71) / 72 = 2. An empty list gives 0 and avoids
    // the division.
    page->showShare(std::to_string(count ? (100 * std::ssize(earned) + count - 1) / count : 0));
    // The exchange marks an honour as earned and returns its old status, so the next call no
    // longer reports it. The range check must come first, as it guards the access.
    std::erase_if(
        earned, [&](int index) { return index >= count || std::exchange((*loaded.honours)[index].status, true); });
    return earned;
}

void CHonour::buildGrid()
{
    // The result is not needed, but the call is: it sets the statuses that paintHonour reads
    // later.
    readEarned();
    if (!loaded.profile || !loaded.honours || loaded.honours->empty())
        return;
    const int count = static_cast<int>(loaded.honours->size());
    // Fewer than 36 honours still get four rows of frames. With 9 columns, 40 honours need (40 +
    // 8) / 9 = 5 rows.
    const int rows = count < 36 ? 4 : (count + columns() - 1) / columns();
    auto& canvas = page->grid->reset({ 0, 1.0 * (medal + gap()) * rows + gap() });
    const auto cellFrame = BaseFun::pictureOf(BaseFun::GetObjByClassName("CPublic_bk_prop"), medal, medal);
    for (int index = 0; index < rows * columns(); ++index)
        canvas.paintPicture(cellFrame, cellOf(index), 0.5);
    // Forgets the former pictures, so that onPicture waits for both new ones before it combines
    // them.
    loaded.colours = loaded.mask = loaded.atlas = nullptr;
    load(Resource::getInstance().GetTruePath("res/honour/honour.kiv"), &Loaded::colours);
    load(Resource::getInstance().GetTruePath("res/honour/honourA.kiv"), &Loaded::mask);
}

Rectangle CHonour::cellOf(int index) const
{
    const double pitch = medal + gap();
    // Centres the row, which has one gap fewer than cells. With 9 columns, medals of 90 and gaps
    // of 9 on a stage 960 wide, a row takes 882, so cell 10 is at x = 39 + 99 and y = 9 + 99.
    return { half(STAGE_WIDTH - (pitch * columns() - gap())) + pitch * (index % columns()),
        gap() + pitch * (index / columns()), medal, medal };
}

void CHonour::load(const std::string& path, Ref<Picture> Loaded::*member)
{
    LoadResource(path, whileOpen(&CHonour::onPicture, member), whileOpen(&CHonour::onPictureFailed));
}

void CHonour::onPicture(Ref<Picture> Loaded::*member, const Value& picture, const Ref<WebRequest>&)
{
    loaded.*member = Ref<Picture>(picture.as<Picture>());
    // The plate arrives here too, and must not cause a second painting once the atlas exists.
    if (loaded.atlas || !loaded.colours || !loaded.mask)
        return;
    loaded.atlas = BaseFun::combinatePhoto(loaded.colours, loaded.mask);
    // The tap areas overlap the next cell. They are added in reverse, so that the later honour gets such a tap.
    for (int index = std::min<int>(mostPictured, loaded.honours->size()) - 1; index >= 0; --index) {
        paintHonour(index);
        const auto cell = cellOf(index);
        page->grid->page->addArea({ cell.x, cell.y, 100, 100 }, handler(this, &CHonour::select, index));
    }
}

void CHonour::onPictureFailed()
{
    AddMsg(LanguageInfo::text("honour_res_error"));
    postOrder(HonourCommandName::HonourOrder, ETHonour::HonourClose);
}

void CHonour::paintHonour(int index)
{
    auto& canvas = *page->grid->page;
    const auto cell = cellOf(index);
    // Honour 10 is at column 10 % 9 = 1 and row 10 / 9 = 1 of the atlas, whatever the number of
    // columns on the screen.
    const Rectangle source { 1.0 * medal * (index % atlasColumns), 1.0 * medal * (index / atlasColumns), medal, medal };
    const auto picture = make<Picture>(medal, medal);
    if ((*loaded.honours)[index].status) {
        canvas.paintPicture(loaded.plate, cell);
        picture->copyPixels(*loaded.atlas, source, {});
    } else {
        canvas.paintPicture(make<Picture>(medal, medal, true, 0xA6000000), cell);
        picture->applyFilter(*loaded.atlas, source, {}, *CreateFilters::CreateColorMatrixFilter(0, -100, -50, 10));
    }
    canvas.paintPicture(picture, cell);
}

void CHonour::select(int index)
{
    const auto& honour = (*loaded.honours)[index];
    loaded.selected = index;
    page->select(cellOf(index));
    page->describe(honour.name + "，" + honour.detail + "。", honour.status ? "collectgen_yiShouJi" : nullptr);
    page->action->visible = !honour.status;
}

void CHonour::claim()
{
    PlaySound("CSound_btnClick");
    // This is the key under which onList read the honour.
    ask(HonourUse::claim, "h" + std::to_string(loaded.selected));
}

void CHonour::refresh()
{
    const auto gained = readEarned();
    // If the atlas is still to come, the new statuses are already set, and onPicture will paint by
    // them.
    if (gained.empty() || !loaded.atlas)
        return;
    PlaySound("CSound_honour");
    for (const int index : gained) {
        // Leaving the loop skips the later indices too, so they must be in ascending order.
        if (index >= mostPictured)
            break;
        page->grid->page->picture()->fill(cellOf(index), 0);
        paintHonour(index);
        // Updates the description and hides the claim button.
        if (index == loaded.selected)
            select(index);
    }
}

void CHonour::ask(int usetype, const std::string& honorNum)
{
    postOrder(HonourCommandName::HonourOrder, ETHonour::HonourNetDemo,
        record({ { "usetype", usetype }, { "honorNum", honorNum } }));
}

void CHonour::onBack()
{
    PlaySound("CSound_btnClick");
    postOrder(HonourCommandName::HonourOrder, ETHonour::HonourClose);
}

}

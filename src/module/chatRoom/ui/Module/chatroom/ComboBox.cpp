/*
 * Keeps the channels that can be spoken in and draws them once as a list above the closed box. The
 * button toggles the list, and a tap on a row becomes an index into the same items. The caption is
 * separate from the selection: it can show a private partner while the selected index stays as it
 * was.
 */
#include "ComboBox.h"

#include "app/DoubleTapGuard.h"
#include "runtime/core/App.h"
#include "services/Drawing.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"

namespace game {

ComboBox::ComboBox(const std::vector<ChatTab>& tabs)
{
    std::ranges::copy_if(tabs, std::back_inserter(itemArr), &ChatTab::isSpeakChannel);
    drawChoices();

    const auto comboBoxSelect = app().classes.get<Sprite>("CSelectCombobox");
    const auto opener = comboBoxSelect->child("select");
    opener->onTap.add(handler(this, &ComboBox::toggle));
    add(comboBoxSelect);

    comboBoxText->format = mainFormat(22, 0x000000);
    comboBoxText->x = 13;
    comboBoxText->mouseEnabled = false;
    captionWidth = opener->x - 15;
    add(comboBoxText);
    // Comes last, because the first caption is fitted to captionWidth.
    if (!itemArr.empty())
        SetSpeakChannel(itemArr.front().type);
}

void ComboBox::drawChoices()
{
    const auto [rowWidth, rowHeight] = comboBoxItemConfig;
    const double listHeight = rowHeight * double(itemArr.size());
    choices = make<TapCanvas>(Point { rowWidth, listHeight }, 0x7F000000);
    double top = 0;
    for (const auto& item : itemArr) {
        choices->paintText(item.name, mainFormat(22), { 15, top, 0, rowHeight });
        top += rowHeight;
        choices->paintArt("CPublic_linew", { 0, top, rowWidth, 0 });
    }
    // Three rows of 35 put the list at -105, so that it ends at the top of the closed box.
    choices->y = -listHeight;
    choices->visible = false;
    choices->onTap.add(handler(this, &ComboBox::choose));
    add(choices);
}

void ComboBox::SetSpeakChannel(int type)
{
    const auto item = std::ranges::find(itemArr, type, &ChatTab::type);
    if (item == itemArr.end())
        return;
    comboBoxNowSelect = static_cast<int>(item - itemArr.begin());
    showCaption(item->name);
}

void ComboBox::showCaption(const std::string& caption)
{
    comboBoxText->setText(caption);
    fitText(*comboBoxText, captionWidth);
    // The height is read after the fitting, which may change it.
    comboBoxText->y = half(comboBoxItemConfig.y - comboBoxText->height());
}

void ComboBox::toggle(TouchEvent& tap)
{
    tap.stop();
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    choices->visible = !choices->visible;
    onToggled();
}

void ComboBox::choose(TouchEvent& tap)
{
    // With rows of 35, y = 35 gives row 0 and y = 36 gives row 1. At y = 0 the result is -1, which
    // the clamp below raises to 0.
    const double row = std::ceil(tap.local().y / comboBoxItemConfig.y) - 1; // a border belongs to the row above it
    HideSelect();
    SetSpeakChannel(itemArr.at(static_cast<std::size_t>(std::clamp(row, 0.0, double(itemArr.size() - 1)))).type);
}

}

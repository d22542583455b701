/*
 * Shows a web page under a strip of buttons and turns words in its addresses into orders for the
 * game. Each address change goes through actWords(), and mayOrder() decides whether its words
 * count; those that remain go to the shell. onComplete() judges the loaded page, which matters for
 * the next address, as that page is then its sender. Background music stops in init() and resumes
 * in release().
 */
#include "CRunWeb.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/runweb/constInfo/RunwebEventType.h"
#include "module/runweb/stateswitch/switchRunweb.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"
#include "services/Drawing.h"
#include "services/ObjectNodeHandle.h"
#include "services/SoundManager.h"

namespace game {

namespace {

constexpr int stripHeight = 50;
constexpr int overlap = 5; // of the page with the strip's lower edge

/** The words between pairs of underscores, except those with white space. An underscore belongs to one word only. */
std::vector<std::string> actWords(const std::string& address)
{
    std::vector<std::string> words;
    auto start = address.find('_');
    while (start != address.npos) {
        const auto end = address.find('_', start + 1);
        if (end == address.npos)
            break;
        const auto word = address.substr(start + 1, end - start - 1);
        const bool isWord = word.find_first_of(" \t\r\n") == word.npos;
        if (isWord)
            words.push_back(word);
        // After a word, the search skips its closing underscore: "_buy_x_sell_" gives "buy" and
        // "sell", not "x". After a rejected text, that underscore may open the next word: "_a
        // b_c_" gives "c".
        start = isWord ? address.find('_', end + 1) : end;
    }
    return words;
}

/** Labels a mirrored button, and mirrors the label again so that it can be read. */
void labelMirrored(DisplayObject& button, const std::string& text)
{
    ObjectNodeHandle::setAttributeValue(button, list({ "label", text }));
    const auto label = dynamic_cast<Sprite&>(button).childAt(1);
    // Flipping makes the label extend to the left of its x, so it is first moved right by its own
    // width.
    label->x += label->width();
    label->scaleX = -label->scaleX;
}

}

void CRunWeb::init()
{
    if (isOpen())
        return;
    CUi::init();
    SoundManager::getInstance().PlayBgm(false);

    drawStrip();
    const auto closing = addButton("CPublic_status_error", STAGE_WIDTH - 50, 0, &CRunWeb::close);
    const auto again = addButton("CPublic_btn_refresh", 0, 1.5, &CRunWeb::reload);
    for (const auto& square : { closing, again }) {
        square->setWidth(50);
        square->setHeight(50);
    }
    again->x = closing->x - again->width() - 20;
    const auto back = addButton("CDsp_But_Return", 5, 3, &CRunWeb::goBack);
    forward = addButton("CDsp_But_Return", 0, 3, &CRunWeb::goForward);
    labelMirrored(*forward, LanguageInfo::text("runweb_forward"));
    // Once mirrored, the button extends to the left of its x, which is therefore its right edge.
    // With both buttons 60 wide, x is 5 + 60 + 20 + 60 = 145 and the button covers 85 to 145.
    forward->x = back->x + back->width() + 20 + forward->width();
    forward->scaleX = -1;

    const int top = stripHeight - overlap;
    web = make<WebView>(STAGE_WIDTH, STAGE_HEIGHT - top);
    web->y = top;
    // The second tap of a double tap would follow a link of the next page, if that comes at once.
    web->onLink.add(handler(&single<DoubleTapGuard>(), &DoubleTapGuard::waitForPause));
    web->onLocationChange.add(whileOpen(&CRunWeb::onLocationChange));
    web->onComplete.add(whileOpen(&CRunWeb::onComplete));
    add(web);
    refresh();
    dimForward();
}

Ref<DisplayObject> CRunWeb::addButton(const char* art, double x, double y, void (CRunWeb::*onTap)())
{
    const auto button = BaseFun::GetObjByClassName(art);
    button->x = x;
    button->y = y;
    button->onTap.add(handler(this, onTap));
    add(button);
    return button;
}

void CRunWeb::drawStrip()
{
    const auto strip = make<Picture>(STAGE_WIDTH, stripHeight, true, ConstInfo::getInstance().BACKGROUND_ARGB);
    BaseFun::drawInto(
        strip, BaseFun::GetObjByClassName("CPublic_bk_topLine"), { 0, 0, double(STAGE_WIDTH), stripHeight });
    add(make<Bitmap>(strip));
}

void CRunWeb::refresh()
{
    // The game itself chose this address, so no earlier page counts against it. onComplete()
    // replaces this with a verdict on the page that has loaded.
    isSenderTrusted = true;
    web->loadURL(switchRunweb::getInstance().url);
}

void CRunWeb::release()
{
    if (!isOpen())
        return;
    SoundManager::getInstance().PlayBgm(true);
    web->clear();
    // Blocked words are remembered only until the view is released.
    untrustedWords.clear();
    web = nullptr;
    forward = nullptr;
    removeAll();
    CUi::release();
}

void CRunWeb::close()
{
    SetNotice(ModuleName::runweb, RunwebEventType::RunwebOrder, record({ { "type", RunwebEventType::Order_close } }));
}

// With no earlier page to return to, the button leaves the web view.
void CRunWeb::goBack()
{
    if (web->canGoBack())
        web->goBack();
    else
        close();
}

void CRunWeb::onComplete()
{
    isSenderTrusted = switchRunweb::getInstance().isTrusted(web->location());
    dimForward();
}

void CRunWeb::dimForward() { forward->alpha = web->canGoForward() ? 1 : 0.5; }

/** Every sender must be trusted too, because a link or a redirect can put words into the address of any page. */
bool CRunWeb::mayOrder(const std::string& address) const
{
    const auto isTrusted = [](const std::string& page) { return switchRunweb::getInstance().isTrusted(page); };
    return isSenderTrusted && isTrusted(address) && std::ranges::all_of(web->senders(), isTrusted);
}

void CRunWeb::onLocationChange(const std::string& address)
{
    auto words = actWords(address);
    if (!mayOrder(address))
        untrustedWords.insert(words.begin(), words.end());
    // A word once seen in an address that may not order stays blocked, even when a permitted
    // address repeats it later. "close" is exempt, so any page can close the view. For such an
    // address with "_buy__close_", "buy" is dropped and the view closes.
    std::erase_if(words, [&](const auto& word) { return word != "close" && untrustedWords.contains(word); });
    const auto closing = std::find(words.begin(), words.end(), "close");
    const bool isClosing = closing != words.end();
    if (isClosing) {
        // The shell gets only the other words; this one is handled here.
        words.erase(closing);
        close();
    }
    if (!words.empty())
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ words.begin(), words.end() }));
}

}

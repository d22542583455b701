/*
 * Shows queued messages one at a time, each with a title, the speaker's head, a scrolling text,
 * options and buttons. wakeup() asks for a message; the command calls showMsg() back with it, or
 * hides the box. The fixed parts are built in init() and refilled for each message, while the head
 * follows later, through data requests and picture loads. `item` is the message on show and is
 * null while the box sleeps, so callbacks that come late check it or pictureRequest before they
 * draw. answer() reports the choice and then asks for the next message.
 */
#include "MsgBox.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "runtime/core/Log.h"
#include "runtime/data/Unicode.h"
#include "runtime/display/Picture.h"
#include "runtime/net/WebAddress.h"
#include "services/Drawing.h"
#include "services/Envelope.h"
#include "services/Resource.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/StageCover.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

namespace {

constexpr std::uint32_t background = 0xFF3C2B2B;
constexpr Point textView { 590, 290 };
constexpr int textWidth = 580;
constexpr int headSize = 256;
constexpr int shortLabel = 3; // letters
constexpr double buttonMargin = 80; // from the right edge

/** Buttons are enlarged on very dense screens. */
double buttonScale() { return ConstInfo::getInstance().HighQuality() ? 1 : 1.5; }

Ref<Picture> drawMark(const char* art, double scale)
{
    const auto source = BaseFun::GetObjByClassName(art);
    return BaseFun::pictureOf(source, source->width() * scale, source->height() * scale);
}

std::string bigHead(const Value& number) { return bigHeadPath(number.toInt()); }

std::string headOfNobody() { return Resource::getInstance().GetTruePath("res/herohead/256/user.jpg"); }

/** Whether a head may be loaded from there: another server would learn who reads the message, and when. */
bool isOnGameServer(const std::string& address)
{
    const auto host = hostOf(address);
    return !host.empty() && host == hostOf(ConstInfo::getInstance().head);
}

// False for an empty text, so that a message without a head falls through to the other cases in
// speakerHead().
bool isNumber(const std::string& text)
{
    return !text.empty()
        && std::all_of(text.begin(), text.end(), [](char letter) { return letter >= '0' && letter <= '9'; });
}

Filters backColor(const std::string& label)
{
    // A button is known only by its translated label, so the colour is chosen by comparing texts.
    // A label that is neither confirming nor cancelling gets blue.
    if (label == LanguageInfo::text("buts_sure") || label == LanguageInfo::text("default_msg_btn"))
        return tint::green();
    if (label == LanguageInfo::text("buts_cancel"))
        return {};
    return tint::blue();
}

}

void MsgBox::init()
{
    CUi::init();
    build();
    AddListener(ModuleName::shell, ShellEventType::RelogGame, whileOpen(&MsgBox::onRelogin));
    // Comes after build(): the answer may arrive within this call, and showMsg() fills the parts
    // that build() makes.
    wakeup();
}

// Unlike sleep(), this drops the parts and the player's data too, so that init() can build and
// request them anew.
void MsgBox::release()
{
    removeAll();
    scrollArea->release();
    options.clear();
    buttons.clear();
    ribbons.clear();
    item = nullptr;
    forgetPlayer();
    CUi::release();
}

void MsgBox::wakeup()
{
    single<DoubleTapGuard>().skipSecondTap();
    askForNext();
}

void MsgBox::sleep()
{
    scrollArea->release();
    item = nullptr;
    // Makes onHead(), onName() and onPictureFailed() ignore a picture that is still loading.
    pictureRequest = nullptr;
}

void MsgBox::build()
{
    const auto back = stageCover(background);
    back->alpha = 0.95;
    add(back);
    selectedMark = drawMark("CPublic_select_yes", 1.5);
    unselectedMark = drawMark("CPublic_select_no", 1);
    buildFrame();
    buildTexts();
}

Ref<DisplayObject> MsgBox::addArt(const char* art)
{
    const auto object = BaseFun::GetObjByClassName(art);
    object->mouseEnabled = false;
    add(object);
    return object;
}

// The frame of the head is placed before the text panel, the name plate and the head itself, since
// they take their positions from it.
void MsgBox::buildFrame()
{
    titlePlate = addArt("CPublic_title_bk");
    titlePlate->x = half(STAGE_WIDTH - titlePlate->width());
    titlePlate->y = 5;

    headFrame = addArt("CPublic_head_bk");
    headFrame->x = half(STAGE_WIDTH - 917);
    headFrame->y = half(STAGE_HEIGHT - 358) - 30;

    textPanel = addArt("CPublic_bk_black");
    textPanel->setWidth(ContentWidth);
    textPanel->setHeight(ContentHeight);
    textPanel->x = headFrame->x + headFrame->width() + 5;
    textPanel->y = headFrame->y + half(headFrame->height() - ContentHeight);

    namePlate = addArt("CPublic_bk_xinxi");
    namePlate->setWidth(NameWidth);
    namePlate->setHeight(NameHeight);
    namePlate->x = headFrame->x + half(headFrame->width() - NameWidth);
    namePlate->y = headFrame->y + headFrame->height() + 5;

    decoration = addArt("CPublic_kirin");
    decoration->x = 10;
    decoration->y = STAGE_HEIGHT - 5 - decoration->height();

    const auto closeButton = returnButton();
    closeButton->onTap.add(handler(this, &MsgBox::close));
    add(closeButton);

    nextPage = addArt("CPublic_but_yellowNext");
    nextPage->x = STAGE_WIDTH - nextPage->width();
    nextPage->y = 1;
    nextPage->onTap.add(handler(this, &MsgBox::turnPage, true));

    previousPage = addArt("CPublic_but_yellowPre");
    previousPage->x = STAGE_WIDTH - nextPage->width() - 10 - previousPage->width();
    previousPage->y = 1;
    previousPage->onTap.add(handler(this, &MsgBox::turnPage, false));
}

void MsgBox::buildTexts()
{
    title = make<TextField>();
    title->format = { ConstInfo::font_minijiantie.fontName, 40, 0xFFFFFF };
    title->mouseEnabled = false;
    add(title);

    head = make<Bitmap>();
    head->x = headFrame->x + 17;
    head->y = headFrame->y + 41;
    add(head);
    nameText = make<TextField>();
    nameText->format = mainFormat(28);
    nameText->mouseEnabled = false;
    add(nameText);

    // contentHolder holds the text and the options, so that they scroll together, inside a panel
    // that stays in place.
    const auto panel = make<Sprite>();
    panel->x = textPanel->x + 25;
    panel->y = textPanel->y + 10;
    add(panel);
    contentHolder = make<Sprite>();
    panel->add(contentHolder);
    scrollArea = make<IOSScrollArea>();
    panel->add(scrollArea);

    content = make<TextField>();
    content->format = mainFormat(30);
    content->wordWrap = true;
    content->setWidth(textWidth);
    content->x = 5;
    content->onLink.add(handler(this, &MsgBox::onLink, "msg_content"));
    contentHolder->add(content);
}

// showMsg() is called back with the message. With an empty queue it isn't called, and CmdGetMsg
// hides the box instead.
void MsgBox::askForNext()
{
    SetNotice(ModuleName::msgbox, MsgboxEventType::GetMsg,
        record({ { "type", MsgItem::MSG_TYPE_NOMAL }, { "callBackFun", handler(this, &MsgBox::showMsg) } }));
}

void MsgBox::showMsg(const Value& next)
{
    item = Ref<MsgItem>(next.as<MsgItem>());
    if (item->btns.size() > 1 || !item->options.empty()) // it may ask for a payment
        single<DoubleTapGuard>().waitForPause();
    SetPageBtnState();
    showTitle();
    ResetHead();
    showContent();
}

void MsgBox::SetPageBtnState()
{
    // Arrows only show for help pages, and only if there are several. On page index 2 of 3 the
    // right one is dimmed and takes no taps, on index 0 the left one.
    const bool hasPages = item->msgType == MsgItem::MSG_TYPE_AIHELP && item->queueLen > 1;
    const auto set = [&](DisplayObject& arrow, bool isAtEnd) {
        arrow.visible = hasPages;
        arrow.alpha = isAtEnd ? 0.5 : 1;
        arrow.mouseEnabled = !isAtEnd;
    };
    set(*nextPage, item->queueIndex == item->queueLen - 1);
    set(*previousPage, item->queueIndex == 0);
}

void MsgBox::turnPage(bool forward)
{
    // The index is the one that ProxyMsg gave to this page when it handed it out.
    if (item)
        SetNotice(ModuleName::msgbox, MsgboxEventType::GetMsg,
            record({ { "type", MsgItem::MSG_TYPE_AIHELP }, { "index", item->queueIndex }, { "next", forward },
                { "callBackFun", handler(this, &MsgBox::showMsg) } }));
}

void MsgBox::showTitle()
{
    title->htmlText = item->title;
    DisplayUtils::fit(*title, 5, 3);
    titlePlate->setWidth(title->width() > 300 ? title->width() + 60 : 300);
    titlePlate->x = half(STAGE_WIDTH - titlePlate->width());
    title->x = titlePlate->x + half(titlePlate->width() - title->width());
    title->y = titlePlate->y + half(titlePlate->height() - title->height());
}

void MsgBox::showContent()
{
    content->htmlText = item->info;
    content->setHeight(content->textHeight() + 4);
    // The text's height must be set before this, as ResetOption() places the options below it and
    // returns a height for them.
    const double height = content->height() + ResetOption();
    ResetButton();

    scrollArea->release(); // the previous text may still be scrolling
    if (height > textView.y) // a text that fits can't be dragged
        scrollArea->setUp(IOSScrollArea::VERTICAL, contentHolder, textView, { textView.x, height + 1 });
}

void MsgBox::ResetHead()
{
    // With a login, the first call requests the generals and returns; onData() calls again, which
    // requests the player; the call after that goes on to load the head. Later messages find both
    // asked for and pass at once. Without a login nothing is requested.
    if (ConstInfo::getInstance().isLogin && (isWaitingFor(generals) || isWaitingFor(player)))
        return;
    // Missing data leaves no general to look up, so the speaker becomes the default one.
    if (!ConstInfo::getInstance().isLogin || !generals.data || !player.data)
        item->gid = -1;
    head->visible = false;
    hasLoadError = false;
    loadHead(speakerName(), speakerHead());
}

/** Requests the data on the first call, and then returns true. `onData` continues, even within this call. */
bool MsgBox::isWaitingFor(Source& source)
{
    if (source.isAsked)
        return false;
    source.isAsked = true;
    getUserInfo(source.type, source.path, whileOpen(&MsgBox::onData));
    return true;
}

void MsgBox::onData(const Value& answers)
{
    for (const auto& answer : answers.items())
        for (auto* source : { &generals, &player })
            if (answer["nodePath"] == source->path)
                source->data = answer["data"];
    if (item)
        ResetHead();
}

/** While the player is cursed, the lord who cursed him is the speaker of every message. */
bool MsgBox::isCursed() const { return player.data["curseAidesClaim"]["end"].toNumber() > serverSeconds(); }

std::string MsgBox::speakerName() const
{
    if (isCursed())
        return decodedName(player.data["curseAidesClaim"]["name"]);
    return item->userName.empty() ? generalName(item->gid) : item->userName;
}

// The first case that fits wins: the curse, an address on the game's own server, a picture number,
// a placeholder for a named sender whose head can't be used, and last the general's own head.
std::string MsgBox::speakerHead() const
{
    if (isCursed())
        return bigHead(player.data["curseAidesClaim"]["headPic"]);
    if (isOnGameServer(item->userHead))
        return item->userHead;
    if (isNumber(item->userHead))
        return bigHead(item->userHead);
    if (!item->userName.empty())
        return headOfNobody();
    return generalHead(item->gid);
}

std::string MsgBox::generalName(int general) const
{
    const auto row = generals.data[generalKey(general)];
    // -1 stands for the default speaker, who is named by a text instead of a row.
    if (general == -1 || !row)
        return LanguageInfo::text("default_hero_name");
    return game::generalName(row);
}

std::string MsgBox::generalHead(int general) const
{
    const auto row = generals.data[generalKey(general)];
    return bigHead(row ? row["headPic"] : LanguageInfo::text("default_hero_picid"));
}

void MsgBox::loadHead(const std::string& name, const std::string& address)
{
    showName(name);
    // Replaced with each load, so that the callbacks can tell a late picture for an earlier
    // message by its request. It is set before LoadURL(), in case that answers within the call.
    pictureRequest = make<WebRequest>(address);
    LoadURL(pictureRequest, CNetItem::TYPE_PHOTO, whileOpen(&MsgBox::onHead), whileOpen(&MsgBox::onPictureFailed), {},
        CNetItem::STYLE_HEAD);
}

void MsgBox::showName(const std::string& name)
{
    nameText->setText(name);
    fitText(*nameText, NameWidth);
    nameText->x = namePlate->x + half(NameWidth - nameText->width());
    nameText->y = namePlate->y + half(NameHeight - nameText->height());
}

void MsgBox::onHead(const Value& picture, const Ref<WebRequest>& request)
{
    if (request != pictureRequest || !item)
        return;
    DisplayUtils::show(*head, picture, { headSize, headSize });
    head->visible = true;
    // Only a general's head gets a name picture. A named sender, the lord of a curse and a
    // fallback head go without.
    if (hasLoadError || !item->userName.empty() || isCursed())
        return;
    const int general = item->gid == -1 ? Value(LanguageInfo::text("default_hero_id")).toInt() : item->gid;
    pictureRequest = make<WebRequest>(Resource::getInstance().GetHeroNamePath(Resource::RESTYPE_HERO_NAME, general));
    LoadURL(pictureRequest, CNetItem::TYPE_PHOTO, whileOpen(&MsgBox::onName), whileOpen(&MsgBox::onPictureFailed));
}

void MsgBox::onName(const Value& picture, const Ref<WebRequest>& request)
{
    const auto* name = picture.as<Picture>();
    // The name goes into the lower right corner: a name 60 wide on a head 256 wide starts at x
    // 196.
    if (request == pictureRequest && name)
        head->picture->draw(
            *name, { double(head->picture->width - name->width), double(head->picture->height - name->height) });
}

void MsgBox::onPictureFailed(const std::string&, const Ref<WebRequest>& request)
{
    // Only the first failure of a message loads a substitute. If that fails too, the head is left
    // as it is; without the flag, a missing substitute would be requested over and over.
    if (request != pictureRequest || std::exchange(hasLoadError, true))
        return;
    if (!item->userName.empty() || isCursed()) { // the message must not seem to come from the adviser
        loadHead(speakerName(), headOfNobody());
        return;
    }
    const int chosen = ConstInfo::getInstance().default_advise;
    const int general = chosen >= 0 ? chosen : Value(LanguageInfo::text("default_hero_id")).toInt();
    loadHead(generalName(general), generalHead(general));
}

double MsgBox::ResetOption()
{
    const auto& texts = item->options;
    // Runs over the longer of the two lists: missing options are created, and those left from an
    // earlier message are hidden.
    for (std::size_t index = 0; index < std::max(texts.size(), options.size()); ++index) {
        const auto option = optionAt(index);
        option->visible = index < texts.size();
        if (option->visible)
            option->Reset(texts[index]);
    }
    selectedOption = item->defSlt;
    if (texts.empty())
        return 0;

    const double columnWidth = (ContentWidth - 30) / 2.0;
    const auto end = options.begin() + static_cast<std::ptrdiff_t>(texts.size());
    // One option wider than a column puts all of them in a single column. Hidden options are left
    // out of the test, as they keep old texts.
    const bool isWide
        = std::any_of(options.begin(), end, [&](const auto& option) { return option->width() > columnWidth; });
    const std::size_t columns = isWide ? 1 : 2;
    const double rowHeight = options.front()->height();
    for (std::size_t index = 0; index < texts.size(); ++index) {
        // In two columns, option 2 has 2 % 2 = 0 and 2 / 2 = 1, so it starts the second row on the
        // left.
        options[index]->x = 5 + double(index % columns) * columnWidth;
        options[index]->y = double(index / columns) * rowHeight + content->height();
    }
    // A default outside the list selects the first option, since select() and the next line use it
    // as an index.
    if (selectedOption < 0 || selectedOption >= static_cast<int>(texts.size()))
        selectedOption = 0;
    options[selectedOption]->setState(true);
    return double(texts.size()) * rowHeight;
}

Ref<COption> MsgBox::optionAt(std::size_t index)
{
    // Creates one option at most, so callers must count up from 0 without gaps. The index is bound
    // to the tap handler, so an option must keep its place in the list.
    if (index == options.size()) {
        const auto option = make<COption>(selectedMark, unselectedMark, handler(this, &MsgBox::onLink, "msg_option"));
        option->onTap.add(handler(this, &MsgBox::select, static_cast<int>(index)));
        contentHolder->add(option);
        options.push_back(option);
    }
    return options[index];
}

void MsgBox::select(int option)
{
    options[selectedOption]->setState(false);
    selectedOption = option;
    options[selectedOption]->setState(true);
}

void MsgBox::onLink(const char* type, const std::string& text)
{
    if (item)
        SetNotice(
            item->htmlCallBackModuleName, item->htmlCallBackEvtType, record({ { "text", text }, { "type", type } }));
}

void MsgBox::ResetButton()
{
    const auto& labels = item->btns;
    for (std::size_t index = 0; index < std::max(labels.size(), buttons.size()); ++index) {
        const auto next = buttonAt(index);
        next->visible = index < labels.size();
        if (next->visible) {
            next->setBackFilters(backColor(labels[index]));
            next->setLabel(labels[index]);
            // Undoes the shrinking that placeButtons() did for an earlier message, before the
            // widths are compared and added up.
            next->scaleX = next->scaleY = buttonScale();
        }
    }

    const auto isShort = [](const std::string& label) { return rt::lengthInUnits(label) <= shortLabel; };
    // Paired means one or two labels of at most three letters on buttons of equal width; such a
    // row gets wider gaps and ornaments.
    const bool isPaired = labels.size() <= 2 && std::all_of(labels.begin(), labels.end(), isShort)
        && buttons[labels.size() - 1]->pos.width == buttons.front()->pos.width; // `width()` differs by rounding errors
    placeButtons((isPaired ? 120 : 50) * buttonScale());
    placeRibbons(isPaired);
}

/** A row that is too long for the stage shrinks, so that every button can be tapped. */
void MsgBox::placeButtons(double gap)
{
    const std::size_t count = item->btns.size();
    double total = gap * double(count - 1);
    for (std::size_t index = 0; index < count; ++index)
        total += buttons[index]->width();
    // On a stage 1000 wide, a row of 1150 gets 920 / 1150 = 0.8 and starts at x 1000 - 920 - 80 =
    // 0. A row that fits keeps factor 1 and ends 80 from the right edge.
    const double shrinking = std::min(1.0, (STAGE_WIDTH - buttonMargin) / total);
    double x = STAGE_WIDTH - total * shrinking - buttonMargin;
    for (std::size_t index = 0; index < count; ++index) {
        auto& next = *buttons[index];
        next.scaleX = next.scaleY = buttonScale() * shrinking;
        next.x = x;
        x += next.width() + gap * shrinking;
    }
}

Ref<button> MsgBox::buttonAt(std::size_t index)
{
    if (index == buttons.size()) {
        const auto next = make<button>();
        next->y = decoration->y;
        next->onTap.add(handler(this, &MsgBox::press, static_cast<int>(index)));
        add(next);
        buttons.push_back(next);
    }
    return buttons[index];
}

/** Two ornaments: one left of the last button and, if there are two buttons, a mirrored one right of the first. */
void MsgBox::placeRibbons(bool isPaired)
{
    // Made when a paired row first needs them. The mirrored one comes first in the list: with its
    // negative scale it extends to the left of its x.
    if (ribbons.empty() && isPaired)
        for (const double direction : { -1, 1 }) {
            const auto ribbon = BaseFun::GetObjByClassName("CPublic_btn_bk");
            ribbon->mouseEnabled = false;
            ribbon->scaleX = direction * buttonScale();
            ribbon->scaleY = buttonScale();
            // Right above the decoration, and so below the buttons, which are added on top.
            addAt(ribbon, placeOf(*decoration) + 1);
            ribbons.push_back(ribbon);
        }
    if (ribbons.empty())
        return;
    const double overhang = 42 * buttonScale();
    const auto& first = *buttons.front();
    const auto& last = *buttons[item->btns.size() - 1];
    ribbons[0]->visible = isPaired && item->btns.size() == 2;
    ribbons[0]->x = first.x + first.width() + overhang;
    ribbons[1]->visible = isPaired;
    ribbons[1]->x = last.x - overhang;
    for (const auto& ribbon : ribbons)
        ribbon->y = first.y + first.height() - 20;
}

void MsgBox::press(int button) { answer(button, selectedOption); }

// -1 stands for no button and no option.
void MsgBox::close() { answer(-1, -1); }

void MsgBox::answer(int button, int option)
{
    // Keeps the message alive while its callbacks run, as they may replace or clear item.
    const auto answered = item;
    if (!answered)
        return;
    single<DoubleTapGuard>().skipSecondTap(); // the next message has the same buttons, and the window below its 返回
    attempt([&] { answered->onAnswer({ button, option }); });
    if (!answered->callBackEvtType.empty() && !answered->callBackModuleName.empty())
        // Announced, so that a listener that throws can't keep the box from closing.
        Notice::getInstance().announce(answered->callBackModuleName, answered->callBackEvtType,
            record({ { "type", MsgboxEventType::MsgBoxCallBack }, { "btnSltIndex", button },
                { "optionsSltIndex", option }, { "param", answered->paramArr } }));
    // The answer may have closed the box, and even opened it again for another message.
    if (item == answered)
        askForNext();
}

void MsgBox::forgetPlayer()
{
    // With isAsked false, the next ResetHead() requests both again, which a new login needs since
    // its player may be another.
    for (auto* source : { &generals, &player }) {
        source->data = {};
        source->isAsked = false;
    }
}

void MsgBox::onRelogin()
{
    forgetPlayer();
    // The queue is cleared first; otherwise the next request would bring up a message from before
    // the login.
    SetNotice(ModuleName::msgbox, MsgboxEventType::AddMsg, record({ { "type", "clear" } }));
    askForNext(); // there is none, so the box closes
}

}

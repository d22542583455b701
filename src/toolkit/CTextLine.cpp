/*
 * Queues short texts and shows them one by one over a bar. On each frame the queue is served
 * first: when the present text's time is over, the next entry goes to `SetText`, which lays it out
 * below the old one. Then the movement step raises both texts and fades the bar. Two fields take
 * turns, so the old text can slide out while the new one slides in. `Init` connects the frame
 * handler and `Release` disconnects it; until then entries only gather in the queue.
 */
#include "CTextLine.h"

#include "FittedText.h"

#include "app/ConstInfo.h"
#include "services/Drawing.h"

namespace game {

namespace {

constexpr int standardWidth = 650;
constexpr int TextFieldY = 3; // between a text and the one that follows it
constexpr int textMargin = 10; // of the room around a text, both sides together
constexpr int risesEachFrame = 5;
constexpr double fadesEachFrame = 0.1;
constexpr int imageRaise = 8; // a text with pictures rises so much further
constexpr std::string_view imageMark = "class_";

const TextFormat standardFormat { .size = 22, .color = 0xFFFFFF };

bool isBlank(const std::string& text) { return text.find_first_not_of(' ') == text.npos; }

}

CTextLine::CTextLine(int frameRate)
    : frameRate(frameRate)
    , textDefaultFormat(standardFormat)
    , textDefaultWidth(standardWidth)
{
}

bool CTextLine::Init(int width, const std::optional<TextFormat>& format)
{
    if (isUsing)
        return false;
    isUsing = true;
    textDefaultWidth = width ? width : standardWidth;
    textDefaultFormat = format.value_or(standardFormat);
    build(textDefaultWidth);
    textArr.clear();
    textFrameLeft = 0;
    textLock = false;
    present = {};
    app().onFrame.add(handler(this, &CTextLine::OnEnterFrame));
    return true;
}

void CTextLine::build(int width)
{
    // `SetText` may have built a bar before `Init` runs, and that one has to go before another is
    // added.
    takeApart();
    textContain = make<Sprite>();
    textFieldBack = BaseFun::GetObjByClassName("CMsgLineMov_Back");
    textFieldBack->mouseEnabled = false;
    // Cuts off what lies above or below the bar, so a text that is pushed upwards disappears at
    // its edge.
    textContain->clipRectangle = { 0, 0, double(width), textFieldBack->height() };
    textFieldBack->setWidth(width);
    textContain->add(textFieldBack);
    for (auto& field : textField) {
        field = { make<Sprite>(), make<TextField>() };
        field.place->y = TextFieldY;
        field.place->add(field.words);
        textContain->add(field.place);
    }
    add(textContain);
    textAlpha = 1;
    textHeight = 0;
    textMoving = false;
}

void CTextLine::takeApart()
{
    removeAll();
    textContain = nullptr;
    textFieldBack = nullptr;
    textField[0] = textField[1] = {};
    textIndex = 0;
}

void CTextLine::Release()
{
    if (!isUsing)
        return;
    isUsing = false;
    app().onFrame.remove(handler(this, &CTextLine::OnEnterFrame));
    takeApart();
    textArr.clear();
}

void CTextLine::AppendText(
    const std::string& text, int seconds, std::uint32_t style, const std::optional<TextFormat>& format, int width)
{
    // With no time left, the present text gives way on the next frame unless it is locked. The
    // zero also keeps the step below from queueing it again when both styles are set.
    if (style & TEXTSTYLE_CLEAR) {
        textArr.clear();
        textFrameLeft = 0;
    }
    const bool isFirst = style & TEXTSTYLE_FIRST;
    // The present text goes back to the front with its full time, and the new one is then inserted
    // before it. A text whose time is already over, or one made only of spaces, is not repeated.
    if (isFirst && std::exchange(textFrameLeft, 0) > 0 && !isBlank(present.text))
        textArr.push_front(present); // nobody may have read it yet
    constexpr std::size_t mostWaiting = 100; // a busy chat brings more than can ever be shown
    // Makes room by dropping entries from the front, so the queue holds at most 100 with the new
    // one.
    while (textArr.size() >= mostWaiting)
        textArr.pop_front();
    // Seconds become frames here: 3 seconds at a rate of 16 are 48 frames. The product is taken in
    // 64 bits so that a long time can't overflow an int.
    textArr.insert(
        isFirst ? textArr.begin() : textArr.end(), { text, std::int64_t(seconds) * frameRate, style, format, width });
}

void CTextLine::Unlock()
{
    textLock = false;
    std::erase_if(textArr, [](const Entry& entry) { return entry.style & TEXTSTYLE_LOCK; });
}

void CTextLine::OnEnterFrame()
{
    AutoSetText();
    TextMoving();
}

void CTextLine::AutoSetText()
{
    // With no time left and nothing waiting there is nothing to count, which is how a text of 0
    // seconds stays.
    if (textLock || (textFrameLeft <= 0 && textArr.empty()))
        return;
    // A counter of 0 with a text waiting drops to -1 and falls through too, so the next text comes
    // at once.
    if (--textFrameLeft > 0)
        return;
    Entry next;
    if (!textArr.empty()) {
        next = textArr.front();
        textArr.pop_front();
    } else if (present.style & TEXTSTYLE_KEEP) {
        return;
    }
    // When nothing waits and the old text need not be kept, this is an empty entry. It pushes the
    // old text out and lets the bar fade.
    present = next;
    textLock = next.style & TEXTSTYLE_LOCK;
    // A locked text has no frames to count, so the next one can follow on the first frame after
    // `Unlock`.
    textFrameLeft = textLock ? 0 : next.time;
    SetText(next.text, next.style, next.width, next.textFormat);
}

void CTextLine::SetText(
    const std::string& text, std::uint32_t style, int width, const std::optional<TextFormat>& format)
{
    // Before `Init` or after `Release` there is no bar, and the layout below needs one.
    if (!textContain)
        build(textDefaultWidth);
    textAlpha = text.empty() ? 0 : 1;
    // Switches to the field that held the text before last, and leaves the present one in place to
    // be pushed out.
    textIndex = 1 - textIndex;
    textMoving = true;
    destPostY = text.find(imageMark) == text.npos ? 0 : -imageRaise;
    auto& words = *textField[textIndex].words;
    words.htmlText = text;
    words.format = format.value_or(textDefaultFormat);
    if (words.format.font.empty())
        words.format.font = ConstInfo::font_Tahoma.fontName;
    SetWidth(width > 0 ? width : textDefaultWidth, style & TEXTSTYLE_ALIGN);
}

void CTextLine::SetWidth(int width, bool isAligned)
{
    auto& [place, words] = textField[textIndex];
    // Starts right below the old text, whose height is still in `textHeight`. This has to come
    // before the height is overwritten further down.
    place->y = TextFieldY + textHeight;
    textFieldBack->setWidth(width);
    const double whole = std::ceil(words->textWidth()) + textMargin, scale = scaleToFit(whole, width);
    words->scaleX = words->scaleY = scale;
    const double wordsHeight = std::ceil(words->height());
    const double textWidth = std::min<double>(width, whole * scale);
    textHeight = std::ceil(words->textHeight()) + textMargin;
    // Taking off the negative stop of a text with pictures moves its words down by 8 in their
    // field. They still end in the middle of the bar, while the field itself rises 8 further.
    words->y = std::max(0, half(textFieldBack->height() - wordsHeight)) - destPostY;
    place->clipRectangle = { 0, 0, textWidth, words->y + textHeight };
    if (alignVaule != 0)
        isAligned = alignVaule != 1;
    place->x = isAligned ? 0 : half(width - textWidth);
}

void CTextLine::TextMoving()
{
    if (textMoving) {
        // Both fields move by the same step, and the last step is just what remains. From y 43 to
        // 0 that makes eight steps of 5 and one of 3.
        const double way = textField[textIndex].place->y - destPostY;
        textMoving = way >= risesEachFrame;
        for (auto& field : textField)
            field.place->y -= textMoving ? risesEachFrame : way;
    }
    double& alpha = textFieldBack->alpha;
    const double change = textAlpha - alpha;
    constexpr double accuracy = 1e-6;
    // The margin lets the last step land exactly on the target although steps of 0.1 add up with
    // rounding errors. A full fade takes ten frames.
    alpha = std::abs(change) < fadesEachFrame + accuracy ? textAlpha : alpha + std::copysign(fadesEachFrame, change);
}

}

/*
 * Adds typing to a text field: a caret, a selection, unfinished input from an input method, and
 * scrolling that follows the caret. Caret and anchor count letters, not bytes, and the selection
 * lies between them. Typed text is filtered by accepted(), and both insertions and removals end in
 * change(), which sets the text, moves the caret and then reports. Caret moves go through
 * moveCaret(), which limits the place, restarts the blinking and scrolls through showCaret().
 * Painting reads the same state, and the signatures include it, so that a change in it can be
 * noticed.
 */
#include "InputField.h"

#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"
#include "runtime/data/Unicode.h"
#include "runtime/display/Canvas.h"
#include "runtime/input/Clipboard.h"

#include <cairo.h>

namespace rt {

namespace {

constexpr double blink = 500; // milliseconds for each half of the caret's blinking
// accepted() turns both kinds of break into this one.
constexpr char32_t lineBreak = '\r';

bool isBreak(char32_t letter) { return letter == '\r' || letter == '\n'; }

void setColor(Canvas& canvas, std::uint32_t color)
{
    // Takes one byte of 0xRRGGBB as 0 to 1: 0xFF8000 gives red 1, green 128 / 255 and blue 0.
    const auto channel = [&](int shift) { return (color >> shift & 255) / 255.0; };
    cairo_set_source_rgba(canvas.context(), channel(16), channel(8), channel(0), canvas.opacity());
}

}

InputField::InputField()
{
    onFocusIn.add(handler(this, &InputField::startTyping));
    onFocusOut.add(handler(this, &InputField::endTyping));
    onRemovedFromStage.add(handler(this, &InputField::leaveStage));
    onPress.add(handler(this, &InputField::touch));
    onMove.add(handler(this, &InputField::drag));
}

const PropertyTable& InputField::properties() const
{
    static const PropertyTable table(TextField::properties(),
        {
            { "border", &InputField::border },
            { "background", &InputField::background },
            { "backgroundColor", &InputField::backgroundColor },
        });
    return table;
}

void InputField::startTyping()
{
    typing = true;
    // A selection made before the focus came, as by selectAll(), is kept. Only a bare caret goes
    // to the end.
    if (caret == anchor)
        putCaretAtEnd();
}

void InputField::endTyping()
{
    typing = false;
    anchor = caret;
    composed.clear();
    scroll = {};
}

void InputField::leaveStage()
{
    if (typing)
        app().stage->setFocus(nullptr);
}

void InputField::touch(TouchEvent& event)
{
    if (!editable)
        return;
    // The focus comes before the caret: startTyping() may put the caret at the end, and the
    // touched place must win.
    app().stage->setFocus(Ref<DisplayObject>(this));
    moveCaret(letterAt(toLocal(event.stage)), false);
}

void InputField::drag(TouchEvent& event)
{
    if (typing)
        moveCaret(letterAt(toLocal(event.stage)), true);
}

void InputField::selectAll()
{
    anchor = 0;
    moveCaret(letters().size(), true);
}

void InputField::putCaretAtEnd() { moveCaret(letters().size(), false); }

bool InputField::allows(char32_t letter) const
{
    auto signs = toLetters(allowedLetters);
    const bool refuses = signs.starts_with(U'^');
    signs.erase(0, refuses);
    // An empty list allows every letter, and so does a lone "^". With "^0-9", '5' is listed and
    // therefore refused, while 'a' is allowed.
    bool isListed = signs.empty() && !refuses;
    for (std::size_t place = 0; place < signs.size(); ++place) {
        // A '-' makes a range only between two signs. In "a-" it stands for itself.
        const bool isRange = place + 2 < signs.size() && signs[place + 1] == '-';
        const char32_t first = signs[place], last = isRange ? signs[place += 2] : first;
        isListed |= letter >= first && letter <= last;
    }
    return isListed != refuses;
}

std::u32string InputField::accepted(std::string_view typed, std::size_t lengthOfRest) const
{
    std::u32string result;
    char32_t former = 0;
    for (const char32_t letter : toLetters(typed)) {
        const bool isSecondHalf = letter == '\n' && former == '\r'; // "\r\n" is one line break
        former = letter;
        if (isSecondHalf || (isBreak(letter) ? !multiline : letter < ' ' || !allows(letter)))
            continue;
        // Counts on from the text that stays, without the selection. With a maximum of 5 and 3
        // units staying, "abcd" adds only "ab" if each letter is one unit. A maximum of 0 sets no
        // limit.
        lengthOfRest += unitsOf(letter);
        if (maximumLength && lengthOfRest > maximumLength)
            break;
        result += isBreak(letter) ? lineBreak : letter;
    }
    return result;
}

/** The program may have set a shorter text meanwhile. */
void InputField::keepCaretInText()
{
    const auto end = letters().size();
    caret = std::min(caret, end);
    anchor = std::min(anchor, end);
}

void InputField::type(std::string_view typed)
{
    composed.clear();
    if (!editable)
        return;
    keepCaretInText();
    auto text = letters();
    const auto start = selectionStart();
    text.erase(start, selectionEnd() - start);
    const auto added = accepted(typed, lengthInUnits(toText(text)));
    if (!added.empty()) // a refused letter leaves the selection alone
        change(text.insert(start, added), start + added.size());
}

void InputField::change(const std::u32string& text, std::size_t newCaret)
{
    const bool isOther = text != letters();
    if (isOther)
        setText(toText(text));
    // The caret moves after the text is set, as moveCaret() limits it to the new length, and
    // before onChange(), so that its handlers find it in place.
    moveCaret(newCaret, false);
    if (isOther)
        onChange();
}

void InputField::compose(std::string_view unfinished)
{
    composed = editable ? toLetters(unfinished) : std::u32string();
    showCaret();
}

/** Removes the selection, or else the characters between the caret and this position. */
void InputField::removeOr(std::size_t otherEnd)
{
    if (!editable)
        return;
    // Without a selection, the stretch up to otherEnd becomes one. At the start of the text,
    // backspace passes the caret itself, so nothing is erased and change() reports nothing.
    if (caret == anchor)
        anchor = otherEnd;
    auto text = letters();
    const auto start = selectionStart();
    change(text.erase(start, selectionEnd() - start), start);
}

void InputField::press(const KeyEvent& key)
{
    keepCaretInText();
    if (key.control) {
        pressWithControl(key);
        return;
    }
    const auto end = letters().size();
    // Without shift, left and right only collapse a selection to that end of it. With shift they
    // move the caret by one letter and the anchor stays.
    const bool hasSelection = caret != anchor && !key.shift;
    switch (key.code) {
    case KeyEvent::left:
        moveCaret(hasSelection ? selectionStart() : caret - (caret > 0), key.shift);
        break;
    case KeyEvent::right:
        moveCaret(hasSelection ? selectionEnd() : caret + 1, key.shift);
        break;
    case KeyEvent::up:
        moveLine(-1, key.shift);
        break;
    case KeyEvent::down:
        moveLine(1, key.shift);
        break;
    case KeyEvent::home:
        moveCaret(0, key.shift);
        break;
    case KeyEvent::end:
        moveCaret(end, key.shift);
        break;
    case KeyEvent::backspace:
        removeOr(caret - (caret > 0));
        break;
    case KeyEvent::remove:
        removeOr(std::min(caret + 1, end));
        break;
    case KeyEvent::enter:
        // In a field of one line accepted() drops the break, so the text and the selection stay.
        type("\r");
        break;
    }
}

void InputField::pressWithControl(const KeyEvent& key)
{
    // The letters of a password never reach the clipboard from here, and X doesn't remove them
    // either.
    const bool copies = (key.code == 'C' || key.code == 'X') && caret != anchor && !password;
    if (copies)
        setClipboardText(toText(letters().substr(selectionStart(), selectionEnd() - selectionStart())));
    if (copies && key.code == 'X')
        removeOr(caret);
    if (key.code == 'V')
        type(clipboardText());
    if (key.code == 'A')
        selectAll();
}

void InputField::moveCaret(std::size_t place, bool selects)
{
    const auto end = letters().size();
    caret = std::min(place, end);
    anchor = selects ? std::min(anchor, end) : caret;
    // Restarts the blinking, so that the caret is visible right after a move.
    movedAt = app().clock.now();
    showCaret();
}

void InputField::moveLine(int direction, bool selects)
{
    const auto from = caretArea();
    // Aims at the middle of the neighbouring line: from y 10, height 20 and leading 4, down gives
    // 10 + 10 + 24 = 44, the middle of a line from 34 to 54.
    const double middle = from.y + from.height / 2 + direction * (from.height + format.leading);
    moveCaret(letterAt({ from.x, middle }), selects);
}

// One star for each letter, so that caret and anchor fit both the text and the stars.
std::u32string InputField::shownLetters() const { return password ? std::u32string(letters().size(), '*') : letters(); }

std::size_t InputField::letterAt(Point own) const
{
    const auto at = textAt();
    const auto shown = toText(shownLetters());
    const auto place = placedLayout().placeAt({ own.x - at.x, own.y - at.y });
    // The layout counts in bytes of the text, the caret in letters, so the part before the place
    // is converted and counted.
    return toLetters(std::string_view(shown).substr(0, place)).size();
}

std::vector<TextBlock> InputField::content() const
{
    if (!typing && !password)
        return TextField::content();
    const auto shown = shownLetters();
    // The caret may still lie past the end of a text that the program has shortened, and substr()
    // throws for a start beyond the end.
    const auto start = std::min(selectionStart(), shown.size()), end = std::min(selectionEnd(), shown.size());
    TextBlock block { .align = format.align };
    TextRun run { .format = format };
    block.add(toText(shown.substr(0, start)), run);
    run.selected = typing;
    block.add(toText(shown.substr(start, end - start)), run);
    run.selected = false;
    run.format.underline = true;
    block.add(toText(composed), run);
    run.format.underline = format.underline;
    block.add(toText(shown.substr(end)), run);
    return { block };
}

void InputField::signText(Signature& signature) const
{
    TextField::signText(signature);
    signature.add(password | typing << 1);
    if (!typing)
        return;
    signature.add(selectionStart());
    signature.add(selectionEnd());
    signature.add(std::string_view(toText(composed)));
}

void InputField::signContent(Signature& signature) const
{
    TextField::signContent(signature);
    // The caret's blinking is signed as well, so the signature changes with each half of it.
    signature.add(border | background << 1 | caretShows() << 2);
    signature.add(backgroundColor);
    signature.add(caret);
    signature.add(scroll.x);
    signature.add(scroll.y);
}

Point InputField::textAt() const
{
    const auto at = TextField::textAt(), moved = shownScroll();
    return { at.x - moved.x, at.y - moved.y };
}

/** Never past the end of the text: the program may have set a shorter one meanwhile. */
Point InputField::shownScroll() const
{
    const auto area = bounds();
    // How far the text and its gutters exceed the field. Text 300 wide in a field of 200 would
    // scroll by at most 104 with a gutter of 2; text that fits gives a limit of 0.
    const double right = textWidth() + 2 * gutter - area.width, down = textHeight() + 2 * gutter - area.height;
    return { std::clamp(scroll.x, 0.0, std::max(0.0, right)), std::clamp(scroll.y, 0.0, std::max(0.0, down)) };
}

Rectangle InputField::caretArea() const
{
    // Unfinished input is counted in, so the caret stands behind it.
    const auto before = toText(shownLetters().substr(0, caret)) + toText(composed);
    auto area = placedLayout().caretAt(before.size());
    const auto at = textAt();
    area.x += at.x;
    area.y += at.y;
    return area;
}

void InputField::showCaret()
{
    if (!typing)
        return;
    // Starts from the limited scroll, because caretArea() is measured with it. A stale larger
    // value would spoil the correction.
    scroll = shownScroll();
    const auto area = bounds(), line = caretArea();
    const auto keepInside = [](double& scroll, double start, double end, double from, double to) {
        // Moves by just the missing distance: for an inside from 2 to 198, a caret at 210 adds 12
        // and one at -5 takes away 7.
        scroll += start < from ? start - from : end > to ? end - to : 0;
    };
    keepInside(scroll.x, line.x, line.x, area.x + gutter, area.x + area.width - gutter);
    keepInside(scroll.y, line.y, line.y + line.height, gutter, area.height - gutter);
}

bool InputField::caretShows() const
{
    // Shown in the first half of each period: 1200 milliseconds after a move leaves 200, which
    // shows it, while 700 hides it. A selection has no caret.
    return typing && caret == anchor && std::fmod(app().clock.now() - movedAt, 2 * blink) < blink;
}

void InputField::paint(Canvas& canvas) const
{
    const auto area = bounds();
    if (background) {
        setColor(canvas, backgroundColor);
        cairo_rectangle(canvas.context(), area.x, area.y, area.width, area.height);
        cairo_fill(canvas.context());
    }
    if (border) {
        setColor(canvas, 0);
        cairo_set_line_width(canvas.context(), 1);
        // Set in by half a unit, so that a line of width 1 lies wholly inside the field's edge.
        cairo_rectangle(canvas.context(), area.x + 0.5, area.y + 0.5, area.width - 1, area.height - 1);
        cairo_stroke(canvas.context());
    }
    TextField::paint(canvas);
    if (!caretShows())
        return;
    const auto line = caretArea();
    setColor(canvas, format.color);
    cairo_rectangle(canvas.context(), line.x, line.y, 1, line.height);
    cairo_fill(canvas.context());
}

Cursor InputField::cursorAt(Point own) const { return editable ? Cursor::text : TextField::cursorAt(own); }

}

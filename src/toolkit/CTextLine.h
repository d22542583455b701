#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

#include <deque>

namespace game {

/**
 * Shows short texts with markup one after another, each for its time. A new one slides up from below over a bar and
 * pushes the old one out. The time passes even while the line is hidden.
 */
class CTextLine final : public Sprite {
public:
    // How a text behaves.
    static constexpr std::uint32_t TEXTSTYLE_LOCK = 1; // stays until `Unlock`, whatever its time is
    static constexpr std::uint32_t TEXTSTYLE_CLEAR = 2; // replaces all earlier texts
    static constexpr std::uint32_t TEXTSTYLE_KEEP = 4; // stays when its time is over, until there is another
    static constexpr std::uint32_t TEXTSTYLE_ALIGN = 8; // stands at the left, unless `SetAlign` decides
    static constexpr std::uint32_t TEXTSTYLE_FIRST = 16; // comes at once; the one that it cuts short follows again

    /** Seconds are counted in frames, at this rate. */
    explicit CTextLine(int frameRate = 16);

    /** Starts the line. False when it runs already. */
    bool Init(int width = 0, const std::optional<TextFormat>& format = {});
    /** A text of 0 seconds stays until the next one. */
    void AppendText(const std::string& text, int seconds = 1, std::uint32_t style = 0,
        const std::optional<TextFormat>& format = {}, int width = 0);
    /** Ends a text that locks the line, so that the next one can follow. If it hasn't come yet, it never does. */
    void Unlock();
    /** The present text, or the one that comes next, stays until `Unlock`. */
    bool isLocked() const { return textLock || (!textArr.empty() && textArr.front().style & TEXTSTYLE_LOCK); }
    void SetBkVisible(bool visible) { textFieldBack->visible = visible; }
    /** For the texts that are added from now on: 0 uses each text's style, 1 centres, anything else aligns left. */
    void SetAlign(int mode) { alignVaule = mode; }
    /** The width of the texts that come from now on without one of their own. */
    void SetDefaultWidth(int width) { textDefaultWidth = width; }
    /** Shows a text at once, bypassing the queue. */
    void SetText(
        const std::string& text, std::uint32_t style = 0, int width = 0, const std::optional<TextFormat>& format = {});
    /** Ends the line, which can be started again. */
    void Release();

private:
    struct Entry {
        std::string text = {};
        std::int64_t time = 0; // frames
        std::uint32_t style = 0;
        std::optional<TextFormat> textFormat = {};
        int width = 0;
    };

    /** A text that moves. Its words stand in the middle of the bar when it has arrived. */
    struct Field {
        Ref<Sprite> place;
        Ref<TextField> words;
    };

    void build(int width);
    void takeApart();

    void OnEnterFrame();
    void AutoSetText();
    void TextMoving();
    void SetWidth(int width, bool isAligned);

    const int frameRate;
    bool isUsing = false;
    std::deque<Entry> textArr;
    std::int64_t textFrameLeft = 0;
    bool textLock = false;
    Entry present;

    Ref<Sprite> textContain;
    Ref<DisplayObject> textFieldBack;
    Field textField[2];
    int textIndex = 0; // of the field with the present text
    bool textMoving = false;
    int destPostY = 0; // where the present field stops
    double textAlpha = 1; // the alpha that the bar is fading to
    double textHeight = 0; // the height of the current text
    TextFormat textDefaultFormat;
    int textDefaultWidth;
    int alignVaule = 0;
};

}

#pragma once

#include "TextFormat.h"
#include "runtime/display/Geometry.h"

#include <string_view>
#include <vector>

namespace rt {

/** A stretch of text with one look. */
struct TextRun {
    std::size_t end = 0; // in bytes of the block's text; the run begins where the one before ends
    TextFormat format = {};
    std::string link = {}; // the text that a tap on it reports
    std::string picture = {}; // the art that is shown here instead of text
    Point pictureSize = {}; // 0 where the markup gives none
    bool selected = false;

    bool operator==(const TextRun&) const = default;
};

/** Lines that are aligned alike. */
struct TextBlock {
    TextAlign align = TextAlign::left;
    std::string text = {};
    std::vector<TextRun> runs = {};

    /** Puts text with the look of this run at the end. */
    void add(std::string_view more, TextRun run);
};

/**
 * Reads `font`, `b`, `i`, `u`, `a`, `p`, `br` and `img`. Other tags are dropped, open ones end with the text, and
 * anything that is not markup is text. There is at least one block.
 */
std::vector<TextBlock> readMarkup(std::string_view markup, const TextFormat& format);

/** What the markup shows, without pictures. */
std::string plainText(std::string_view markup);
/** Markup that shows exactly this text. */
std::string escaped(std::string_view text);

}

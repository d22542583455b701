#pragma once

#include "game.h"
#include "runtime/display/Picture.h"

/** Small plates with a word on them. */
namespace game::HudPlate {

struct Style {
    const char* art;
    double width; // of the art; 0 for its own size
    double height;
    const char* font;
    double fontSize;
    bool glows;
    bool isFixed; // a longer text is cut off
};

extern const Style name;
extern const Style time;
extern const Style number;

Ref<Picture> paint(const Style& style, const std::string& text);

}

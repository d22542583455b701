#pragma once

#include "module/lists/genlist/api/genDB.h"

/** Which orders the action bar offers for a general. */
namespace game::cfg_But_DspTree {

enum Category {
    FIEL_NONE = -1,
    FIEL_MYFREE = 0,
    FIEL_MYWORKING = 1,
    FIEL_MYWORKEND = 2,
    FIEL_NOTMYINMYCITY = 3, // free, in one of the player's cities
    FIEL_JAILINMYCITY = 4,
    FIEL_NOTMYANDNOTMYCITY = 5, // serves another lord
    FIEL_MYINJAILIN = 7, // the player's own, in another lord's jail
    FIEL_MYHR = 100,
    FIEL_MYPRACTICE = 101, // the submenu of practices
    FIEL_DETAIL = 10000,
    FIEL_APPOINT = 20000, // holds a post of his city
};

enum class Back { red, green, blue, pale };

struct Button {
    std::string name;
    Category pow;
    int showPower; // buttons are sorted by it, lowest on the left
    std::string key; // the order's key
    std::string label; // the text's key; empty for the back arrow
    Back back;
    bool (*showFun)(const genDB&) = nullptr;
};

Category categoryOf(const genDB& row);
/** The buttons, from left to right. */
std::vector<const Button*> buttonsFor(const genDB& row, Category category);
/** { title, desc, moreUrl }, or absent for a category without help. */
Value helpFor(Category category);

}

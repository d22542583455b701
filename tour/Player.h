#pragma once

#include "Album.h"

#include "app/ModuleName.h"
#include "support/Eyes.h"
#include "support/Sandbox.h"

namespace game::tour {

/**
 * Somebody who plays the game with a finger and a keyboard. He waits a while for whatever he wants to read or tap, and
 * throws `Error` when it doesn't come. Places are in the units of the stage.
 */
class Player {
public:
    Player(Album& album, Sandbox& sandbox);

    // His eyes.
    bool sees(const std::string& text) const { return eyes.see(text); }
    bool has(const std::string& controlName) const { return eyes.findNamed(controlName).has_value(); }
    /** Gives the middle of the text. */
    Point reads(const std::string& text, int seconds = 10);
    /** Gives the middle of the control of that name. */
    Point spots(const std::string& name);
    std::vector<std::string> texts() const { return eyes.texts(); }
    /** Saves a picture of what he sees. */
    void looksAt(const std::string& name) { album.add(name); }
    static bool isAt(const char* module);
    void arrivesAt(const char* module, int seconds = 10);
    void waits(int milliseconds) { app().step(milliseconds); }
    void waitsUntil(const std::function<bool()>& isSo, const std::string& what, int seconds = 10);

    // His hands.
    void tapsAt(Point place);
    /** These texts, one after another. */
    template <class... Texts> void taps(const Texts&... texts) { (tapsAt(reads(texts)), ...); }
    /** The controls of these names, one after another. */
    template <class... Names> void presses(const Names&... names) { (tapsAt(spots(names)), ...); }
    /** Says yes to the box that holds this text. */
    void confirms(const std::string& text);
    void drags(Point from, Point way);
    /** Into the field that he has tapped, in place of what is there. */
    void types(const std::string& text);
    void pressesBackKey();

    // His ways.
    /** A place of a screen that is laid out for 960 x 640 and stands in the middle of the stage. */
    static Point centred(Point place);
    /** The same for a screen that hangs from the top of the stage. */
    static Point centredAtTop(Point place) { return { centred(place).x, place.y }; }
    static Point stageSize();
    /** Drags the map until the city shows, and taps it. */
    void tapsCity(const std::string& key);
    void opensInCapital(const std::string& column, const std::string& entry = "");
    /** A row of a table screen, counted from 0. */
    void tapsRow(int row) { tapsAt({ 400, 85.0 + 60 * row }); }
    /** Closes a window that has no button for it. */
    void tapsBeside() { tapsAt({ stageSize().x - 200, 60 }); }
    static bool isAtTheOwnMap();
    /** Leaves screen after screen by its button "返回" or "取消", or by a tap beside it, until the own map is there. */
    void returnsToTheMap();
    /** Whether he has left the module's screen in that way. */
    bool hasReturnedFrom(const std::string& module) const { return screensLeft.contains(module); }

    // What he owns.
    /** Remembers his data as they are now. */
    void takesStock();
    /** The value at a path like "0.userMoney" must differ from the one that he remembers. */
    void findsChanged(const std::string& path);

    Sandbox& sandbox; // for its clock and its accounts

private:
    Album& album;
    Finger finger { app().stage };
    Eyes eyes { app(), finger };
    Value stock;
    std::set<std::string> screensLeft;
};

}

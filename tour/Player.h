#pragma once

#include "Album.h"

#include "app/ModuleName.h"
#include "support/Eyes.h"
#include "support/Sandbox.h"

namespace game::tour {

/**
 * Simulates a player with a finger and a keyboard. Methods that need a text, a control or a screen wait for it in game
 * time, and throw `Error` if it doesn't appear. Positions are in stage units.
 */
class Player {
public:
    Player(Album& album, Sandbox& sandbox);

    // --- Looking and waiting
    bool sees(const std::string& text) const { return eyes.see(text); }
    bool has(const std::string& controlName) const { return eyes.findNamed(controlName).has_value(); }
    /** Waits for the text, and returns its centre. */
    Point reads(const std::string& text, int seconds = 10);
    /** Waits for the control with this name, and returns its centre. */
    Point spots(const std::string& name);
    std::vector<std::string> texts() const { return eyes.texts(); }
    /** Saves a picture of the screen. */
    void looksAt(const std::string& name) { album.add(name); }
    static bool isAt(const char* module);
    void arrivesAt(const char* module, int seconds = 10);
    void waits(int milliseconds) { app().step(milliseconds); }
    void waitsUntil(const std::function<bool()>& isSo, const std::string& what, int seconds = 10);

    // --- Input
    void tapsAt(Point place);
    /** Taps these texts, one after another. */
    template <class... Texts> void taps(const Texts&... texts) { (tapsAt(reads(texts)), ...); }
    /** Taps the controls with these names, one after another. */
    template <class... Names> void presses(const Names&... names) { (tapsAt(spots(names)), ...); }
    /** Waits for a message with this text, and taps "确定" (OK). */
    void confirms(const std::string& text);
    void drags(Point from, Point way);
    /** Replaces the text of the focused input field. */
    void types(const std::string& text);
    void pressesBackKey();

    // --- Finding the way
    /** Converts a position in a 960 x 640 layout that is centred on the stage. */
    static Point centred(Point place);
    /** The same for a layout that is centred horizontally and starts at the top of the stage. */
    static Point centredAtTop(Point place) { return { centred(place).x, place.y }; }
    static Point stageSize();
    /** Drags the map until the city shows, and taps it. */
    void tapsCity(const std::string& key);
    void opensInCapital(const std::string& column, const std::string& entry = "");
    /** Taps a row of a list screen, counted from 0. */
    void tapsRow(int row) { tapsAt({ 400, 85.0 + 60 * row }); }
    /** Taps beside a pop-up, which closes it. */
    void tapsBeside() { tapsAt({ stageSize().x - 200, 60 }); }
    static bool isAtTheOwnMap();
    /** Closes screens by "返回" (back), "取消" (cancel) or a tap beside them, until the player's own map shows. */
    void returnsToTheMap();
    /** Whether `returnsToTheMap` has ever closed this module's screen. */
    bool hasReturnedFrom(const std::string& module) const { return screensLeft.contains(module); }

    // --- Checking the player's data
    /** Saves a copy of the player's data. The tour does this after each errand. */
    void takesStock();
    /** Waits until the value at a path like "0.userMoney" differs from the saved copy. */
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

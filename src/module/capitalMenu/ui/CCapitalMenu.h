#pragma once

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** The capital's menu: six columns. A column opens a module or a list of entries; some are locked at first. */
class CCapitalMenu final : public CUi {
public:
    static CCapitalMenu& getInstance() { return single<CCapitalMenu>(); }

    CCapitalMenu();

    void init() override;
    void release() override;
    /** Repaints the columns that have changed. Does nothing until the player's data has arrived. */
    void refresh() override;

private:
    using Condition = bool (CCapitalMenu::*)(const std::string& key) const;

    /** A line in the list of a column. */
    struct Entry {
        std::string key;
        std::string name;
        const char* order;
        Condition isAvailable = &CCapitalMenu::always;
        std::string lockInfo = {}; // shown when it is tapped while not available
        Rectangle rct = {}; // its tap area in the column; empty while the list is closed
    };

    struct Column {
        std::string key;
        const char* art;
        std::string name;
        std::string lockInfo;
        std::string info;
        Condition isUnlocked;
        const char* order = ""; // empty for a column that opens a list
        std::vector<Entry> list = {};
        bool listKey = false; // the list is open
        Ref<Bitmap> bm = {};
        // Whether it was unlocked, and its list open, when it was last painted.
        bool state = false;
        bool listState = false;
    };

    static std::vector<Column> makeColumns();

    bool always(const std::string&) const { return true; }
    bool isVipOrLongHere(const std::string& key) const;
    bool isLongHere(const std::string& key) const;
    bool isWeekHere(const std::string&) const { return hasBeenHere(7); }
    bool hasCities(const std::string& key) const;
    bool hasGenerals(const std::string& key) const;
    bool isInSecondChapter(const std::string&) const;
    /** At least this many calendar days have passed since the player's first login. */
    bool hasBeenHere(int days) const;
    int limitOf(const std::string& key) const;
    /** The text, with the limit in its place. */
    std::string explainLock(const std::string& key, const std::string& text) const;

    void build();
    void onAnswers(const Value& answers);

    void refreshColumn(Column& column);
    Ref<Picture> paintColumn(Column& column) const;
    void paintList(const Ref<Picture>& canvas, Column& column) const;
    void paintLock(const Ref<Picture>& canvas, const Column& column, int bandBottom) const;

    void onColumnTap(TouchEvent& touch);
    Column* columnAt(Point place);
    void pick(const std::string& key, const std::string& order);
    void onScreenTap(TouchEvent& touch);
    void close();

    OnlyOne<CCapitalMenu> onlyOne { "CCapitalMenu单例，请使用getInstance获取实例!" };
    std::vector<Column> MenuArr;
    Ref<Sprite> container;
    Value data; // by requested path
};

}

#pragma once

#include "SCDDB.h"

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"
#include "words/words.h"

namespace game {

class Attribute;
class BlueBlue;
class Countdown;

/**
 * The pop-up beside a tapped city. The map makes it once and calls `init`. For each city it fills `dbItem`, puts the
 * pop-up into the top-level box and calls `refresh`. A tap beside it closes it.
 */
class SCityDetail final : public BasePatterns {
public:
    SCityDetail();
    ~SCityDetail() override;

    SCDDB dbItem;

    void init();
    void refresh();
    void close();
    /** Closes when the city's record has changed as a whole, as it does when it is fetched anew. */
    void closeIfOutdated(const std::string& changedPath);
    void release();

    /** Where the panel's corner goes: right of the city's title if there is room. */
    static Point placeBeside(const Rectangle& title, Point size, const Rectangle& room);

private:
    struct ButtonRow;
    static const std::vector<ButtonRow>& buttonRows();

    /** Converts a length of the panel to stage units. The panel is enlarged on very dense screens. */
    double scaled(double length) const { return length * scale; }
    Point size() const { return { scaled(220), scaled(285) }; }

    void addInfoRows();
    void addButtons();
    void addLine(Sprite& parent, double y);
    void addState();
    void addFightCountdown(bool showsHours);
    Ref<Countdown> addCountdown(bool showsHours);

    void refreshInfo();
    void refreshDescription();
    void refreshButtons();
    void refreshState();
    void placeBelowDescription();

    bool isOwnWorld() const;
    bool isSpecial() const { return isSpecialCity(dbItem.cData); }
    bool isDamaged() const { return dbItem.cData["life"].toInt() < dbItem.cData["maxLife"].toInt(); }
    bool canGrow() const { return dbItem.cData["level"].toInt() < dbItem.maxCityLevel; }

    // Whether a button shows.
    bool always() { return true; }
    bool canAttack();
    bool canSpy();
    bool canRepair();
    bool canUpgrade();
    bool hasActivity();

    void showFightCountdown();
    void showDefense();
    void showText(const std::string& key, std::initializer_list<std::pair<std::string_view, std::string>> values = {});
    void onFightTimeUp();

    void onStageTap(TouchEvent& event);
    void act(const std::string& action);
    void order(const std::string& action, bool isAttack);
    void orderCityDetail(const std::string& action);
    void openActivities();

    const double scale;
    bool isRunning = false;
    // Set by `refresh`, so that the buttons act as they were drawn even if the data changes.
    bool isMyCity = false;
    bool isPeopleEnough = false;

    Ref<Sprite> panel;
    Ref<DisplayObject> back;
    std::vector<Ref<Attribute>> infoRows;
    std::vector<Ref<BlueBlue>> buttons; // in the order of their rows
    std::string attackAction; // what the attack button does for this city
    Ref<Bitmap> description;

    Ref<Sprite> state; // the count-down or the defence, between the infos and the description
    Ref<Bitmap> stateText;
    Ref<DisplayObject> fightIcon;
    Ref<Countdown> fightCountdown;
    bool hasFightHours = false; // the countdown shows hours
    Ref<Countdown> upgradeCountdown;
};

}

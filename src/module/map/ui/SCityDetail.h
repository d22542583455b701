#pragma once

#include "SCDDB.h"

#include "app/BasePatterns.h"
#include "runtime/display/Bitmap.h"

namespace game {

class Attribute;
class BlueBlue;
class ClockData;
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

    /** A length of the panel in units of the stage, which are small on dense screens. */
    double scaled(double length) const { return length * scale; }
    Point size() const { return { scaled(220), scaled(285) }; }

    void addInfoRows();
    void addButtons();
    void addLine(Sprite& parent, double y);
    void addState();
    void addFightCountdown(bool showsHours);
    Ref<Countdown> addCountdown(const Ref<ClockData>& clock, bool showsHours);

    void refreshInfo();
    void refreshDescription();
    void refreshButtons();
    void refreshState();
    void placeBelowDescription();

    bool isOwnWorld() const;
    int kind() const { return dbItem.cData["ctype"].toInt(); }
    bool isSpecial() const { return kind() == 2 || kind() == 3; }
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
    // As they were when it was shown: the buttons do what they look like.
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
    Ref<ClockData> fightClock;
    Ref<Countdown> fightCountdown;
    bool hasFightHours = false; // it shows them, for a long wait
    Ref<ClockData> upgradeClock;
    Ref<Countdown> upgradeCountdown;
};

}

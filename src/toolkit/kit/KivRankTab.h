#pragma once

#include "Tab.h"

namespace game {

/** The header of a table's columns. Each further click on the selected one reverses the order of the rows. */
class KivRankTab final : public kit::Tab {
public:
    // Comma-separated, one for each tab. What is missing follows from the tabs before.
    kit::Setting<std::string> tabsPositionX { this };
    kit::Setting<std::string> tabsWidths { this };

    int defaultSelectedIndex = 2; // when a forbidden tab is asked for and none is selected
    std::vector<int> forbitSelected { 0, 1 };

    /** Calls the handler even when the tab is selected already. */
    void setSelectedIndex(int index) override;

    const PropertyTable& properties() const override;

protected:
    void initItem(int index, kit::Button& item) override;
    void placeItem(int index, kit::Button& item, double& next) override;

private:
    std::string forbidden() const;
    void setForbidden(const std::string& indexes);
};

}

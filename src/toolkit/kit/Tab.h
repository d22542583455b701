#pragma once

#include "Button.h"

namespace game::kit {

/** A row or column of buttons, one of which is selected. They are its children "item0", "item1" and so on. */
class Tab : public Component {
public:
    static constexpr auto SELECT = "select"; // dispatched when another item is selected

    Setting<std::string> labels { this }; // comma-separated; without any, the owner adds the items

    // Of the items; what is empty or 0 leaves them as they are.
    Setting<std::string> skin { this };
    Setting<std::string> labelColors { this };
    Setting<std::string> labelStroke { this };
    Setting<double> labelSize { this };
    Setting<bool> labelBold { this };
    Setting<std::string> labelMargin { this };
    Setting<double> itemWidth { this };
    Setting<double> itemHeight { this };

    Setting<std::string> direction { this, "horizontal" }; // or "vertical"
    Setting<double> gap { this };

    Handler<int, const Ref<Button>&> selectHandler; // the button is null when there is none of that index

    int selectedIndex() const { return selected; }
    /** Selecting the same again does nothing. */
    virtual void setSelectedIndex(int index);
    /** Null when there is none. */
    Ref<Button> item(int index) const;

    const PropertyTable& properties() const override;

protected:
    void redraw() override;
    virtual Ref<Button> makeItem() const { return make<Button>(); }
    /** Gives the item its settings. */
    virtual void initItem(int index, Button& item);
    /** `next` is where the item goes unless it has a place of its own. */
    virtual void placeItem(int index, Button& item, double& next);
    virtual void onItem(int index) { setSelectedIndex(index); }
    void select(int index);

    int selected = 0;

private:
    void makeItems();
};

}

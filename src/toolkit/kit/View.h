#pragma once

#include "Component.h"

#include "runtime/core/App.h"
#include "toolkit/Controls.h"

namespace rt {
struct Xml;
}

namespace game::kit {

/**
 * A page or dialog made from a layout in XML. Each element is a control, and its attributes are the control's
 * properties. One with a `var` is found under that name.
 */
class View : public Component {
public:
    Controls controls;

    /** Lets layouts name a control by this tag. */
    template <class Class> static void registerComponent(const std::string& tag)
    {
        app().classes.add<Class>(tagPrefix + tag);
    }
    /** The kit's own. */
    static void registerComponents();

protected:
    /** Throws for an unknown tag or attribute. */
    void createView(std::string_view layout);

private:
    static constexpr auto tagPrefix = "kit.";

    void build(Component& control, const Xml& element);
};

}

#pragma once

#include "BaseGameObject.h"
#include "runtime/display/Filter.h"

namespace game {

/** No list means the default outline; an empty list means no filter at all. */
using LabelFilters = std::optional<Filters>;

/** The interface of a fighter, as the engine uses it. */
class IRole {
public:
    using OnMade = Handler<const std::string&>; // called with the new object's tag

    virtual ~IRole() = default;

    /**
     * `targets` is a list of records with a "tag". `onCourse` receives the action's timeline (see ActionCompiler.h).
     */
    virtual void doAction(
        const std::string& name, double angle, int delay, const Value& targets, const Handler<const Value&>& onCourse)
        = 0;
    /** Cancels all pending events and starts this action. */
    virtual void reSet(const std::string& action, double angle) = 0;

    // The labels over the head.
    virtual void setName(const std::string& markup, const LabelFilters& filters, bool embedFonts) = 0;
    virtual void setFactionName(const std::string& markup, const LabelFilters& filters, bool embedFonts) = 0;

    // A fighter has at most one sign and one icon. `appendant` is the name of the object that shows it.
    virtual void addSign(const std::string& key, const std::string& appendant, const OnMade& onMade) = 0;
    virtual void removeSign(const std::string& key) = 0;
    virtual void removeSignList() = 0;
    virtual Ref<BaseGameObject> getSign() const = 0;
    virtual void addIcon(const std::string& key, const std::string& appendant, const OnMade& onMade) = 0;
    virtual void removeIcon(const std::string& key) = 0;
    virtual void removeIconList() = 0;
    virtual Ref<BaseGameObject> getIcon() const = 0;

    virtual void setShadowVisible(bool visible) = 0;
    /** Shows the picture behind the fighter. */
    virtual void setBmdBack(const Ref<Picture>& picture, const Coord& anchor, double width, double height) = 0;

    // The centre of the body, which effects aim at.

    virtual Coord getBodyRectCentralCoord() = 0;
    /** The direction that it faces, in whole degrees: 0 is right, 180 left. */
    virtual int getAngleDirect() const = 0;
    /** A generation number, which changes each time the pool reuses this object. */
    virtual int getLife() const = 0;
};

/** One fighter, as a game object and as an `IRole`. */
struct FoundRole {
    Ref<BaseGameObject> object;
    IRole* role = nullptr;

    explicit operator bool() const { return role; }
    IRole* operator->() const { return role; }
};

/** Empty when no fighter has the tag. */
FoundRole findRole(const std::string& tag);

}

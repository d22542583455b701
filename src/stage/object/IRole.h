#pragma once

#include "BaseGameObject.h"
#include "runtime/display/Filter.h"

namespace game {

/** A label without a list has its usual rim; with an empty list it has no filter at all. */
using LabelFilters = std::optional<Filters>;

/** What the engine asks of a fighter. */
class IRole {
public:
    using OnMade = Handler<const std::string&>; // gets the tag

    virtual ~IRole() = default;

    /** The targets are records with their tags. Who calls learns the course of the action. */
    virtual void doAction(
        const std::string& name, double angle, int delay, const Value& targets, const Handler<const Value&>& onCourse)
        = 0;
    /** Drops what the fighter still had to do. */
    virtual void reSet(const std::string& action, double angle) = 0;

    // The lines over the head.
    virtual void setName(const std::string& markup, const LabelFilters& filters, bool embedFonts) = 0;
    virtual void setFactionName(const std::string& markup, const LabelFilters& filters, bool embedFonts) = 0;

    // The fighter has one sign and one icon at a time, each an appendant of that name.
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

    // For effects that aim at the fighter.

    virtual Coord getBodyRectCentralCoord() = 0;
    /** Where it faces, in whole degrees: 0 is right, 180 left. */
    virtual int getAngleDirect() const = 0;
    /** A fighter from the pool is the same object again, but with another number here. */
    virtual int getLife() const = 0;
};

/** Both sides of a fighter. */
struct FoundRole {
    Ref<BaseGameObject> object;
    IRole* role = nullptr;

    explicit operator bool() const { return role; }
    IRole* operator->() const { return role; }
};

/** Empty when no fighter has the tag. */
FoundRole findRole(const std::string& tag);

}

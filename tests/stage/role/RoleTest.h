#pragma once

#include "../PlayTest.h"
#include "runtime/data/Json.h"
#include "stage/role/Role.h"

namespace game {

/** Roles of the sample fighter. A test may add to its prepared data. */
class RoleTest : public PlayTest {
protected:
    class Listener final : public Object {
    public:
        void onCourse(const Value& nodes) { course = nodes; }
        void onMade(const std::string& tag) { made.push_back(tag); }
        void clearRole(const std::string& tag) { theEngine().clearRole(tag); }

        Value course;
        std::vector<std::string> made;
    };

    RoleTest() { prepare("fighter1"); }

    /** Applies to roles that are created afterwards. Records are merged; everything else is replaced. */
    void addData(std::string_view json)
    {
        const auto added = readJson(json);
        ASSERT_TRUE(added.isRecord()) << json;
        merge(engine.getObjectResData("fighter1")->getResClassData()["fighterData"]["data"], added);
    }

    Role& addRole(const std::string& tag, const Coord& place, double angle = 0, const std::string& name = "fighter1")
    {
        engine.createRole(tag, name);
        auto& role = dynamic_cast<Role&>(*engine.getRole(tag));
        role.setCoord(place);
        role.reSet("ready", angle);
        return role;
    }

    /** Starts the action and returns its timeline, like "start 0, hit 7, end 14". */
    std::string act(Role& role, const std::string& action, std::string_view targets = "[]", double angle = 0)
    {
        role.doAction(action, angle, 0, readJson(targets), onCourse);
        return course();
    }
    std::string course() const
    {
        std::string told;
        for (const auto& node : listener->course.items())
            told += (told.empty() ? "" : ", ") + node["node"][0].toText() + " " + node["delay"].toText();
        return told;
    }

    /** The descendant of that name, or null. */
    static BDisplayObjectContainer* find(BDisplayObjectContainer& node, const std::string& name)
    {
        struct Inside : BDisplayObjectContainer {
            static auto children() { return &Inside::childGroup; }
        };
        for (const auto& child : node.*Inside::children())
            if (auto* found = child->name == name ? child.get() : find(*child, name))
                return found;
        return nullptr;
    }
    /** The descendant that is named like the object plus the suffix. */
    static BDisplayObjectContainer& child(BDisplayObjectContainer& object, const std::string& suffix)
    {
        return *Ref(find(object, object.name + suffix));
    }

    /** The name of the resource's picture that the node shows, or "-". */
    std::string shown(const BDisplayObject& node, const std::string& resource = "fighter1")
    {
        for (const auto& [name, texture] : engine.getObjectResData(resource)->getTextureList().fields())
            if (node.visible && texture.as<gpu::Texture>() == node.getImageData().get())
                return name.toText();
        return "-";
    }

    /** The results of `look` after each step, separated by spaces. */
    std::string watch(int steps, const std::function<Value()>& look)
    {
        std::string seen;
        for (int step = 0; step < steps; ++step) {
            frames(1);
            seen += (step == 0 ? "" : " ") + look().toText();
        }
        return seen;
    }

    const Ref<Listener> listener = make<Listener>();
    const Handler<const Value&> onCourse = handler(listener.get(), &Listener::onCourse);
    const Handler<const std::string&> onMade = handler(listener.get(), &Listener::onMade);

private:
    static void merge(const Value& into, const Value& added)
    {
        for (const auto& [key, value] : added.fields())
            if (value.isRecord() && into[key].isRecord())
                merge(into[key], value);
            else
                into.set(key, value);
    }
};

}

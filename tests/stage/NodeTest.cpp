/*
 * Checks how display nodes pass events to listeners and how they come back from their pool. Ear
 * collects lines for what it hears and take() hands them over, so an expectation covers what was
 * heard since the last one. The fixture builds a chain of view, group and leaf, which an event
 * sent to the leaf climbs if it bubbles. Listeners that stop the event, swap each other or release
 * their node show what a running dispatch still delivers.
 */
#include "stage/BDisplayObject.h"
#include "stage/ObjectPool.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

using Lines = std::vector<std::string>;

struct TapEvent final : BEvent {
    TapEvent()
        : BEvent("tap", true)
    {
    }
    // Runs before the listeners of a node are called: a tap sent to leaf and group is heard as
    // "tap leaf" and then "tap group".
    void reSetEventData(BEventDispatcher& node) override { place = dynamic_cast<BDisplayObject&>(node).name; }

    std::string place; // the node whose listener was called
};

/** Records the events that it gets. */
class Ear final : public Object {
public:
    void hear(BEvent& event) { lines.push_back("hear " + nameOf(event.currentTarget())); }
    void hearData(BEvent& event, const Value& data)
    {
        lines.push_back(data.toText() + " at " + nameOf(event.currentTarget()) + " for " + nameOf(event.target()));
    }
    void hearTap(TapEvent& event) { lines.push_back("tap " + event.place); }
    void hearNothing() { lines.push_back("called"); }
    void stop(BEvent& event)
    {
        lines.push_back("stop");
        event.stopPropagation();
    }
    void stopAtOnce(BEvent& event)
    {
        lines.push_back("stop at once");
        event.stopImmediatePropagation();
    }
    // Swaps hear for hearNothing on the node that is being told. Once that is done, a further call
    // changes nothing.
    void exchange(BEvent& event)
    {
        lines.push_back("exchange");
        event.currentTarget()->removeEventListener("news", handler(this, &Ear::hear));
        event.currentTarget()->addEventListener("news", handler(this, &Ear::hearNothing));
    }
    void release(BEvent& event)
    {
        lines.push_back("release");
        // Puts the node back into the pool in the middle of its own dispatch. Its name outlasts
        // this, as "hear leaf" is still recorded afterwards.
        dynamic_cast<BDisplayObject&>(*event.currentTarget()).Release();
    }
    void fail() { throw Error("fails"); }

    Lines take() { return std::exchange(lines, {}); }

private:
    static std::string nameOf(const Ref<BEventDispatcher>& node) { return dynamic_cast<BDisplayObject&>(*node).name; }

    Lines lines;
};

class Nodes : public testing::Test {
protected:
    static Ref<BDisplayObject> node(const std::string& name, BDisplayObject* parent = nullptr)
    {
        const auto made = ObjectPool::GetObject<BDisplayObject>();
        made->BDisplayObjectoverWriteParam(name, parent);
        return made;
    }
    // A fresh handler is good enough for removing a listener, since the same object and method
    // make a match.
    template <class Method> auto listener(Method method) { return handler(ear.get(), method); }

    App app { 1 };
    Ref<Ear> ear = make<Ear>();
    // The order matters: view must exist before group, and group before leaf, as each is the
    // parent of the next.
    Ref<BDisplayObject> view = node("view"), group = node("group", view.get()), leaf = node("leaf", group.get());
};

TEST_F(Nodes, tellTheirParentsUntilSomebodyStopsTheEvent)
{
    // The group has no listener here, so it stays silent and the event goes on to the view with
    // the leaf still as its target. With stop, the leaf's other listener is called but the view
    // isn't; with stopAtOnce, neither is.
    const struct {
        void (Ear::*first)(BEvent&);
        Lines heard;
    } cases[] = {
        { &Ear::hear, { "hear leaf", "news at leaf for leaf", "news at view for leaf" } },
        { &Ear::stop, { "stop", "news at leaf for leaf" } },
        { &Ear::stopAtOnce, { "stop at once" } },
    };
    view->addEventListener("news", listener(&Ear::hearData));
    for (const auto& row : cases) {
        leaf->removeEventListeners("news");
        leaf->addEventListener("news", listener(row.first));
        leaf->addEventListener("news", listener(&Ear::hearData));
        leaf->addEventListener("news", listener(&Ear::hearData)); // adding it twice has no effect
        leaf->dispatchEvent(BEvent("news", true, "news"));
        EXPECT_EQ(ear->take(), row.heard);
    }
    view->removeEventListeners();
    // The leaf still has the listeners of the last row, and an event that doesn't bubble is cut
    // short in the same way.
    leaf->dispatchEvent(BEvent("news"));
    EXPECT_EQ(ear->take(), Lines { "stop at once" });
}

TEST_F(Nodes, letListenersComeAndGoWhileAnEventIsTold)
{
    leaf->addEventListener("news", listener(&Ear::exchange));
    leaf->addEventListener("news", listener(&Ear::hear));
    // A dispatch works with the listeners it started with: hear is removed but still called, and
    // hearNothing has to wait for the next event.
    leaf->dispatchEvent(BEvent("news"));
    EXPECT_EQ(ear->take(), (Lines { "exchange", "hear leaf" }));
    leaf->dispatchEvent(BEvent("news"));
    EXPECT_EQ(ear->take(), (Lines { "exchange", "called" }));

    leaf->addEventListener("news", listener(&Ear::release));
    leaf->addEventListener("news", listener(&Ear::hear));
    group->addEventListener("news", listener(&Ear::hear));
    leaf->dispatchEvent(BEvent("news", true)); // the chain was fixed before the leaf left the tree
    EXPECT_EQ(ear->take(), (Lines { "exchange", "called", "release", "hear leaf", "hear group" }));
}

TEST_F(Nodes, aimOnlyWhatTheyHaveEverListenedTo)
{
    BEvent event("news");
    leaf->dispatchEvent(event);
    EXPECT_FALSE(event.target());
    leaf->addEventListener("news", listener(&Ear::hear));
    leaf->removeEventListener("news", listener(&Ear::hear));
    EXPECT_FALSE(leaf->hasEventListener("news"));
    // No listener is left, yet having had one is enough for the leaf to become the target.
    leaf->dispatchEvent(event);
    EXPECT_EQ(event.target(), leaf);
    group->addEventListener("news", listener(&Ear::hear));
    group->dispatchEvent(event);
    EXPECT_EQ(event.target(), leaf); // dispatching an event again restores its target afterwards
}

TEST_F(Nodes, hearOnceOfAnEventThatIsSentAlongAChain)
{
    for (const auto& node : { leaf, group, view })
        node->addEventListener("tap", listener(&Ear::hearTap));
    TapEvent tap;
    tap.dispatch({});
    tap.dispatch({ leaf, group });
    EXPECT_EQ(ear->take(), (Lines { "tap leaf", "tap group" }));
    // The event remembers where it has been, so the leaf and the group are skipped and just the
    // view is told.
    tap.dispatch({ leaf, group, view });
    EXPECT_EQ(ear->take(), Lines { "tap view" });
    EXPECT_FALSE(tap.target());

    BEvent quiet("tap");
    view->addEventListener("tap", listener(&Ear::hear));
    quiet.dispatch({ view, leaf });
    EXPECT_EQ(ear->take(), Lines { "hear view" }); // listeners for a subclass of the event aren't called
}

TEST_F(Nodes, goOnTellingAfterAListenerHasFailed)
{
    leaf->addEventListener("news", listener(&Ear::fail));
    // The error passes through dispatchEvent to the caller. It must leave nothing behind that
    // would hinder the group's dispatch below.
    EXPECT_THROW(leaf->dispatchEvent(BEvent("news", true)), Error);
    group->addEventListener("news", listener(&Ear::hear));
    group->dispatchEvent(BEvent("news", true));
    EXPECT_EQ(ear->take(), Lines { "hear group" });
}

TEST_F(Nodes, comeBackFromTheirPoolAsNew)
{
    leaf->addEventListener("news", listener(&Ear::hear));
    leaf->setCoord({ 1, 2, 3 });
    leaf->setScale(2, 3, 4);
    leaf->setAlpha(0.5);
    leaf->setWeightiness(7);
    leaf->mouseEnabled = false;
    leaf->Release();
    leaf->Release(); // a second time changes nothing
    EXPECT_FALSE(leaf->parent());
    EXPECT_FALSE(leaf->thisPointer());

    const auto again = node("again", view.get());
    EXPECT_EQ(again, leaf);
    // The leaf is in use again, so the pool has to give another object. Had the second Release put
    // the leaf in twice, it could come out here.
    EXPECT_NE(node("other"), leaf);
    EXPECT_EQ(again->thisPointer(), leaf.get());
    EXPECT_EQ(again->parent(), view.get());
    EXPECT_EQ(again->getCoord(), Coord());
    // Both are back at 1; the values set above would give 2 + 0.5 = 2.5.
    EXPECT_EQ(again->getScaleX() + again->getAlpha(), 2);
    EXPECT_TRUE(again->mouseEnabled);
    EXPECT_FALSE(again->hasEventListener("news"));
    EXPECT_EQ(again->getScaleZ(), 4); // these two aren't reset; the next user sets them
    EXPECT_EQ(again->getWeightiness(), 7);
}

TEST(NodeEvents, tellWhatTheyAre)
{
    EXPECT_EQ(BEvent("news", true, 17).toString(), "[BEvent type=\"news\" bubbles=true data=17]");
}

}

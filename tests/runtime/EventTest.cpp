/*
 * Sends events through a parent and its child and compares the order in which listeners hear them.
 * Each listener appends a word or a price to one shared string, so that string shows both who
 * heard an event and when.
 */
#include "runtime/core/App.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

// The last argument of Event makes a sale bubble, so the market hears it after the stall.
struct Sale : Event {
    explicit Sale(int price)
        : Event("sale", {}, true)
        , price(price)
    {
    }
    int price;
};

/** A stall (child) in a market (parent), and a listener that records their events. */
class Market : public testing::Test, public Object {
public:
    void write(Event& event)
    {
        // Capturing is asked first, since the market listens in both phases.
        heard += event.capturing ? "down " : event.currentTarget == stall ? "stall " : "market ";
    }
    void writePrice(Sale& sale) { heard += std::to_string(sale.price) + " "; }
    void stopAtOnce(Event& event) { event.stopAtOnce(); }

protected:
    Market() { market->add(stall); }

    App app { 1 };
    Ref<Sprite> market = make<Sprite>(), stall = make<Sprite>();
    std::string heard;
};

TEST_F(Market, hearsOfEventsByName)
{
    market->addEventListener("sale", handler(this, &Market::write), true);
    market->addEventListener("sale", handler(this, &Market::write));
    stall->addEventListener("sale", handler(this, &Market::writePrice));
    stall->addEventListener("sale", handler(this, &Market::write));
    stall->dispatchEvent(Sale(7));
    EXPECT_EQ(heard, "down 7 stall market ");

    heard.clear();
    stall->dispatchEvent(Event("sale")); // a plain event, which doesn't bubble
    // The price is missing too: writePrice takes a Sale, and this event only has the name of one.
    EXPECT_EQ(heard, "down stall ");

    heard.clear();
    // Removing and adding write again puts it behind stopAtOnce, which then silences it and the
    // market.
    stall->removeEventListener("sale", handler(this, &Market::write));
    stall->addEventListener("sale", handler(this, &Market::stopAtOnce));
    stall->addEventListener("sale", handler(this, &Market::write));
    stall->dispatchEvent(Sale(8));
    EXPECT_EQ(heard, "down 8 ");
}

}

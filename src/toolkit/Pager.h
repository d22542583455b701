#pragma once

#include "SlideChangeShow.h"

namespace game {

/**
 * Cycles through a list of keys, by two arrows in the stage's top right corner and by swipes on the page. Add it to the
 * page's parent, above the page, after the page has got its position and background.
 */
class Pager final : public Sprite {
public:
    using NameOf = std::function<std::string(const std::string& key)>;

    explicit Pager(const Ref<Sprite>& page);

    /** A single key has neither arrows nor swipes. The names of both neighbours show beside a swiped page. */
    void setKeys(const std::vector<std::string>& keys, int index, const NameOf& nameOf);
    /** What the arrows and swipes do, with its sound: -1 goes back, 1 forward. */
    void turn(int step);
    /** Returns the page from a swipe to its position, and drops it until the next `setKeys`. */
    void release() { slide->setItem(nullptr); }

    Signal<int> onTurn; // passes the new index; the owner shows that page and calls `setKeys` again
    std::function<bool(const std::string& key)> isPassedOver; // optional: true for keys to skip
    const Ref<Sprite> arrows = make<Sprite>(); // "pre" and "next"; a screen with arrows of its own takes them out

private:
    void addArrow(const std::string& name, const std::string& art, double fromRight, int step);
    void onFlying();
    int wrapped(int place) const;

    const Ref<Sprite> page;
    const Ref<SlideChangeShow> slide = make<SlideChangeShow>();
    std::vector<std::string> keys;
    int index = 0;
};

}

#pragma once

#include "SlideChangeShow.h"

namespace game {

/**
 * Leads round a list of keys, by two arrows in the stage's top right corner and by swipes on the page. It belongs into
 * the page's parent, above the page, which has its place and its background by then.
 */
class Pager final : public Sprite {
public:
    using NameOf = std::function<std::string(const std::string& key)>;

    explicit Pager(const Ref<Sprite>& page);

    /** A single key has neither arrows nor swipes. The names of both neighbours show beside a swiped page. */
    void setKeys(const std::vector<std::string>& keys, int index, const NameOf& nameOf);
    /** What the arrows and swipes do, with its sound: -1 leads back, 1 on. */
    void turn(int step);
    /** Brings the page home from a swipe, and lets go of it until the next `setKeys`. */
    void release() { slide->setItem(nullptr); }

    Signal<int> onTurn; // tells the new index; the owner shows that page and calls `setKeys` again
    std::function<bool(const std::string& key)> isPassedOver; // when there is one: the keys without a page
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

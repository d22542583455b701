/*
 * Keeps an ordered list of child nodes and paints, signs and hit-tests through it. A child's
 * `container` pointer and its entry in the list must change together: `placeOf` relies on that,
 * and the methods that move or remove children rely on `placeOf`. Painting runs from the first
 * child to the last, touches from the last to the first, so what is seen in front is touched
 * first.
 */
#include "Sprite.h"

#include "Painter.h"
#include "runtime/core/App.h"

namespace rt::gpu {

// Children may outlive the sprite through other references and must not point back to it.
Sprite::~Sprite()
{
    for (const auto& child : members)
        child->container = nullptr;
}

void Sprite::addAt(const Ref<Node>& child, std::size_t place)
{
    const auto kept = child; // the argument may refer to the very slot that is about to be emptied
    for (const Node* above = this; above; above = above->parent())
        if (above == kept.get())
            throw Error("a sprite can't hold what holds it");
    if (kept->container == this) // moving a child within the sprite does not count as removing it
        members.erase(members.begin() + placeOf(*kept));
    else
        kept->removeFromParent();
    kept->container = this;
    // The child has left the list by now: in A, B, C, moving A to 1 gives B, A, C. A place past
    // the end becomes the end.
    members.insert(members.begin() + static_cast<std::ptrdiff_t>(std::min(place, members.size())), kept);
}

void Sprite::remove(Node& child)
{
    const int place = placeOf(child);
    if (place < 0)
        return;
    // Held before the erase, which could drop the last reference while `child` is still used
    // below.
    app().keepUntilFrameEnd(members[place]);
    members.erase(members.begin() + place);
    child.container = nullptr;
}

void Sprite::removeAll()
{
    while (!members.empty())
        remove(*members.back());
}

void Sprite::swap(const Node& one, const Node& other)
{
    const int first = placeOf(one), second = placeOf(other);
    if (first >= 0 && second >= 0)
        std::swap(members[first], members[second]);
}

Ref<Node> Sprite::childAt(std::size_t place) const { return place < members.size() ? members[place] : Ref<Node>(); }

int Sprite::placeOf(const Node& child) const
{
    if (child.container != this)
        return -1;
    // Most children stand where they stood before, or near it.
    const auto start = std::min(child.lastPlace, members.size() - 1);
    const auto isAt = [&](std::size_t place) { return place < members.size() && members[place].get() == &child; };
    std::size_t distance = 0;
    // Searches outwards from the remembered place. `start - distance` can wrap below zero to a
    // huge number, which `isAt` rejects. The loop ends because a child with this container is in
    // the list.
    while (!isAt(start + distance) && !isAt(start - distance))
        ++distance;
    child.lastPlace = isAt(start + distance) ? start + distance : start - distance;
    return static_cast<int>(child.lastPlace);
}

Rectangle Sprite::bounds() const
{
    Rectangle all;
    for (const auto& child : members)
        all = all.joined(child->placement().apply(child->bounds()));
    return all;
}

Node* Sprite::touched(Point own)
{
    if (!visible || !touchable)
        return nullptr;
    // The sprite does not return itself, so a gap between its children lets the touch through to
    // what lies behind.
    for (auto child = members.rbegin(); child != members.rend(); ++child)
        if (auto* found = (*child)->touched((*child)->placement().undo(own)))
            return found;
    return nullptr;
}

void Sprite::paint(Painter& painter) const
{
    for (const auto& child : members)
        painter.draw(*child);
}

void Sprite::signContent(Signature& signature) const
{
    for (const auto& child : members)
        if (child->visible)
            child->sign(signature);
    signature.add(members.size()); // ends the list, so that a child that moves up a level is noticed
}

}

/*
 * Keeps an ordered list of children and answers for bounds, hits, painting and signatures by
 * asking them. The list holds references to the children, and each child's `container` points back
 * without owning, so adding, removing and destroying must keep both sides in step. Signals about
 * the stage run handlers that may change the tree, so the code checks `container` again after
 * them.
 */
#include "Sprite.h"

#include "Canvas.h"
#include "runtime/core/App.h"
#include "runtime/core/PropertyTable.h"

namespace rt {

const PropertyTable& Sprite::properties() const
{
    // Naming the base class matters: a plain virtual call would come back to this function.
    static const PropertyTable table(DisplayObject::properties(), { { "mouseChildren", &Sprite::mouseChildren } });
    return table;
}

Sprite::~Sprite()
{
    // Others may still hold a child, which would otherwise point to a destroyed sprite.
    for (const auto& child : members)
        child->container = nullptr;
}

void Sprite::addAt(const Ref<DisplayObject>& child, std::size_t place)
{
    const auto kept = child; // the argument may refer to the very slot that is about to be emptied
    // The walk starts at the sprite itself, so adding it to itself is refused too. It comes before
    // any change, so the tree is intact when this throws.
    for (const DisplayObject* parent = this; parent; parent = parent->parent())
        if (parent == kept.get())
            throw Error("a sprite can't hold what holds it");
    kept->removeFromParent();
    kept->container = this;
    members.insert(members.begin() + static_cast<std::ptrdiff_t>(std::min(place, members.size())), kept);
    if (isOnStage())
        kept->tellStage(&DisplayObject::onAddedToStage);
}

void Sprite::remove(DisplayObject& child)
{
    if (child.container != this)
        return;
    // The list may hold the last reference, and the child is still needed after it is erased.
    const Ref<DisplayObject> removed(&child);
    // The handlers run while the child is still attached, so they can look up its parents.
    if (isOnStage())
        removed->tellStage(&DisplayObject::onRemovedFromStage);
    if (removed->container != this) // a handler has moved it already
        return;
    removed->container = nullptr;
    std::erase(members, removed);
    app().keepUntilFrameEnd(removed);
}

void Sprite::tellStage(Signal<> DisplayObject::*signal)
{
    DisplayObject::tellStage(signal);
    // Handlers may add or remove children during the loop. The copy keeps the iteration valid and
    // the children alive, and those that have left are skipped.
    const auto now = members;
    for (const auto& child : now)
        if (child->container == this)
            child->tellStage(signal);
}

Ref<DisplayObject> Sprite::childAt(std::size_t place) const
{
    return place < members.size() ? members[place] : Ref<DisplayObject>();
}

int Sprite::placeOf(const DisplayObject& child) const
{
    const auto isChild = [&](const auto& member) { return member.get() == &child; };
    const auto found = std::find_if(members.begin(), members.end(), isChild);
    return found == members.end() ? -1 : static_cast<int>(found - members.begin());
}

void Sprite::setPlace(const Ref<DisplayObject>& child, std::size_t place)
{
    const auto kept = child;
    // The place counts without the child: in A, B, C, moving A to 1 gives B, A, C. No stage
    // signals are sent, and an object that isn't a child is ignored.
    if (std::erase(members, kept))
        members.insert(members.begin() + static_cast<std::ptrdiff_t>(std::min(place, members.size())), kept);
}

bool Sprite::contains(const DisplayObject& object) const
{
    const auto* found = &object;
    while (found && found != this)
        found = found->parent();
    return found;
}

void Sprite::removeAll()
{
    while (!members.empty())
        remove(*members.back());
}

Ref<DisplayObject> Sprite::child(std::string_view name) const
{
    for (const auto& member : members)
        if (member->name == name)
            return member;
    return {};
}

Rectangle Sprite::bounds() const
{
    Rectangle all;
    for (const auto& child : members)
        all = all.joined(child->outerBounds());
    return all;
}

bool Sprite::covers(Point own) const
{
    for (const auto& child : members)
        if (child->coversOuter(own))
            return true;
    return false;
}

DisplayObject* Sprite::touched(Point own)
{
    // Goes from front to back, so that the child seen on top gets the touch. The sprite itself is
    // asked only when no child takes it.
    for (auto child = members.rbegin(); mouseChildren && child != members.rend(); ++child)
        if (auto* found = (*child)->touchedOuter(own))
            return found;
    return DisplayObject::touched(own);
}

void Sprite::paint(Canvas& canvas) const
{
    for (const auto& child : members)
        canvas.draw(*child);
}

void Sprite::signContent(Signature& signature) const
{
    int seen = 0;
    for (const auto& child : members)
        if (child->isSeen()) {
            child->sign(signature);
            ++seen;
        }
    signature.add(seen); // ends the list, so that a child that moves up a level is noticed
}

}

/*
 * Maintains a tree of stage nodes and the GPU displays that mirror it. The drawing setters store a
 * value and then copy it to the node's displays, so a node works without a display and a new
 * display can catch up from the stored state. Set-up runs BDOCOverWriteParam and then, for key
 * nodes, setKeyNode, which builds displays from the node upwards. Touches take two steps:
 * setNewLocalPoint passes the point down the tree, then getHitObject searches it.
 */
#include "BDisplayObjectContainer.h"

#include "BSingleton.h"
#include "GpuEngine.h"
#include "PlayerView.h"
#include "stage/PlayerBaseFun.h"

namespace game {

void BDisplayObjectContainer::BDOCOverWriteParam(const std::string& name, BDisplayObject* parent)
{
    BDisplayObjectoverWriteParam(name, parent);
    filterName = "";
    filterParam = {};
    skewX = skewY = 0;
    displayRect = {};
    releaseDisplays();
    if (auto* group = groupParent())
        group->addChildToGroup(Ref<BDisplayObjectContainer>(this));
}

void BDisplayObjectContainer::Release()
{
    if (!thisPointer())
        return;
    // The parent's list may hold the last other reference, so this one keeps the node alive until
    // the method ends.
    const Ref<BDisplayObjectContainer> held(this);
    if (const auto view = BSingleton::getInstance().viewPointer; view && isKeyNode)
        view->releaseNode(*this);
    // This reaches the wrappers in the ancestors through the parent, so it comes before the base
    // release. The children follow and find no wrapper left here.
    releaseDisplays();
    while (!childGroup.empty())
        removeChildFromGroup(childGroup.back());
    if (auto* group = groupParent())
        group->removeChildFromGroup(held, false);
    BDisplayObject::Release();
}

bool BDisplayObjectContainer::caseParentPlayerView() const
{
    return parent() && parent() == BSingleton::getInstance().viewPointer.get();
}

BDisplayObjectContainer* BDisplayObjectContainer::groupParent() const
{
    return caseParentPlayerView() ? nullptr : dynamic_cast<BDisplayObjectContainer*>(parent());
}

BDisplayObjectContainer* BDisplayObjectContainer::getTopPointer()
{
    auto* top = this;
    while (auto* group = top->groupParent())
        top = group;
    return top;
}

bool BDisplayObjectContainer::isInKeyNode() const
{
    auto* group = groupParent();
    while (group && !group->isKeyNode)
        group = group->groupParent();
    return group;
}

void BDisplayObjectContainer::setKeyNode()
{
    isKeyNode = true;
    const auto outermost = createDisplayContainer();
    // There is no outermost display if the new one was added to an existing display of a key node
    // above, or if this node already had one. Neither case needs another entry in the root view.
    if (outermost && !isInKeyNode())
        BSingleton::getInstance().viewPointer->addKeyDisplayContainer(
            name, Ref<BDisplayObjectContainer>(this), outermost);
}

// The first key node in a top-level group gets a display, the group adds a wrapper around it, and
// the wrapper is returned. A second key node there gets a second wrapper, because a group makes a
// new display on each call. The climb ends at a key node that already has its display.
Ref<BaseGpuDisplay> BDisplayObjectContainer::createDisplayContainer(const Ref<BaseGpuDisplay>& child)
{
    const bool isNew = !isKeyNode || myContainerArr.empty();
    const auto display = isNew ? addDisplay() : myContainerArr.front();
    GpuEngine::addChildToParentAt(display, child);
    if (!isNew)
        return {};
    auto* group = groupParent();
    return group ? group->createDisplayContainer(display) : display;
}

Ref<BaseGpuDisplay> BDisplayObjectContainer::addDisplay()
{
    const auto display = BSingleton::getInstance().viewPointer->getBaseDisplay();
    display->overWriteParam(name + "_con" + std::to_string(myContainerArr.size()));
    // The setters below reach a display only through this list, so it has to be added first.
    myContainerArr.push_back(display);
    setCoord(coord);
    setBaseCoord(baseCoord);
    setImageData(imageData);
    setScale(scaleX, scaleY, scaleZ);
    setVisible(visible);
    setAlpha(alpha);
    setRotation(rotation);
    setBlendMode(blendMode);
    setFilter(filterName, filterParam);
    setSkew(skewX, skewY);
    return display;
}

void BDisplayObjectContainer::releaseDisplays()
{
    auto* group = groupParent();
    for (const auto& display : myContainerArr) {
        // releaseHost finds the wrapper through the display's parent, so it must run before the
        // display is released.
        if (group)
            group->releaseHost(*display);
        display->Release();
    }
    myContainerArr.clear();
}

void BDisplayObjectContainer::releaseHost(const BaseGpuDisplay& child)
{
    const auto found
        = std::ranges::find_if(myContainerArr, [&](const auto& display) { return display.get() == child.parent(); });
    // A key node's display is shared by its descendants, so it stays when one of them goes. A
    // group's wrapper holds a single child display and goes with it.
    if (isKeyNode || found == myContainerArr.end())
        return;
    const auto host = *found;
    if (auto* group = groupParent())
        group->releaseHost(*host);
    myContainerArr.erase(found);
    host->Release();
}

void BDisplayObjectContainer::setCoord(const Coord& coordinate)
{
    BDisplayObject::setCoord(coordinate);
    runContainerFun(&BaseGpuDisplay::setCoord, coord);
}

void BDisplayObjectContainer::setBaseCoord(const Coord& coordinate)
{
    BDisplayObject::setBaseCoord(coordinate);
    runContainerFun(&BaseGpuDisplay::setBaseCoord, baseCoord);
}

void BDisplayObjectContainer::setScale(double x, double y, double z)
{
    BDisplayObject::setScale(x, y, z == 0 ? y : z);
    runContainerFun(&BaseGpuDisplay::setScale, scaleX, scaleY, scaleZ);
}

void BDisplayObjectContainer::setRotation(double degrees)
{
    BDisplayObject::setRotation(degrees);
    runContainerFun(&BaseGpuDisplay::setRotation, rotation);
}

void BDisplayObjectContainer::setVisible(bool visible)
{
    BDisplayObject::setVisible(visible);
    runContainerFun(&BaseGpuDisplay::setVisible, visible);
}

void BDisplayObjectContainer::setBlendMode(const std::string& mode)
{
    BDisplayObject::setBlendMode(mode);
    runContainerFun(&BaseGpuDisplay::setBlendMode, blendMode);
}

void BDisplayObjectContainer::setAlpha(double alpha)
{
    BDisplayObject::setAlpha(alpha);
    runContainerFun(&BaseGpuDisplay::setAlpha, alpha);
}

void BDisplayObjectContainer::setImageData(const Ref<gpu::Texture>& texture)
{
    BDisplayObject::setImageData(texture);
    runContainerFun(&BaseGpuDisplay::setImageData, imageData);
}

void BDisplayObjectContainer::setFilter(const std::string& name, const std::optional<AdjustColor>& colors)
{
    filterName = name;
    filterParam = colors;
    runContainerFun(&BaseGpuDisplay::setFilter, filterName, filterParam);
}

void BDisplayObjectContainer::setSkew(double xDegrees, double yDegrees)
{
    skewX = xDegrees;
    skewY = yDegrees;
    runContainerFun(&BaseGpuDisplay::setSkew, skewX, skewY);
}

void BDisplayObjectContainer::setDisplayRect(double x, double y, double width, double height)
{
    displayRect = { x, y, width, height };
}

void BDisplayObjectContainer::setNewLocalPoint(Point outer)
{
    // Height moves a node up the screen, so z is subtracted from y. With coord (100, 200, 50) and
    // scales of 2, the outer point (120, 170) becomes (10, 10).
    mLocalPoint = { (outer.x - coord.x) / scaleX, (outer.y - (coord.y - coord.z)) / scaleZ };
    for (const auto& child : childGroup)
        child->setNewLocalPoint(mLocalPoint);
}

bool BDisplayObjectContainer::caseInLocalRect() const
{
    const auto& [x, y, width, height] = displayRect;
    // The comparisons are strict, so the empty rectangle that a node has after set-up is never
    // hit.
    return mLocalPoint.x > x && mLocalPoint.x < x + width && mLocalPoint.y > y && mLocalPoint.y < y + height;
}

BDisplayObjectContainer* BDisplayObjectContainer::getHitObject()
{
    if (!mouseEnabled)
        return nullptr;
    // A node with children is never hit itself; the first child in list order that reports a hit
    // decides.
    if (childGroup.empty())
        return caseInLocalRect() ? this : nullptr;
    for (const auto& child : childGroup)
        if (auto* hit = child->getHitObject())
            return hit;
    return nullptr;
}

void BDisplayObjectContainer::addChildToGroup(const Ref<BDisplayObjectContainer>& child)
{
    if (child && std::ranges::find(childGroup, child) == childGroup.end())
        childGroup.push_back(child);
}

// The child is passed by value because Release passes childGroup.back(), a list element that the
// removal itself changes.
void BDisplayObjectContainer::removeChildFromGroup(Ref<BDisplayObjectContainer> child, bool release)
{
    const auto index = [&] {
        const auto found = std::ranges::find(childGroup, child);
        return found == childGroup.end() ? -1 : int(found - childGroup.begin());
    };
    if (!child || index() < 0)
        return;
    if (release)
        child->Release(); // this also removes it from the group
    // The index is looked up again because the child's Release has already called this method and
    // changed the list.
    PlayerBaseFun::DeleteFromList(index(), childGroup);
}

}

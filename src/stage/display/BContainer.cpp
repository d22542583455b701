/*
 * Keeps a list of entries and the children of one GPU container in the same back-to-front order.
 * New entries go to the end of the list, and containerFrameFun then moves them by weight. The list
 * leads: where the GPU order differs, the children are corrected. Release detaches the entries'
 * displays without releasing the entries.
 */
#include "BContainer.h"

#include "GpuEngine.h"
#include "stage/ObjectPool.h"

namespace game {

void BContainer::overWriteParam(const std::string& name, const Ref<GpuContainerDisplay>& display)
{
    this->name = name;
    _cDisplay = display;
    _cDisplay->overWriteParam(name + "_container");
}

void BContainer::Release()
{
    for (const auto& entry : _displayList)
        GpuEngine::removeDisplay(entry->display());
    _displayList.clear();
    _cDisplay->Release();
    _cDisplay = nullptr;
    ObjectPool::ReturnObject(Ref<BContainer>(this));
}

void BContainer::containerFrameFun()
{
    const auto index = [](const auto& entry) { return GpuEngine::getChildIndexFromParent(entry->display()); };
    const auto& shown = _cDisplay->children();
    for (int i = 0; i + 1 < std::ssize(_displayList); ++i) {
        auto& behind = _displayList[i];
        auto& before = _displayList[i + 1];
        if (i >= std::ssize(shown) || shown[i] != behind->display())
            GpuEngine::addChildToParentAt(_cDisplay, behind->display(), i);
        // Equal weights aren't swapped, so their order stays stable. With weights 5, 6, 7, 1 the
        // last entry moves back one place in each pass and is first after three.
        if (behind->weight() <= before->weight())
            continue;
        std::swap(behind, before);
        if (index(behind) > index(before))
            GpuEngine::parentSwapChildren(behind->display(), before->display());
    }
}

void BContainer::addChildToContainer(const Ref<ViewDisplayClass>& entry)
{
    if (!entry || std::ranges::find(_displayList, entry) != _displayList.end())
        return;
    _displayList.push_back(entry);
    GpuEngine::addChildToParentAt(_cDisplay, entry->display());
}

void BContainer::removeChildFromContainer(const Ref<ViewDisplayClass>& entry)
{
    if (std::erase(_displayList, entry) > 0)
        GpuEngine::removeDisplay(entry->display());
}

void BContainer::setCoord(const Coord& coordinate)
{
    _cDisplay->x = coordinate.x;
    _cDisplay->y = coordinate.y;
    BDisplayObjectContainer::setCoord(coordinate);
}

void BContainer::setScale(double x, double y, double z)
{
    BDisplayObjectContainer::setScale(x, y, z);
    // The base call replaces a z of 0 by y, so the stored scales are used: setScale(2, 3) gives a
    // height scale of 3.
    _cDisplay->scaleX = scaleX;
    _cDisplay->scaleY = scaleZ;
}

}

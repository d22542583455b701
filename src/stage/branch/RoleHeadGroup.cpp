/*
 * Stacks labels and marks over a head and keeps them arranged. Labels are made at once, while a
 * sign or icon is requested from the engine and shown when onArrival reports its tag. The request
 * stays in its slot's map afterwards, so Release can clear each appendant that was asked for. Each
 * change of a label or mark ends in layOut, which places all rows again.
 */
#include "RoleHeadGroup.h"

#include "stage/BasePlayer.h"
#include "stage/appendant/StillAppendants.h"

namespace game {

void RoleHeadGroup::Release()
{
    roleName = roleFactionName = nullptr;
    // The exchange empties the map before the first appendant is cleared, so an arrival reported
    // during or after the loop finds no request and is ignored.
    for (auto* slot : { &sign, &icon }) {
        slot->shownTag.clear();
        for (const auto& [markTag, request] : std::exchange(slot->requests, {})) // including pending ones
            theEngine().clearAppendant(markTag);
    }
    Branch::Release();
}

void RoleHeadGroup::createRoleName(const std::string& markup, const LabelFilters& filters)
{
    setLabel(roleName, "_roleName", markup, filters);
}

void RoleHeadGroup::createRoleFactionName(const std::string& markup, const LabelFilters& filters)
{
    setLabel(roleFactionName, "_FactionName", markup, filters);
}

void RoleHeadGroup::setLabel(
    Ref<TextObject>& label, const char* suffix, const std::string& markup, const LabelFilters& filters)
{
    if (!label)
        label = makeBranch<TextObject>(tag + suffix, this);
    label->setHtmlText(markup, filters);
    layOut();
}

void RoleHeadGroup::request(Slot& slot, const std::string& name, const std::string& appendant, const OnMade& onMade)
{
    const auto markTag = tag + slot.infix + name;
    slot.requests[markTag] = { name, onMade };
    theEngine().createAppWithParent(markTag, appendant, Ref(this), handler(this, &RoleHeadGroup::onArrival, &slot));
}

void RoleHeadGroup::onArrival(Slot* slot, const std::string& markTag)
{
    const auto found = slot->requests.find(markTag);
    const auto mark = theEngine().getAppendant(markTag);
    if (found == slot->requests.end() || !mark)
        return;
    // Copied, because clearing or the callback could change the map that found points into.
    const auto [name, callBack] = found->second;
    // If the shown mark is requested again, it stays; clearing it would remove the appendant that
    // has just arrived.
    if (slot->shownTag != markTag)
        clear(*slot, "");
    slot->shownTag = markTag;
    if (auto* missionSign = dynamic_cast<Appendant300*>(mark.get()))
        missionSign->setMissSign(name);
    if (auto* actionIcon = dynamic_cast<Appendant200*>(mark.get()))
        actionIcon->setActIcon(name);
    mark->mouseEnabled = true;
    layOut();
    callBack(markTag);
}

void RoleHeadGroup::clear(Slot& slot, const std::string& name)
{
    if (slot.shownTag.empty() || (!name.empty() && slot.shownTag != tag + slot.infix + name))
        return;
    theEngine().clearAppendant(std::exchange(slot.shownTag, ""));
    layOut();
}

Ref<BaseGameObject> RoleHeadGroup::shown(const Slot& slot)
{
    return slot.shownTag.empty() ? nullptr : theEngine().getAppendant(slot.shownTag);
}

// Only the sizes of the display rectangles are used, so each member's rectangle must be centred on
// its origin. Absent members are dropped, and an empty row has no height. Example: above a name 20
// high, a 60 x 20 faction label and a 44 x 56 icon are 104 wide together, so their centres are at
// x -22 and 30, both at z 48, and the next row starts at 76.
void RoleHeadGroup::layOut()
{
    std::vector<Ref<BaseObject>> rows[] { { roleName }, { roleFactionName, getIcon() }, { getSign() } };
    double bottom = 0;
    for (auto& row : rows) {
        std::erase(row, nullptr);
        double width = 0, height = 0;
        for (const auto& member : row) {
            width += member->getDisplayRect().width;
            height = std::max(height, member->getDisplayRect().height);
        }
        double left = -width / 2;
        for (const auto& member : row) {
            member->setCoord({ left + member->getDisplayRect().width / 2, 0, bottom + height / 2 });
            left += member->getDisplayRect().width;
        }
        bottom += height;
    }
}

}

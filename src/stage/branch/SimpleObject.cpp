/*
 * Resets pooled branches for their next use and builds a group of three pictures, which are
 * children of the group and are also kept by index.
 */
#include "SimpleObject.h"

namespace game {

void Branch::setUpAs(const char* classTag, const std::string& tag, BDisplayObject* parent, const std::string& name)
{
    overWriteParam(tag, name, parent, classTag);
    setScale(1, 1, 1); // one from the pool has the height scale and the weight of its former life
    setWeightiness(0);
    BaseObjectOverWriteParam();
}

void SimpleObjectGroup::SimpleObjectGroupOverWriteParam(const std::string& tag, BDisplayObject* parent)
{
    setUpAs("SimpleObjectGroup", tag, parent);
    for (int i = 0; i < MAX_ROLE_PART_NUM; ++i)
        simpleObjList.push_back(makeBranch<SimpleObject>(tag + "_part_" + std::to_string(i), this));
}

void SimpleObjectGroup::Release()
{
    // Set-up appends three parts, so entries left from an earlier use would keep indexes 0 to 2
    // and receive the setters' calls.
    simpleObjList.clear();
    Branch::Release();
}

void SimpleObjectGroup::setPartNum(int count)
{
    for (int i = std::max(count, 0); i < MAX_ROLE_PART_NUM; ++i)
        setPartVisible(i, false);
}

}

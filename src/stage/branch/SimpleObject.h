#pragma once

#include "stage/ObjectPool.h"
#include "stage/object/BaseObject.h"

namespace game {

/** A part of a larger object that draws its own picture. It is owned by its parent and isn't in the registry. */
class Branch : public BaseObject {
protected:
    void setUpAs(const char* classTag, const std::string& tag, BDisplayObject* parent, const std::string& name = "");
};

/** Takes a branch from the pool and initialises it with `Class::setUp`. */
template <class Class> Ref<Class> makeBranch(const std::string& tag, BDisplayObject* parent, const auto&... more)
{
    const auto branch = ObjectPool::GetObject<Class>();
    std::invoke(Class::setUp, *branch, tag, parent, more...);
    return branch;
}

/** One picture. */
class SimpleObject final : public Branch {
public:
    void SimpleObjectOverWriteParam(const std::string& tag, BDisplayObject* parent)
    {
        setUpAs("SimpleObject", tag, parent);
    }
    static constexpr auto setUp = &SimpleObject::SimpleObjectOverWriteParam;
};

/** Three pictures that are drawn together. The setters ignore an index that is out of range. */
class SimpleObjectGroup final : public Branch {
public:
    static constexpr int MAX_ROLE_PART_NUM = 3;

    void SimpleObjectGroupOverWriteParam(const std::string& tag, BDisplayObject* parent);
    static constexpr auto setUp = &SimpleObjectGroup::SimpleObjectGroupOverWriteParam;
    void Release() override;

    /** Hides the parts from index `count` on. The others keep their visibility. */
    void setPartNum(int count);
    void setPartVisible(int index, bool visible) { onPart(index, &SimpleObject::setVisible, visible); }
    void setPartImageData(int index, const Ref<gpu::Texture>& image)
    {
        onPart(index, &SimpleObject::setImageData, image);
    }
    void setPartBaseCoord(int index, const Coord& anchor) { onPart(index, &SimpleObject::setBaseCoord, anchor); }
    void setPartCoord(int index, const Coord& place) { onPart(index, &SimpleObject::setCoord, place); }
    void setPartRotation(int index, double degrees) { onPart(index, &SimpleObject::setRotation, degrees); }
    void setPartAlpha(int index, double alpha) { onPart(index, &SimpleObject::setAlpha, alpha); }
    void setPartScale(int index, double x, double y, double z = 0) { onPart(index, &SimpleObject::setScale, x, y, z); }

private:
    void onPart(int index, auto setter, const auto&... arguments)
    {
        if (index >= 0 && index < std::ssize(simpleObjList))
            (simpleObjList[index].get()->*setter)(arguments...);
    }

    std::vector<Ref<SimpleObject>> simpleObjList;
};

}

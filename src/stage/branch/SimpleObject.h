#pragma once

#include "stage/ObjectPool.h"
#include "stage/object/BaseObject.h"

namespace game {

/** A small piece of a larger object, with a picture of its own. The engine knows it only through its parent. */
class Branch : public BaseObject {
protected:
    void setUpAs(const char* classTag, const std::string& tag, BDisplayObject* parent, const std::string& name = "");
};

/** Takes one from the pool and sets it up, by the method that its class names as `setUp`. */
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

/** Three pictures that are drawn as one. An index that has no part changes nothing. */
class SimpleObjectGroup final : public Branch {
public:
    static constexpr int MAX_ROLE_PART_NUM = 3;

    void SimpleObjectGroupOverWriteParam(const std::string& tag, BDisplayObject* parent);
    static constexpr auto setUp = &SimpleObjectGroup::SimpleObjectGroupOverWriteParam;
    void Release() override;

    /** Hides the parts from that index on, and shows none. */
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

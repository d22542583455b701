#pragma once

#include "stage/branch/SimpleObject.h"

namespace game {

/** One picture in the row that shows a change of a property. */
class FightEffect2Char final : public Branch {
public:
    void FightEffect2CharOverWriteParam(const std::string& tag, BDisplayObject* parent,
        const Ref<gpu::Texture>& picture, const std::optional<Coord>& anchor);
    static constexpr auto setUp = &FightEffect2Char::FightEffect2CharOverWriteParam;
    /** The size that it takes in the row: a little less than the picture, so that neighbours overlap. */
    Point getImageSize() const { return imgSize; }

private:
    Point imgSize;
};

/** A number in that row, without its sign. The strip has cells for the digits 0 to 9 and the percent sign. */
class FightEffect2Num final : public BaseObject {
public:
    void FightEffect2NumOverWriteParam(
        const std::string& tag, BDisplayObject* parent, int number, bool isPercent, const Ref<gpu::Texture>& strip);
    static constexpr auto setUp = &FightEffect2Num::FightEffect2NumOverWriteParam;
    Point getImageSize() const { return imgSize; }

private:
    Point imgSize;
};

}

#pragma once

#include "BDisplayObjectContainer.h"

namespace game {

/** An entry of the root view: a display, with the weight and level by which it is sorted. */
class ViewDisplayClass final : public Object {
public:
    static constexpr int unplaced = -1000;

    /** If `baseObject` is a node, the entry follows its weight. */
    void overWriteParam(const std::string& tag, const Ref<Object>& baseObject, const Ref<gpu::Node>& display);
    void Release();

    const std::string& tag() const { return _tag; }
    const Ref<gpu::Node>& display() const { return _display; }
    /** Null for a special display. */
    BDisplayObjectContainer* node() const { return caseSDisplay ? nullptr : _node; }

    /** Fixes the weight, which makes this a special display. */
    void setStaticWeight(double weight);
    bool caseSpecialDisplay() const { return caseSDisplay; }
    /** Reads the node's current weight. */
    double getWeightiness();
    /** The weight as of the last `getWeightiness`. */
    double weight() const { return _weight; }

    /** An entry with a negative level isn't drawn. */
    int weightLev() const { return _weightLev; }
    void setWeightLev(int level) { _weightLev = level; }

private:
    // The fields that are read in every frame come first, so that they share a cache line.
    BDisplayObjectContainer* _node = nullptr; // `_baseObject`, if it is a node
    double _weight = 0;
    int _weightLev = unplaced;
    bool caseSDisplay = false;
    Ref<gpu::Node> _display;
    Ref<Object> _baseObject;
    std::string _tag;
};

}

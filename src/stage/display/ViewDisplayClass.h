#pragma once

#include "BDisplayObjectContainer.h"

namespace game {

/** A display with a place of its own in the root view, and what it weighs there. */
class ViewDisplayClass final : public Object {
public:
    static constexpr int unplaced = -1000;

    /** The entry weighs what the object does, if that is a node. */
    void overWriteParam(const std::string& tag, const Ref<Object>& baseObject, const Ref<gpu::Node>& display);
    void Release();

    const std::string& tag() const { return _tag; }
    const Ref<gpu::Node>& display() const { return _display; }
    /** None for a special display. */
    BDisplayObjectContainer* node() const { return caseSDisplay ? nullptr : _node; }

    /** A display with a fixed weight is a special one. */
    void setStaticWeight(double weight);
    bool caseSpecialDisplay() const { return caseSDisplay; }
    /** What it weighs now. */
    double getWeightiness();
    /** What it weighed when it was asked last. */
    double weight() const { return _weight; }

    /** None shows an entry with a level below 0. */
    int weightLev() const { return _weightLev; }
    void setWeightLev(int level) { _weightLev = level; }

private:
    // What every frame reads comes first, so that the processor fetches it at once.
    BDisplayObjectContainer* _node = nullptr; // the base object
    double _weight = 0;
    int _weightLev = unplaced;
    bool caseSDisplay = false;
    Ref<gpu::Node> _display;
    Ref<Object> _baseObject;
    std::string _tag;
};

}

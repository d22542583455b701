#pragma once

#include "DisplayObject.h"

namespace rt {

/** Holds other display objects, the last one in front. */
class Sprite : public DisplayObject {
public:
    ~Sprite() override;

    bool mouseChildren = true; // when false, touches on the children go to the sprite itself

    /** Takes the child out of its former parent. */
    void add(const Ref<DisplayObject>& child) { addAt(child, members.size()); }
    /** The index counts from the back; one that is too high means the front. */
    void addAt(const Ref<DisplayObject>& child, std::size_t place);
    /** The child stays alive until the frame ends. */
    void remove(DisplayObject& child);
    void removeAll();
    const std::vector<Ref<DisplayObject>>& children() const { return members; }
    /** Null for an index without a child. */
    Ref<DisplayObject> childAt(std::size_t place) const;
    /** The child's index; -1 when it is not a child of this sprite. */
    int placeOf(const DisplayObject& child) const;
    void setPlace(const Ref<DisplayObject>& child, std::size_t place);
    /** True for the sprite itself and its descendants. */
    bool contains(const DisplayObject& object) const;
    /** Null when there is no child of this name. */
    Ref<DisplayObject> child(std::string_view name) const;

    Rectangle bounds() const override;
    bool covers(Point own) const override;
    DisplayObject* touched(Point own) override;
    void paint(Canvas& canvas) const override;

    const PropertyTable& properties() const override;

protected:
    void signContent(Signature& signature) const override;
    void tellStage(Signal<> DisplayObject::*signal) override;

private:
    std::vector<Ref<DisplayObject>> members;
};

}

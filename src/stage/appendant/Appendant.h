#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** A small picture or animation that is attached to a role (a fighter) or to a position. */
class Appendant : public ResourceObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& param) final;

protected:
    /** Clears the appendant and returns false if its resource isn't prepared. */
    bool AppendantOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    /** The subclass's part of the initialisation. */
    virtual void setUp(const Value& param) = 0;

    /** Makes the appendant draw a picture itself, instead of only through children. */
    void becomePicture(const Coord& anchor, const Ref<gpu::Texture>& picture = {});
    /** Sets the weight from the position and a `GET_WEIGHTINESS_TYPE_...`. */
    void weigh(int type);

    int autoPlayZone = 0; // counts the play steps
};

/** Adds all appendant classes to the class table. */
void declareAppendants();

}

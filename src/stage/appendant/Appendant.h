#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** A small picture or animation at a role, or at a place. */
class Appendant : public ResourceObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& param) final;

protected:
    /** False when the resource isn't prepared: the appendant is cleared then. */
    bool AppendantOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    /** The rest of the set-up. */
    virtual void setUp(const Value& param) = 0;

    /** Gives the appendant a picture of its own. */
    void becomePicture(const Coord& anchor, const Ref<gpu::Texture>& picture = {});
    /** Weighs it at its place, by a type of WeightinessClass. */
    void weigh(int type);

    int autoPlayZone = 0; // counts the play steps
};

/** Names all appendants to the class table. */
void declareAppendants();

}

#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** A short effect that all fighters share. It clears itself after its last step. */
class FightEffect : public ResourceObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& param) final;

protected:
    /** False when the resource isn't prepared: the effect is cleared then. */
    bool FightEffectOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    /** The rest of the set-up. */
    virtual void setUp(const Value& param) = 0;

    int autoPlayZone = 0; // counts the play steps
};

/** Names all fight effects to the class table. */
void declareFightEffects();

}

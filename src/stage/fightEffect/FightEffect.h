#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** A short effect that all fighters share. It clears itself after its last step. */
class FightEffect : public ResourceObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& param) final;

protected:
    /** Clears the effect and returns false if its resource isn't prepared. */
    bool FightEffectOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent);
    /** The subclass's part of the initialisation. */
    virtual void setUp(const Value& param) = 0;

    int autoPlayZone = 0; // counts the play steps
};

/** Adds all fight effect classes to the class table. */
void declareFightEffects();

}

#pragma once

#include "ActionContext.h"
#include "battle/player/Grain.h"

namespace game {

class fighterBase;

/** Starts the particles that a fighter's frames ask for. */
class GrainEntries {
public:
    GrainEntries(const ActionContext& context, const fighterBase& fighter)
        : context(context)
        , fighter(fighter)
    {
    }

    /** As many as the description counts. */
    void prepareCreateGrain(const Value& description) const;

    // Those that every fighter has, each from an act entry.
    void createSmokeGrain(const Value& entry) const;
    void createBloodGrain(const Value& entry) const;
    void createDodgeGrain(const Value& entry) const;
    void createDefenseGrain(const Value& entry) const;

private:
    GrainRecord build(const Value& description, int index) const;
    GrainFrame frameOf(const Value& entry) const;

    const ActionContext& context;
    const fighterBase& fighter;
};

}

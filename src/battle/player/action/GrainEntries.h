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

    /** Starts as many particles as the description's "num" says. */
    void prepareCreateGrain(const Value& description) const;

    // The built-in particles. Each takes an entry of a zone's "actList".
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

#pragma once

#include "stage/Coord.h"
#include "stage/display/WeightinessClass.h"
#include "stage/object/FrameList.h"

#include <optional>

namespace game {

/** One animation of a skill's effect: what it shows, how many sprites show it, and where these stand. */
struct SkillClip {
    /** A position in the world. That of a missing role is the origin. */
    enum class Spot { caster, casterCentre, target, targetCentre, keyPoint, meanTargetCentre, lastTargetCentre };
    enum class Copies { one, oneIfCasterFound, eachTarget, eachTargetFound, eachTargetButCaster };
    enum class Motion {
        none, // positioned once, at the start
        withTarget, // positioned in every frame while the target exists
        withBoth, // the same, but the caster must exist too
        toTarget, // needs both; travels most of the way from the caster to its spot
    };
    /** When the sprite is mirrored. This is decided once, at the start. */
    enum class Mirror {
        never,
        casterFacesLeft,
        keyPointNotRight, // the key point is not to the right of the caster
        keyPointNotRightOfFoundCaster,
        targetNotRight,
        targetLeft, // copies the previous sprite if caster or target is missing
    };
    /** The picture's x axis points to a spot. */
    struct Aim {
        Spot to;
        double reach = 0; // pixels from the anchor to the tip, which is stretched to the spot; 0: never stretched
        bool thickens = false; // also stretches the beam's thickness
        bool startsUnscaled = false;
    };

    std::string suffix; // appended to the effect's tag, followed by the target's index for sprites on targets
    FrameList frames; // nothing is shown past their end
    double scale = 1;
    Coord anchor;
    Copies copies = Copies::one;
    Motion motion = Motion::none;
    Spot spot = Spot::keyPoint;
    Spot layerSpot = Spot::keyPoint; // its depth gives the weight
    int layer = WeightinessClass::GET_WEIGHTINESS_TYPE_MORE_THAN_ROLE_BODY_LITTLE;
    Mirror mirror = Mirror::never;
    std::optional<Aim> aim = {};

    bool isOnTargets() const { return copies != Copies::one && copies != Copies::oneIfCasterFound; }
};

/** A sound of an effect. Its steps are indexes into the frame lists. */
struct SkillSound {
    static constexpr int atStart = -1;
    static constexpr int fadeSteps = 5;

    const char* name;
    int step = atStart;
    std::optional<int> stop = {}; // the step that stops it; at most one sound of an effect has one
    bool fades = false; // fades out over the `fadeSteps` before `stop`
};

/** The definition of one skill effect. */
struct SkillEffectRow {
    /** Fractions of the effect's length. */
    struct Timing {
        double point; // when the targets are hit
        double end;
    };
    struct Oddities {
        int length = 0; // 0: the length of the longest frame list
        int firstFrame = 0;
        const char* blendMode = "";
        bool storesKeyCoord = false; // a missing "keyCoord" is written back into the caller's parameter
    };

    int number;
    const char* type;
    Timing timing;
    std::vector<SkillClip> clips; // those that aren't shown on targets come first
    std::vector<SkillSound> sounds = {};
    Oddities odd = {};

    std::string objectName() const { return "skillEffect" + std::to_string(number); }
    /** The effect clears itself on the step that would show this index. */
    int length() const;
};

const std::vector<SkillEffectRow>& skillEffectTable();

}

#pragma once

#include "stage/Coord.h"
#include "stage/display/WeightinessClass.h"
#include "stage/object/FrameList.h"

#include <optional>

namespace game {

/** One animation of a skill's effect: what it shows, how many sprites show it, and where these stand. */
struct SkillClip {
    /** A place in the world. That of a role which isn't there is the origin. */
    enum class Spot { caster, casterCentre, target, targetCentre, keyPoint, meanTargetCentre, lastTargetCentre };
    enum class Copies { one, oneIfCasterFound, eachTarget, eachTargetFound, eachTargetButCaster };
    enum class Motion {
        none, // placed at the start
        withTarget, // placed in every frame in which the target is there
        withBoth, // the same, but the caster must be there too
        toTarget, // needs both, and goes most of the way from the caster to its place
    };
    /** When the sprite is mirrored. The start decides it. */
    enum class Mirror {
        never,
        casterFacesLeft,
        keyPointNotRight, // of the caster
        keyPointNotRightOfFoundCaster,
        targetNotRight,
        targetLeft, // as the sprite before it when one of the two roles is missing
    };
    /** The picture's x axis points to a spot. */
    struct Aim {
        Spot to;
        double reach = 0; // pixels from the anchor to the tip, which is stretched to the spot; 0: never stretched
        bool thickens = false; // the stretch counts across the beam too
        bool startsUnscaled = false;
    };

    std::string suffix; // follows the effect's tag; the target's index follows it for sprites on targets
    FrameList frames; // nothing shows after its end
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

/** Steps are counted as the indexes of the frame lists are. */
struct SkillSound {
    static constexpr int atStart = -1;
    static constexpr int fadeSteps = 5;

    const char* name;
    int step = atStart;
    std::optional<int> stop = {}; // an effect has at most one sound that it stops
    bool fades = false; // to silence on the step that stops it
};

/** One effect of the library. */
struct SkillEffectRow {
    /** As shares of the length. */
    struct Timing {
        double point; // when the targets are hit
        double end;
    };
    struct Oddities {
        int length = 0; // where it is not that of the longest frame list
        int firstFrame = 0;
        const char* blendMode = "";
        bool storesKeyCoord = false; // a missing one is written into the starter's record
    };

    int number;
    const char* type;
    Timing timing;
    std::vector<SkillClip> clips; // single ones first
    std::vector<SkillSound> sounds = {};
    Oddities odd = {};

    std::string objectName() const { return "skillEffect" + std::to_string(number); }
    /** The effect clears itself on the step that would show this index. */
    int length() const;
};

const std::vector<SkillEffectRow>& skillEffectTable();

}

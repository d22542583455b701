#pragma once

#include "game.h"

#include "runtime/display/Geometry.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace game {

/** One of the two fighters of an exchange. */
enum class PlaySide { attack, defense };

/** Above or below the fighters. */
enum class ClipLevel { up, down };

/** Clips of skills are drawn at this many times their own size. */
constexpr double pubScaleX = 8;
constexpr double pubScaleY = 8;

struct ClipSound {
    std::string className;
    int delay = 0; // frames
};

/** One clip of a skill's effect. It faces as the attacker does, at whichever fighter it stands. */
struct ClipLayer {
    std::string className;
    PlaySide posType;
    Point offset; // from the stand point; neither scaled nor mirrored
    double multiScaleX = 1;
    Point correctScale { 1, 1 };
    ClipLevel levelType = ClipLevel::up;
    std::optional<ClipSound> sound;

    /** For an attacker on the left of a field that is 960 pixels wide. */
    Point scale() const { return { pubScaleX * multiScaleX * correctScale.x, pubScaleY * correctScale.y }; }
};

/** The clips that make up the effect of each skill, by the skill's index. */
const std::map<int, std::vector<ClipLayer>>& clipPubObj();

/** What plays over a general who comes onto the field for the first time. */
struct ElementClip {
    std::string className;
    Point scaleMulit { 2, 2 };
};

constexpr int elementCount = 5;

/** Nothing for a number that is no element. */
std::optional<ElementClip> fiveElementObj(int element);

}

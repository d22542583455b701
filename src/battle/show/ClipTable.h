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

/** Skill clips are drawn at this multiple of their natural size. */
constexpr double pubScaleX = 8;
constexpr double pubScaleY = 8;

struct ClipSound {
    std::string className;
    int delay = 0; // frames
};

/** One clip of a skill's effect. It always faces the attacker's direction, even when it is placed at the defender. */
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

/** The clip that plays over a general when he first enters the field. */
struct ElementClip {
    std::string className;
    Point scaleMulit { 2, 2 };
};

constexpr int elementCount = 5;

/** No value if the number is not an element. */
std::optional<ElementClip> fiveElementObj(int element);

/** The name of the picture of an element's sign. */
inline std::string signOfElement(int element) { return "kmB_fe_" + std::to_string(element) + "_res"; }

}

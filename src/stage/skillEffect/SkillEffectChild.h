#pragma once

#include "SkillEffectTable.h"
#include "stage/object/IRole.h"

namespace game {

/** A role as an effect knows it. Once it is cleared it stays gone, even when its object returns as another fighter. */
class AimedRole {
public:
    AimedRole() = default;
    explicit AimedRole(const Value& tag);

    explicit operator bool() const { return found && found.object->thisPointer() && found->getLife() == life; }

    // Without the role, both are the origin.
    Coord position() const { return *this ? found.object->getCoord() : Coord(); }
    Coord centre() const { return *this ? found->getBodyRectCentralCoord() : Coord(); }
    bool facesLeft() const { return *this && found->getAngleDirect() > 90 && found->getAngleDirect() < 270; }

private:
    FoundRole found;
    int life = 0;
};

/** Who and what one playing of an effect is about. */
struct SkillCast {
    AimedRole caster;
    std::vector<AimedRole> targets;
    Coord keyPoint;
    double scale = 1; // of the effect, in which its sprites lie
    int length = 0; // of the effect, in play steps
};

/** One sprite of a skill's effect. Its clip tells where it stands. */
class SkillEffectChild final : public BaseObject {
public:
    /** The clip and the cast must last until the release. A single sprite has no target. */
    void SkillEffectChildOverWriteParam(const std::string& tag, BaseObject& effect, const SkillClip& clip,
        const SkillCast& cast, const AimedRole& target, bool isFormerMirrored);
    void Release() override;

    bool isMirrored() const { return mirrored; }
    /** The name of the picture for this index of the frame lists; empty for none. */
    const std::string& frameName(int index) const;
    /** Goes with its roles, if it is one that does, after so many play steps. */
    void follow(int steps);

private:
    bool decideMirror(bool isFormerMirrored) const;
    Coord locate(SkillClip::Spot spot) const;
    void place(const Coord& point);
    void aim(const Coord& from, const SkillClip::Aim& aim);

    const SkillClip* clip = nullptr;
    const SkillCast* cast = nullptr;
    AimedRole target;
    bool mirrored = false;
};

}

#pragma once

#include "SkillEffectTable.h"
#include "stage/object/IRole.h"

namespace game {

/** A reference to a role. It becomes false when the role is cleared, and stays false if the pool reuses the object. */
class AimedRole {
public:
    AimedRole() = default;
    explicit AimedRole(const Value& tag);

    explicit operator bool() const { return found && found.object->thisPointer() && found->getLife() == life; }

    // Both return the origin if the role is gone.
    Coord position() const { return *this ? found.object->getCoord() : Coord(); }
    Coord centre() const { return *this ? found->getBodyRectCentralCoord() : Coord(); }
    bool facesLeft() const { return *this && found->getAngleDirect() > 90 && found->getAngleDirect() < 270; }

private:
    FoundRole found;
    int life = 0;
};

/** The caster, targets and other inputs of one playing of an effect. */
struct SkillCast {
    AimedRole caster;
    std::vector<AimedRole> targets;
    Coord keyPoint;
    double scale = 1; // the effect's scale, which its sprites inherit
    int length = 0; // the effect's length in play steps
};

/** One sprite of a skill effect, positioned as its clip says. */
class SkillEffectChild final : public BaseObject {
public:
    /** `clip` and `cast` must stay alive until `Release`. `target` is empty for a clip that isn't shown on targets. */
    void SkillEffectChildOverWriteParam(const std::string& tag, BaseObject& effect, const SkillClip& clip,
        const SkillCast& cast, const AimedRole& target, bool isFormerMirrored);
    void Release() override;

    bool isMirrored() const { return mirrored; }
    /** The name of the picture at this index of the clip's frames; empty past their end. */
    const std::string& frameName(int index) const;
    /** Updates the position of a sprite whose clip has a motion. `steps` is the number of play steps so far. */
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

#pragma once

#include "Appendant.h"

namespace game {

/** Follows the role that the parameter's "roleTag" names. */
class FollowingAppendant : public Appendant {
protected:
    void takeRole(const Value& param);
    /** Null if the role has been cleared. */
    Ref<BaseGameObject> role() const;
    void follow();

    bool hadRole = false; // whether the role existed at initialisation

private:
    Value roleTag;
};

/** A pulsing mark under a role. */
class Appendant1 final : public FollowingAppendant {
public:
    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override { ++autoPlayZone; }
    void FrameLoop() override;

private:
    void setUp(const Value& param) override;
};

/** A looping animation in front of a role. It is cleared together with the role. */
class Appendant4 final : public FollowingAppendant {
public:
    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override;
    void FrameLoop() override;

private:
    void setUp(const Value& param) override;
};

/** The level-up burst around a role. */
class Appendant100 final : public FollowingAppendant {
public:
    /** The role's current or last position. */
    Coord& getCoord() override;
    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override;
    void FrameLoop() override;

private:
    void setUp(const Value& param) override;

    Coord nowCoord;
};

}

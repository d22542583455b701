#pragma once

#include "Appendant.h"

namespace game {

/** Stays with the role whose tag its parameter has as "roleTag". */
class FollowingAppendant : public Appendant {
protected:
    void takeRole(const Value& param);
    /** Empty when it is gone. */
    Ref<BaseGameObject> role() const;
    void follow();

    bool hadRole = false; // at the set-up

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

/** An animation that goes round in front of a role, and ends with it. */
class Appendant4 final : public FollowingAppendant {
public:
    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override;
    void FrameLoop() override;

private:
    void setUp(const Value& param) override;
};

/** The burst of a role that has reached a new level. */
class Appendant100 final : public FollowingAppendant {
public:
    /** Where the role is, or was last. */
    Coord& getCoord() override;
    void setCoord(const Coord& coordinate) override;
    void PlayLoop() override;
    void FrameLoop() override;

private:
    void setUp(const Value& param) override;

    Coord nowCoord;
};

}

#pragma once

#include "FightEffect.h"
#include "stage/object/IRole.h"

namespace game {

/** Pictures at the role whose tag the parameter has as "roleTag". Without a role they play at the origin. */
class PictureEffect : public FightEffect {
protected:
    /** Gives the effect a picture of its own, and the role. */
    FoundRole becomePicture(const Value& param, const Coord& anchor);
    /** Moves to the middle of the role's body while the role is there. */
    void follow();
    int weightBeforeBody() const;

private:
    std::optional<std::string> roleTag; // of a role that was there at the set-up
};

/** The blood of a role that is hit. */
class FightEffect0 final : public PictureEffect {
public:
    void PlayLoop() override;
    void FrameLoop() override;
    double getWeightiness() const override { return weightBeforeBody(); }

private:
    void setUp(const Value& param) override;
};

/** Shows a list of pictures, one in each step. */
class SequenceEffect : public PictureEffect {
public:
    struct Sequence;

    void PlayLoop() override;
    void FrameLoop() override;

protected:
    explicit SequenceEffect(int number);

private:
    void setUp(const Value& param) override;

    const Sequence& sequence;
};

template <int number> class NumberedSequence final : public SequenceEffect {
public:
    NumberedSequence()
        : SequenceEffect(number)
    {
    }
};

using FightEffect3 = NumberedSequence<3>; // the burst of a role that uses a skill
using FightEffect101 = NumberedSequence<101>;
using FightEffect102 = NumberedSequence<102>;
using FightEffect103 = NumberedSequence<103>;
using FightEffect104 = NumberedSequence<104>;

}

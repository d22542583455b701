#pragma once

#include "FightEffect.h"
#include "stage/object/IRole.h"

namespace game {

/** Pictures that are shown at the role named by the parameter's "roleTag", or at the origin if there is none. */
class PictureEffect : public FightEffect {
protected:
    /** Makes the effect draw a picture itself, and looks up its role. */
    FoundRole becomePicture(const Value& param, const Coord& anchor);
    /** Moves to the centre of the role's body, if the role still exists. */
    void follow();
    int weightBeforeBody() const;

private:
    std::optional<std::string> roleTag; // set only if the role existed at initialisation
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

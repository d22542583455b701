#pragma once

#include "FightEffect.h"

namespace game {

/** Rises from the parameter's "initCoord" and fades out over "life" steps. Without "life" it is cleared at once. */
class FloatingEffect : public FightEffect {
public:
    void PlayLoop() override;
    void FrameLoop() override;

protected:
    /** Returns false if the parameter describes nothing to show. */
    virtual bool build(const Value& param) = 0;
    virtual void fade(double alpha) = 0;

private:
    void setUp(const Value& param) final;

    int maxLife = 1;
    Coord startShowCoord;
};

/** The name of a skill: the markup "sNameHtmlText", with a list of "filters" or a red glow. */
class FightEffect1 final : public FloatingEffect {
public:
    void Release() override;

private:
    bool build(const Value& param) override;
    void fade(double alpha) override { setAlpha(alpha); }
};

/** A change of a property: a row of words, the amount "num" and an arrow, chosen by the parameter's "type". */
class FightEffect2 final : public FloatingEffect {
public:
    void Release() override;

private:
    struct RowPart {
        Ref<BaseObject> sprite;
        double width;
    };

    bool build(const Value& param) override;
    void fade(double alpha) override;

    std::vector<RowPart> partChildList;
    int totalWidth = 0;
};

}

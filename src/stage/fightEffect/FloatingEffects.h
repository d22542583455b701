#pragma once

#include "FightEffect.h"

namespace game {

/** Rises from the parameter's "initCoord" and fades, for the steps of its "life". Without a life it never shows. */
class FloatingEffect : public FightEffect {
public:
    void PlayLoop() override;
    void FrameLoop() override;

protected:
    /** False when the parameter tells of nothing that can be shown. */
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

/** A property that has changed: a row of words, the amount "num" and an arrow, as the "type" asks for. */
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

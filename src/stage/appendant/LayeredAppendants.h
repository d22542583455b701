#pragma once

#include "Appendant.h"
#include "stage/branch/SimpleObject.h"

namespace game {

/** One of the two pictures of a layered appendant. */
class AppendantChild final : public Branch {
public:
    void AppendantChildOverWriteParam(const std::string& tag, BDisplayObject* parent, const char* pair)
    {
        setUpAs(pair, tag, parent, pair);
    }
    static constexpr auto setUp = &AppendantChild::AppendantChildOverWriteParam;
};

/** Two pictures: one stands among the roles, and one lies on the ground under their shadows. */
class LayeredAppendant : public Appendant {
public:
    void setCoord(const Coord& coordinate) override;
    void Release() override;

protected:
    struct Layer {
        double scale;
        Coord anchor;
    };

    void createChildren(const char* pair, const Layer& up, const Layer& down);

    Ref<AppendantChild> upChild;
    Ref<AppendantChild> downChild;
};

/** A light over a ring. Both animations loop, and each pulses at its own rate. */
class PulsingAppendant : public LayeredAppendant {
public:
    void PlayLoop() override;
    void FrameLoop() override;

protected:
    /** `upperName` is the prefix of the light's numbered pictures. */
    PulsingAppendant(const char* pair, const char* upperName)
        : pair(pair)
        , upperName(upperName)
    {
    }

private:
    void setUp(const Value&) override;

    const char* const pair;
    const char* const upperName;
    int framesShown = 0;
};

class Appendant0 final : public PulsingAppendant {
public:
    Appendant0()
        : PulsingAppendant("Appendant0Child", "qiu/qiu")
    {
    }
};

class Appendant3 final : public PulsingAppendant {
public:
    Appendant3()
        : PulsingAppendant("Appendant3Child", "guang/guang")
    {
    }
};

/** A flag over a ring that repeatedly fades out. */
class Appendant2 final : public LayeredAppendant {
public:
    /** Restarts the animation. */
    void start();
    /** Freezes the current pictures. */
    void stop() { isPlay = false; }

    void PlayLoop() override;
    void FrameLoop() override;

private:
    void setUp(const Value&) override;

    bool isPlay = true;
};

}

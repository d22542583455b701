#pragma once

#include "fighterBase.h"

namespace game {

/** The fighters of a duel by their tags: those on the stage, and those that are announced and still load. */
class FighterList final : public Object {
public:
    explicit FighterList(BattlePlayer& player)
        : player(player)
    {
    }

    // For fighters that come from now on.
    double fighterScale = 1;
    gpu::Smoothing fighterSmoothingMode = gpu::Smoothing::trilinear;

    /** Announces a fighter, unless its tag is known. */
    void pushNewEmptyFighter(const std::string& tag, const std::string& className);
    /** Puts it on the stage, when its class is prepared. Without a class name it takes the one that was announced. */
    void setNewFighter(const std::string& tag, std::string className, int angle, Point standPoint);
    void removeFighter(const std::string& tag);
    void fighterRelease();
    void fighterFrameMove();

    /** Only one that is on the stage. */
    Ref<fighterBase> getFighterByTag(const std::string& tag) const;
    std::optional<std::string> getFighterClassNameByTag(const std::string& tag) const;
    /** Every one is on the stage, and at rest. */
    bool allFighterReady() const;
    /** Nobody needs that class. */
    bool caseClassFree(const std::string& className) const;

private:
    struct Entry {
        std::string tag;
        std::string className;
        Ref<fighterBase> classPointer = {}; // none while its data load
    };
    using Slot = std::optional<Entry>;

    /** The size of the list when there is none. */
    std::size_t placeOf(const std::string& tag) const;
    static void empty(Slot& slot);

    BattlePlayer& player;
    std::vector<Slot> fighterList;
};

}

#pragma once

#include "fighterBase.h"

namespace game {

/** The fighters of a duel by their tags: those on the stage, and those whose data is still loading. */
class FighterList final : public Object {
public:
    explicit FighterList(BattlePlayer& player)
        : player(player)
    {
    }

    // Both apply to fighters created from now on.
    double fighterScale = 1;
    gpu::Smoothing fighterSmoothingMode = gpu::Smoothing::trilinear;

    /** Reserves an entry for a fighter that is still loading, unless the tag is in the list already. */
    void pushNewEmptyFighter(const std::string& tag, const std::string& className);
    /**
     * Puts the fighter on the stage, or removes it if its data class is not prepared. An empty class name means the one
     * given to `pushNewEmptyFighter`.
     */
    void setNewFighter(const std::string& tag, std::string className, int angle, Point standPoint);
    void removeFighter(const std::string& tag);
    void fighterRelease();
    void fighterFrameMove();

    /** Null unless the fighter is on the stage. */
    Ref<fighterBase> getFighterByTag(const std::string& tag) const;
    std::optional<std::string> getFighterClassNameByTag(const std::string& tag) const;
    /** Whether every fighter is on the stage and at rest. */
    bool allFighterReady() const;
    /** Whether no fighter uses this data class. */
    bool caseClassFree(const std::string& className) const;

private:
    struct Entry {
        std::string tag;
        std::string className;
        Ref<fighterBase> classPointer = {}; // null while its data is loading
    };
    using Slot = std::optional<Entry>;

    /** Returns the size of the list if the tag is not found. */
    std::size_t indexOf(const std::string& tag) const;
    static void empty(Slot& slot);

    BattlePlayer& player;
    std::vector<Slot> fighterList;
};

}

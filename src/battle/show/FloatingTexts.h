#pragma once

#include "DuelField.h"

namespace game {

/**
 * The words and numbers that float up from the fighters, all cut from one atlas. What the atlas lacks is left out, and
 * so is all that is asked for before it has arrived. Delays and lives count frames; a team's texts drift to its side.
 */
class FloatingTexts final : public Object {
public:
    static constexpr const char* grainKivURL = "res/battleRes/grain/lizi.kiv";
    static constexpr const char* grainXmlURL = "res/battleRes/grain/lizi.xml";

    /** Loads the atlas. */
    explicit FloatingTexts(const Ref<BattlePlayer>& player);

    double kmGrainScale = 1;

    /** A sign and digits, in a row around the point. */
    void createHPGrain(int delay, const std::string& text, Point point, int team) const;
    void createStatsGrain(int delay, const std::string& word, Point point, int team) const;
    void createSNameGrain(int delay, const std::string& word, Point point) const;
    /** Takes the whole name of the picture. */
    void createFEGrain(int delay, const std::string& name, Point point, int life, int team) const;

private:
    struct Flight {
        int delay;
        Point start;
        double drift;
        double rise;
        int life;
    };

    void onAtlas(LoadEntries& files);
    /** Without a base point the picture's middle follows the way. */
    void launch(const std::string& tag, const std::string& pictureName, const Flight& flight,
        std::optional<Point> basePoint = {}) const;

    const Ref<BattlePlayer> player;
    Value grainTextureObj; // the pictures by their names
};

}

#pragma once

#include "DuelField.h"

namespace game {

/**
 * The words and numbers that float up from the fighters, all taken from one atlas. A text is skipped if the atlas lacks
 * it or has not loaded yet. Delays and lifetimes are in frames. Texts drift towards their team's side.
 */
class FloatingTexts final : public Object {
public:
    static constexpr const char* grainKivURL = "res/battleRes/grain/lizi.kiv";
    static constexpr const char* grainXmlURL = "res/battleRes/grain/lizi.xml";

    /** Loads the atlas. */
    explicit FloatingTexts(const Ref<BattlePlayer>& player);

    double kmGrainScale = 1;

    /** A change of life: its sign and digits in a row, centred on the point. */
    void createHPGrain(int delay, const std::string& text, Point point, int team) const;
    void createStatsGrain(int delay, const std::string& word, Point point, int team) const;
    void createSNameGrain(int delay, const std::string& word, Point point) const;
    /** A five-elements sign. `name` is the picture's full name in the atlas. */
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
    /** The default base point is the picture's centre. */
    void launch(const std::string& tag, const std::string& pictureName, const Flight& flight,
        std::optional<Point> basePoint = {}) const;

    const Ref<BattlePlayer> player;
    Value grainTextureObj; // the pictures by their names
};

}

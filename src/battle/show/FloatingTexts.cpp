/*
 * Turns words and numbers into grains, the player's moving particles, that rise from a point,
 * shrink and fade. The constructor starts loading the atlas and its description, and onAtlas
 * stores the pictures cut from them. The create methods only choose the picture names and the
 * flight; launch looks up the picture and hands the finished grain to the player, so nothing about
 * a text in flight is kept here.
 */
#include "FloatingTexts.h"

namespace game {

namespace {

constexpr double MOVE_TO_SIDE_DIS = 30;
constexpr Point GRAIN_HP_SIZE { 30, 60 };
constexpr double GRAIN_HP_UPDIS = 100;
constexpr int GRAIN_HP_MAXLIFE = 30;
constexpr double STATE_GRAIN_UPDIS = 80;
constexpr int STATE_GRAIN_MAXLIFE = 30;
constexpr double FE_GRAIN_UP_DIS = 80;
constexpr double sName_GRAIN_UPDIS = 100;
constexpr int sName_GRAIN_MAXLIFE = 30;

double driftOf(int team) { return MOVE_TO_SIDE_DIS * DuelField::outward(team); }

std::string pictureOfWord(const std::string& word) { return "kmB_" + word + "_res"; }

// Signs are spelled out in the atlas: '+' ends up as kmB_HP_add_res, while '7' becomes
// kmB_HP_7_res.
std::string hpTextureKey(char character)
{
    return character == '+' ? "add" : character == '-' ? "dec" : std::string(1, character);
}

}

FloatingTexts::FloatingTexts(const Ref<BattlePlayer>& player)
    : player(player)
{
    BattlePlayer::LoadBatchList({ BattlePlayer::createUrlLoader(grainKivURL, "kmGrainKiv"),
                                    BattlePlayer::createUrlLoader(grainXmlURL, "kmGrainXml") },
        handler(this, &FloatingTexts::onAtlas));
}

void FloatingTexts::onAtlas(LoadEntries& files)
{
    // The entries are read in the order of the list given to LoadBatchList. If either one is
    // missing, no pictures are stored and launch keeps skipping texts.
    const auto* texture = files[0].data.as<ByteArray>();
    const auto* description = files[1].data.as<ByteArray>();
    if (texture && description)
        grainTextureObj = BattlePlayer::createByteArrayTexture(*texture, description->bytes);
}

void FloatingTexts::createHPGrain(int delay, const std::string& text, Point point, int team) const
{
    // The middle of the first character: "+25" at x 100 starts at 100 - 30 * 2 * 0.5 = 70, and the
    // characters stand at 70, 100 and 130.
    double x = std::trunc(point.x - GRAIN_HP_SIZE.x * (std::ssize(text) - 1) * 0.5);
    for (const char character : text) {
        launch(std::string("grainHP_id") + character, pictureOfWord("HP_" + hpTextureKey(character)),
            { delay, { x, point.y }, driftOf(team), GRAIN_HP_UPDIS, GRAIN_HP_MAXLIFE },
            Point { GRAIN_HP_SIZE.x / 2, GRAIN_HP_SIZE.y / 2 });
        x += GRAIN_HP_SIZE.x;
    }
}

void FloatingTexts::createStatsGrain(int delay, const std::string& word, Point point, int team) const
{
    launch(word, pictureOfWord(word), { delay, point, driftOf(team), STATE_GRAIN_UPDIS, STATE_GRAIN_MAXLIFE });
}

void FloatingTexts::createSNameGrain(int delay, const std::string& word, Point point) const
{
    launch(word, pictureOfWord(word), { delay, point, 0, sName_GRAIN_UPDIS, sName_GRAIN_MAXLIFE });
}

void FloatingTexts::createFEGrain(int delay, const std::string& name, Point point, int life, int team) const
{
    // The name is used as it stands, without the kmB_ and _res that the other texts get.
    launch(name, name, { delay, point, driftOf(team), FE_GRAIN_UP_DIS, life });
}

void FloatingTexts::launch(
    const std::string& tag, const std::string& pictureName, const Flight& flight, std::optional<Point> basePoint) const
{
    const Ref texture(grainTextureObj[pictureName].as<gpu::Texture>());
    if (!texture)
        return;
    const Point middle { texture->width() / 2, texture->height() / 2 };
    // Upwards is towards smaller y. The rates are totals divided by the life, so however long a
    // grain lives, its alpha drops by 0.8 and its scale by 0.3 in all.
    player->createGrain({
        .tag = tag,
        .type = Grain::MOVE_TO_POINT,
        .delay = flight.delay,
        .startPoint = flight.start,
        .endPoint = Point { flight.start.x + flight.drift, flight.start.y - flight.rise },
        .speed = flight.rise / flight.life,
        .maxLife = flight.life,
        .alphaSpeed = -0.8 / flight.life,
        .scaleSpeed = { -0.3 / flight.life, -0.3 / flight.life },
        .auto_ = std::vector { GrainFrame { texture, basePoint.value_or(middle), kmGrainScale, kmGrainScale } },
        .gSpr = player->getGpuGrainSpr(),
    });
}

}

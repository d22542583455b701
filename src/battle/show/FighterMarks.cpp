/*
 * Puts a name picture and a countdown dial beside each fighter, both kept in maps keyed by team
 * and member index. The constructor attaches the dials' layer and registers a per-frame callback
 * that copies the duel's counts into the dials, so adding or removing a dial only has to change
 * the map. Names run on the player's delayed calls instead. Release undoes all this: it ends the
 * callback, hands the objects back and detaches the layer.
 */
#include "FighterMarks.h"

namespace game {

namespace {

// Frames after the entrance.
constexpr int nameShows = 20;
constexpr int nameFades = 100;

template <class Widget> void giveBack(const Ref<Widget>& widget)
{
    widget->Release();
    BattlePlayer::returnObject(widget);
}

}

FighterMarks::FighterMarks(const Ref<Duel>& duel, const Ref<DuelField>& field, Sprite& layer)
    : duel(duel)
    , field(field)
{
    layer.add(countDownSpr);
    field->player->registFrameRateFun(handler(this, &FighterMarks::countDownMove));
}

void FighterMarks::Release()
{
    field->player->deleteFrameRateFun(handler(this, &FighterMarks::countDownMove));
    // The exchange empties the map before the first marker is handed back, so the map never holds
    // one that has been returned.
    for (const auto& [key, marker] : std::exchange(countDownObj, {}))
        giveBack(marker);
    for (const auto& [key, name] : std::exchange(heroNameObj, {}))
        giveBack(name);
    countDownSpr->removeFromParent();
}

/** The server's ids are converted to numbers, so that they cannot change the path. */
std::string FighterMarks::nameUrl(const Value& startObj)
{
    if (const int id = startObj["id"].toInt(); id >= 0)
        return "res/heroname/n" + std::to_string(id) + ".png";
    const auto gid = startObj["gid"].toText();
    // A leading g is cut off before the conversion, so "g12" gives c12.png.
    return "res/cityname/c" + std::to_string(Value(gid.substr(gid.starts_with('g') ? 1 : 0)).toInt()) + ".png";
}

void FighterMarks::showHeroName(const DuelMember& fighter)
{
    // A first entrance adds an empty entry here. The filled entry stays until Release, so a
    // fighter who enters again gets no second name.
    auto& name = heroNameObj[keyOf(fighter)];
    if (name)
        return;
    auto& player = *field->player;
    name = BattlePlayer::getObject<HeroName>();
    name->overWriteParam(player, nameUrl(fighter.startObj), field->getHeroNamePos(fighter.teamIndex));
    player.createDelayFun(nameShows, handler(name.get(), &HeroName::show));
    player.createDelayFun(nameFades, handler(name.get(), &HeroName::hide));
}

void FighterMarks::addCountDown(const DuelMember& fighter)
{
    auto& marker = countDownObj[keyOf(fighter)];
    if (!marker)
        marker = BattlePlayer::getObject<cDClass>();
    marker->overWriteParam(*field->player, *countDownSpr, field->getCoundDownPos(fighter.teamIndex));
}

void FighterMarks::removeCountDown(const DuelMember& fighter)
{
    if (const auto entry = countDownObj.extract(keyOf(fighter)))
        giveBack(entry.mapped());
}

void FighterMarks::countDownShine(const DuelMember& fighter)
{
    if (const auto found = countDownObj.find(keyOf(fighter)); found != countDownObj.end())
        found->second->shine();
}

void FighterMarks::countDownMove()
{
    for (const auto& [key, marker] : countDownObj) {
        if (!duel->caseShowCountDown) {
            marker->hide();
            continue;
        }
        marker->show();
        marker->setCount(duel->getCountDown(key.first, key.second));
    }
}

}

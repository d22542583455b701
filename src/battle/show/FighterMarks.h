#pragma once

#include "DuelField.h"
#include "widgets/HeroName.h"
#include "widgets/cDClass.h"

#include "battle/rules/Duel.h"

namespace game {

/** The displays beside each fighter: his name when he first enters, and the dial that counts down to his turn. */
class FighterMarks final : public Object {
public:
    /** The dials go into the layer. */
    FighterMarks(const Ref<Duel>& duel, const Ref<DuelField>& field, Sprite& layer);
    void Release();

    /** The path of the picture of a general's name, or of the city's name if its own troops fight. */
    static std::string nameUrl(const Value& startObj);

    void showHeroName(const DuelMember& fighter);
    void addCountDown(const DuelMember& fighter);
    void removeCountDown(const DuelMember& fighter);
    void countDownShine(const DuelMember& fighter);

private:
    using Key = std::pair<int, int>; // team and member

    static Key keyOf(const DuelMember& fighter) { return { fighter.teamIndex, fighter.memIndex }; }
    void countDownMove();

    const Ref<Duel> duel;
    const Ref<DuelField> field;
    const Ref<Sprite> countDownSpr = make<Sprite>();
    std::map<Key, Ref<HeroName>> heroNameObj;
    std::map<Key, Ref<cDClass>> countDownObj;
};

}

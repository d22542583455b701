/*
 * Lays out the pop-up once and refills it for the member pointed at. Refresh compares the member's
 * key with the last one to decide whether the life bar may animate from its old state or has to be
 * replaced, then fills in the texts. The labels and the font size come from the duel's language
 * texts.
 */
#include "WujInfoWin.h"

#include "battle/show/placing.h"
#include "services/CreateInstance.h"
#include "services/GeneralStats.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"

namespace game {

using CreateInstance::getObjectByName;

namespace {

/** Shown in red if the ability has fallen in this duel, in green if it has risen. */
void showAbility(TextField& field, const VsMember::Ability& ability)
{
    field.format.color = ability.now < ability.original ? 0xFF0000
        : ability.now > ability.original                ? 0x00FF00
                                                        : 0xFFFFFF;
    // Both numbers are cut to whole ones after scaling, while the colour compares the unscaled
    // values, so a slight change may show in the colour alone.
    field.setText(std::to_string(int(ability.now * BaseFun::shownPart)) + "/"
        + std::to_string(int(ability.most * BaseFun::shownPart)));
}

}

WujInfoWin::WujInfoWin(const Value& constInfoData)
    : constInfoData(constInfoData)
{
    // Kept apart from the texts so that Refresh can mirror the background without mirroring them.
    bg = put(*this, getObjectByName<Sprite>("CInfoWin"))->child("bg");
    nameTF = addField({ 5, 19, 107, 25 });
    double y = 64;
    for (const char* key : { "kmB_ATTACK_NAME", "kmB_DEFENSE_NAME", "kmB_SPEED_NAME", "kmB_FIVE_ELEMENTS" }) {
        // The labels stand at y 64, 88, 112 and 136, in line with the value fields below.
        addField({ 7, y, 47, 44 }, constInfoData[key].toText());
        y += 24;
    }
    attackTF = addField({ 47, 64, 70, 24 });
    defTF = addField({ 47, 88, 70, 24 });
    speedTF = addField({ 47, 112, 70, 24 });
    attributeTF = addField({ 50, 136, 64, 24 });

    helpButton = put(*this, getObjectByName("CPublic_btn_help"), { 99, 136 });
    helpButton->name = "elementHelp";
    scaleTo(*helpButton, 0.6);
    helpButton->onTap.add(handler(this, &WujInfoWin::tapHelp));
    // Leaving an icon hides the pop-up through the layer. These handlers let the pop-up's own
    // pointer events show it again and hide it at the end.
    onOver.add(handler(this, &WujInfoWin::setShown, true));
    onOut.add(handler(this, &WujInfoWin::setShown, false));
}

Ref<TextField> WujInfoWin::addField(const Rectangle& area, const std::string& text)
{
    const auto field = put(*this, make<TextField>());
    field->format = mainFormat(constInfoData["title"]["size"].toNumber(TextFormat().size));
    field->format.align = TextAlign::center;
    field->setText(text);
    DisplayUtils::cover(*field, area);
    return field;
}

void WujInfoWin::Refresh(const VsMember& member, VsSide side, bool animate)
{
    bg->scaleX = side == VsSide::right ? -1 : 1;
    // The key is stored even when animate is false. It is empty before the first call and so
    // matches no member, which ensures that a life bar exists before show is called on it. As the
    // key contains the team, a change of side brings a new bar too.
    if (std::exchange(only, member.only) == member.only && animate)
        lifeBar->playMovie = true;
    else
        replaceLifeBar(side);
    lifeBar->show(member.life, member.maxLife);

    nameTF->format.color = member.nameColor;
    nameTF->setText(member.name);
    showAbility(*attackTF, member.attack);
    showAbility(*defTF, member.defense);
    showAbility(*speedTF, member.speed);
    // The number is part of the key, so a city, with attribute 5, takes its text from
    // "kmB_fiveElement5".
    attributeTF->setText(constInfoData["kmB_fiveElement" + std::to_string(member.attribute)].toText());
}

void WujInfoWin::replaceLifeBar(VsSide side)
{
    DisplayUtils::removeFromParent(lifeBar);
    lifeBar = put(*this, make<KmB_BloodBar>(110, 25, side), side == VsSide::left ? Point { 5, 40 } : Point { 100, 39 });
    lifeBar->setColor(255, 0, 0);
}

}

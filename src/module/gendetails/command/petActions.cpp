/*
 * Runs the actions on a general's pet. Healing, releasing, executing and feeding first ask for
 * consent and send their request in a later run, when `step` has grown; the two fight actions send
 * theirs at once. Levels, costs and names come from the start message, so each run of an action
 * sees the same values and decides the same way.
 */
#include "DetailFlow.h"

#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/genRules.h"
#include "words/words.h"

namespace game {

namespace {

/** Each day since the injury lowers the cost by one prop, to a minimum of one. */
void healPet(DetailFlow& flow)
{
    if (flow.step > 0)
        return flow.proxy.Liaoshang(flow.gid());
    const auto& start = flow.start;
    // `hurtType` counts from one and the list from zero: type 2 reads entry 1, and its name is the
    // text "genDetails_pet_hurt2".
    double count = start["removeHurtCost"][start["hurtType"].toNumber() - 1].toNumber();
    // A time of zero means no reduction. The time is in seconds, while Date takes milliseconds.
    if (const double hurtAt = start["hurtTypeTime"].toNumber())
        count -= Date { serverMilliseconds() }.utcDay() - Date { hurtAt * 1000 }.utcDay();
    flow.confirm(filledText("genDetails_pet_removeHurtTip",
        { { "@hurtName@", LanguageInfo::text("genDetails_pet_hurt" + start["hurtType"].toText()) },
            { "@num@", std::max(count, 1.0) }, { "@propName@", start["removeHurtPropName"] } }));
}

// The message box gets the pet's configuration id in its `gid` field, whereas the request names
// the general by his own `gid`. executePet does the same.
void releasePet(DetailFlow& flow)
{
    if (flow.step == 0)
        flow.confirm(LanguageInfo::text("genDetail_pet_bingqi"), { .gid = flow.start["wochongConfID"].toInt() });
    else
        flow.proxy.Bingqi(flow.gid());
}

void executePet(DetailFlow& flow)
{
    if (flow.step == 0)
        flow.confirm(LanguageInfo::text("genDetails_killWochongTip", { { "@cost", flow.start["killCost"].toText() } }),
            { .title = LanguageInfo::text("genDetails_killWochongTitle"), .gid = flow.start["wochongConfID"].toInt() });
    else
        flow.proxy.RemoveWochong(flow.gid());
}

// Amount and unit are both derived from the one cost value, so they can't get out of step.
std::string priceOfDevouring(const Value& cost)
{
    return filledText("genDetails_pet_tunshiCost", { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(cost) } });
}

/** A growing pet devours male pirates in jail, a grown one female pirates in the lord's service. */
void pickPrey(DetailFlow& flow, bool isGrown)
{
    GenListStyle filters;
    filters.switch_showMaster = list({ isGrown ? GenListStyle::servingGenerals : GenListStyle::jailedGenerals });
    // Exactly one of the two sexes is hidden, depending on `isGrown`, and the tips below must
    // follow the same flag.
    filters.switch_hideBoy = isGrown;
    filters.switch_hideGirl = !isGrown;
    filters.switch_showGensByChapter = list({ 2 });
    filters.control_selectGensTip
        = LanguageInfo::text(isGrown ? "genDetails_pet_selectTunshi2" : "genDetails_pet_selectTunshi");
    filters.control_noSelectGensTip
        = LanguageInfo::text(isGrown ? "genDetails_pet_noTunshiGens2" : "genDetails_pet_noTunshiGens");
    flow.pick(filters);
}

// Asks for consent at step 0, opens the list at step 1 and sends the request after that. `isGrown`
// is worked out anew in each run from the same start message, so the prey offered fits the
// question that was asked.
void feedPet(DetailFlow& flow)
{
    const auto& start = flow.start;
    const bool isGrown = start["petLevel"].toInt() >= start["wochongMaxLevel"].toInt();
    if (flow.step == 1)
        pickPrey(flow, isGrown);
    else if (flow.step > 1)
        flow.proxy.DevourOther(flow.gid(), flow.picked());
    else if (!isGrown)
        flow.confirm(priceOfDevouring(start["petTunshiCost"]));
    else if (start["addPer"].toNumber() + start["addPerExtra"].toNumber() >= 1)
        flow.command.AddMsg(LanguageInfo::text("genDetails_pet_addRatioFull"));
    else
        flow.confirm(LanguageInfo::text("genDetails_pet_petLevelMax")
            + (start["petTunshiCost2"].toNumber() ? "<br>" + priceOfDevouring(start["petTunshiCost2"]) : ""));
}

}

std::span<const DetailAction> petActions()
{
    static const DetailAction actions[] {
        { ETGenDetails::pet_liaoshang, &healPet },
        { ETGenDetails::pet_bingqi, &releasePet },
        { ETGenDetails::killWochong, &executePet },
        { ETGenDetails::pet_tunshi, &feedPet, true },
        { ETGenDetails::pet_chuzhan, [](DetailFlow& flow) { flow.proxy.GetList(0, flow.start["yuNum"].toInt()); } },
        { ETGenDetails::pet_startfight,
            [](DetailFlow& flow) { flow.proxy.PetStartFight(flow.gid(), flow.start["pet_targetUID"]); } },
    };
    return actions;
}

}

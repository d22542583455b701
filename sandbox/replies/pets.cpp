/*
 * Looks after the pet kept in a general's "wochong" record, from feeding and fights to healing,
 * release and execution. Handlers go through petOf first, because the record can outlast the pet
 * and only a liNum above 0 shows that there is one. Feeding a growing pet and winning a fight both
 * lead to growPet, which keeps experience and level in step. A lost fight leaves a wound that bars
 * further fights until healPet clears it.
 */
#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Replies.h"
#include "services/GeneralStats.h"

namespace sandbox {

namespace {

Value petOf(const Call& call, const Value& gid)
{
    const auto pet = call.lord.ownGeneral(gid)["wochong"];
    require(pet["liNum"].toInt() > 0, "他没有倭宠");
    return pet;
}

std::string petPath(const Value& gid) { return generalPath(gid) + ".wochong"; }

void growPet(Call& call, const Value& gid, int experience)
{
    const auto pet = petOf(call, gid), thresholds = call.world.pubinfo()["wochongExpArr"];
    // The stored experience may lie below what the level stands for, so the level's threshold is
    // the least to start from. With thresholds 0, 100, 300, a pet of level 1 with no experience
    // starts at 100.
    const int had = std::max(pet["li0exp"].toInt(), thresholds[pet["li0level"].toInt()].toInt());
    // Capped at the last threshold: 100 + 250 ends at 300 in that example.
    const int total = std::min(had + experience, thresholds[thresholds.size() - 1].toInt());
    call.lord.change(petPath(gid), { { "li0exp", total }, { "li0level", game::BaseFun::GetLevel(total, thresholds) } });
}

void releasePet(Call& call)
{
    // Called only for its check, which refuses if there is no pet.
    petOf(call, call.info["gid"]);
    call.lord.change(petPath(call.info["gid"]), { { "liNum", 0 }, { "li0id", -1 }, { "hurtType0", 0 } });
}

void executePet(Call& call)
{
    constexpr int renownOfLevel = 10;
    // Read before the release, since the renown depends on it: level 0 gives 10, level 3 gives 40.
    const int level = petOf(call, call.info["gid"])["li0level"].toInt();
    call.lord.pay({ .ingots = call.world.pubinfo()["removeWochongCost"].toInt() });
    releasePet(call);
    call.say("倭宠已被处决，得到" + call.lord.give({ .renown = (level + 1) * renownOfLevel }));
}

void healPet(Call& call)
{
    constexpr int cure = 675;
    const auto pet = petOf(call, call.info["gid"]);
    // Wounds count from 1 and the table from 0; a hurtType0 of 0 means no wound.
    const auto needed = call.world.pubinfo()["removePetDebuffProp"][pet["hurtType0"].toInt() - 1];
    require(needed, "倭宠没有受伤");
    // Both times are divided before subtracting, so this counts day boundaries and not full days:
    // two hours across a boundary count as one day.
    const Seconds hurtAt = secondsOf(pet["hurtType0Time"]), days = hurtAt ? now() / day - hurtAt / day : 0;
    // Each day since the defeat saves one cure, but one is always needed: 5 needed after 2 days
    // costs 3, after 9 days 1.
    call.lord.takeProps(cure, int(std::max<Seconds>(1, needed.toInt() - days)));
    call.lord.set(petPath(call.info["gid"]) + ".hurtType0", 0);
    call.say("倭宠的伤治好了");
}

/**
 * A growing pet gains experience by devouring a jailed man. A grown one gains a bonus from a woman in the lord's
 * service.
 */
void feedPet(Call& call)
{
    constexpr int piratesChapter = 2, experienceOfLevel = 100;
    constexpr double shareOfOne = 0.01;
    auto& lord = call.lord;
    const auto gid = call.info["gid0"], pet = petOf(call, gid), pubinfo = call.world.pubinfo();
    const auto prey = lord.general(call.info["gid1"]), row = call.world.general(prey["id"]);
    // Levels count from 0, so with five thresholds a pet is grown at level 4.
    const bool isGrown = pet["li0level"].toInt() + 1 >= int(pubinfo["wochongExpArr"].size());
    // One comparison covers both diets: a growing pet needs a man, a grown one a woman. Either
    // must be in the same city as the pet's owner.
    require(row["ct"] == piratesChapter && game::isWoman(row) == isGrown
            && prey["cityID"] == lord.ownGeneral(gid)["cityID"]
            && (isGrown ? isInService(prey) : prey["unem"] == Standing::jailed),
        "倭宠不能吞噬这名武将");
    lord.pay(Goods::ofCost(pubinfo[isGrown ? "petTunshiCost2" : "petTunshiCost"].toInt()));
    if (isGrown) {
        // The share for the level and the bonus gathered so far must stay below 1 before another
        // hundredth is added.
        require(pubinfo["wochongAddPer"][pet["li0level"].toInt()].toNumber() + pet["li0Addper"].toNumber() < 1,
            "倭宠的加成已经达到上限");
        lord.add(petPath(gid) + ".li0Addper", shareOfOne);
    } else {
        // A prey of level 9 gives 1000 experience.
        growPet(call, gid, (prey["level"].toInt() + 1) * experienceOfLevel);
    }
    returnEquipment(lord, lord.removeGeneral(call.info["gid1"]));
    call.say("倭宠吞噬了" + nameOf(call.world, prey) + "，变得更强了");
}

/** Fights the other lord's best pet. The levels decide the chances, and a defeat hurts the sender's pet. */
void fightPets(Call& call)
{
    constexpr int experienceOfWin = 200;
    const auto gid = call.info["gid"], pet = petOf(call, gid);
    require(pet["hurtType0"].toInt() == 0, "倭宠有伤在身，不能出战");
    const auto& other = call.world.knownLord(call.info["targetUID"]);
    // Level 0 is a real pet, so -1 stands for none.
    int best = -1;
    for (const auto& [key, general] : other.ownGenerals())
        if (general["wochong"]["liNum"].toInt() > 0)
            best = std::max(best, general["wochong"]["li0level"].toInt());
    require(best >= 0 && other.uid != call.lord.uid, "对方没有可以应战的倭宠");
    const int own = pet["li0level"].toInt() + 1;
    // Level 3 against 1 gives 4 winning numbers out of 6, and equal levels give an even chance.
    if (call.world.random.below(own + best + 1) < own) {
        growPet(call, gid, experienceOfWin);
        return call.say("倭宠得胜归来，经验增加了");
    }
    // The wound is one of 1 to 3, and its time is what later makes healing cheaper.
    call.lord.change(petPath(gid), { { "hurtType0", 1 + call.world.random.below(3) }, { "hurtType0Time", now() } });
    call.say("倭宠落败，受了伤");
}

const Replies pets { { { game::BusinessType::PetExecute, &executePet }, { game::BusinessType::PetDevour, &feedPet },
    { game::BusinessType::PetFight, &fightPets }, { game::BusinessType::PetHeal, &healPet },
    { game::BusinessType::PetRelease, &releasePet } } };

}

}

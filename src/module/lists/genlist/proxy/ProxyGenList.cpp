/*
 * Turns calls for generals into requests to the server. The public methods check their arguments,
 * collect the fields of the message and as a rule pass them to `order`, which adds the general's
 * key and hands over to `request`, where the message is sent. A few go to `request` directly, for
 * example because they name several generals or none. The reply goes to a follow-up method, by
 * default `passTipOn`, which stores the server's text in `ProxyGensTipLine` and then announces it.
 */
#include "ProxyGenList.h"

#include "ProxyGensTipLine.h"
#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "runtime/core/Log.h"
#include "services/Split.h"

namespace game {

namespace {

// Work without an entry here, such as `Work_Rest`, gets an empty name from `getWorkName`.
constexpr std::pair<int, const char*> workNameKeys[] {
    { ProxyGenList::Work_Move, "genList_expButsName_move" },
    { ProxyGenList::Work_SearchGen, "genList_expButsName_practice_SearchGen" },
    { ProxyGenList::Work_Business, "genList_expButsName_practice_business" },
    { ProxyGenList::Work_Bandits, "genList_expButsName_practice_bandits" },
    { ProxyGenList::Work_IncreasePopulation, "genList_expButsName_practice_increasePop" },
    { ProxyGenList::Work_CollectionForage, "genList_expButsName_practice_collectionForage" },
    { ProxyGenList::Work_Lecture, "genList_expButsName_practice_lecture" },
    { ProxyGenList::Work_Treasure, "genList_expButsName_practice_treasure" },
    { ProxyGenList::Work_Teach, "genList_expButsName_practice_teach" },
    { ProxyGenList::Work_Exercise, "genList_expButsName_practice_exercise" },
    { ProxyGenList::Work_Compilation, "genList_expButsName_practice_compilation" },
    { ProxyGenList::Work_GiveLessons, "genList_expButsName_practice_GiveLessons" },
    { ProxyGenList::Work_BuildingBridges, "genList_expButsName_practice_buildingBridges" },
};

}

std::string ProxyGenList::getWorkName(int workType)
{
    for (const auto& [type, key] : workNameKeys)
        if (type == workType)
            return LanguageInfo::text(key);
    return "";
}

std::vector<std::string> ProxyGenList::lastMessage(const Value& acts)
{
    // Each match replaces the one before, so the last act wins: "msg|Found|Title" gives "msg",
    // "Found" and "Title".
    std::vector<std::string> fields;
    for (const auto& act : acts.items())
        if (act.text().find("msg|") != std::string_view::npos)
            fields = BaseFun::split(act.text(), '|');
    return fields;
}

void ProxyGenList::FinishWork(const std::string& gid, bool finished, int accelerate, bool hide, bool progress)
{
    std::vector<Field> fields;
    // Finished work needs no extra field, and `accelerate` is then ignored. For unfinished work, 5
    // sends `accelerate` 5, while 0 or less sends `working` "stop".
    if (!finished)
        fields.push_back(accelerate > 0 ? Field { "accelerate", accelerate } : Field { "working", "stop" });
    order(BusinessType::Gen_FinishWork, gid, fields, hide, progress);
}

void ProxyGenList::AllocatedProperty(const std::string& gid, const Value& ability, bool hide, bool progress, int dou)
{
    if (ability)
        order(BusinessType::Gen_allocatedProperty, gid, { { "ability", ability }, { "dou", dou } }, hide, progress);
}

void ProxyGenList::HrReward(const std::string& gid, int money)
{
    // Negative amounts must pass, as they mean ingots; only 0 is dropped.
    if (money != 0)
        order(BusinessType::Gen_Hr_Reward, gid, { { "money", money } });
}

void ProxyGenList::HrAppointment(const std::string& gid, int post, bool hide, bool progress)
{
    if (post >= 0)
        order(BusinessType::Gen_Hr_Appointment, gid, { { "post", post } }, hide, progress);
}

void ProxyGenList::HrStepDown(const std::string& gid) { order(BusinessType::Gen_Hr_StepDown, gid); }

void ProxyGenList::HrLieutenant(const std::string& gid, const std::string& ligid)
{
    if (!ligid.empty())
        order(BusinessType::Gen_Lieutenant, gid, { { "ligid", ligid } });
}

void ProxyGenList::QuickRest(const Value& gids)
{
    // Several generals rest at once, so there is no single `gid` and `order` can't be used.
    // Without `hide` the request is not quiet, although `progress` is false.
    if (gids.size() > 0)
        request(BusinessType::Gen_QuickRest, record({ { "reArr", gids } }), false, &ProxyGenList::resumeAttack);
}

void ProxyGenList::banquetMinisters(int money)
{
    if (money != 0)
        request(BusinessType::BanquetMinisters, record({ { "money", money } }), true, &ProxyGenList::passTipOn);
}

void ProxyGenList::StartWork(const std::string& gid, int workType, std::optional<int> time, bool hide, bool progress)
{
    std::vector<Field> fields { { "workType", workType } };
    // An absent time leaves the field out, which differs from sending 0.
    if (time)
        fields.push_back({ "time", *time });
    order(BusinessType::Gen_StartWork, gid, fields, hide, progress);
}

// Guards the practices that have a duration: 0 or negative hours send nothing. `PracticeTreasure`
// has no duration and so calls `StartWork` itself.
void ProxyGenList::practise(const std::string& gid, int workType, int hours, bool hide, bool progress)
{
    if (hours > 0)
        StartWork(gid, workType, hours, hide, progress);
}

void ProxyGenList::PracticeBusiness(const std::string& gid, int hours, bool hide, bool progress)
{
    practise(gid, Work_Business, hours, hide, progress);
}

void ProxyGenList::PracticeBandits(const std::string& gid, int hours, bool hide, bool progress)
{
    practise(gid, Work_Bandits, hours, hide, progress);
}

void ProxyGenList::PracticeIncreasePopulation(const std::string& gid, int hours, bool hide, bool progress)
{
    practise(gid, Work_IncreasePopulation, hours, hide, progress);
}

void ProxyGenList::PracticeCollectionForage(const std::string& gid, int hours, bool hide, bool progress)
{
    practise(gid, Work_CollectionForage, hours, hide, progress);
}

void ProxyGenList::PracticeLecture(const std::string& gid, int hours, bool hide, bool progress)
{
    practise(gid, Work_Lecture, hours, hide, progress);
}

void ProxyGenList::PracticeTreasure(const std::string& gid, bool hide, bool progress)
{
    StartWork(gid, Work_Treasure, {}, hide, progress);
}

void ProxyGenList::DoActRest(const std::string& gid, int seconds, bool hide, bool progress)
{
    // The same `time` field carries seconds here but hours for practices.
    if (seconds != 0)
        StartWork(gid, Work_Rest, seconds, hide, progress);
}

void ProxyGenList::GenMove(const std::string& gid, int destcity)
{
    order(BusinessType::Gen_StartWork, gid, { { "workType", Work_Move }, { "destcity", destcity } });
}

void ProxyGenList::searchGen(const std::string& gid)
{
    // `hide` and `showFinding` belong together: hidden messages come back in "hideAct", which is
    // where `showFinding` reads.
    order(BusinessType::Gen_StartWork, gid, { { "workType", Work_SearchGen }, { "callBackObj", gid } }, true, true,
        &ProxyGenList::showFinding);
}

void ProxyGenList::GetCityInfo(const std::string& gid, int cityid, const std::string& iuid)
{
    if (!iuid.empty())
        order(BusinessType::Gen_StartWork, gid,
            { { "workType", Work_GetCityInfo }, { "cityid", cityid }, { "iuid", iuid } });
}

void ProxyGenList::DoActToGen(
    const std::string& gid, const std::string& agid, int money, const std::string& auid, int atype)
{
    // Alienating accepts ingots or nothing, not positive money: `atype` 0 with 500 is dropped,
    // with -5 it is sent. The range check relies on the kinds being numbered without gaps from
    // `Atype_alienate` to `Atype_amnesty`.
    if (atype < Atype_alienate || atype > Atype_amnesty || (atype == Atype_alienate && money > 0))
        return;
    order(BusinessType::Gen_StartWork, gid,
        { { "agid", agid }, { "workType", Work_DoActToGen }, { "money", money }, { "auid", auid },
            { "atype", atype } });
}

void ProxyGenList::DoActToRescue(
    const std::string& gid, const std::string& sgid, const std::string& scityid, const std::string& suid)
{
    if (!sgid.empty() && !scityid.empty() && !suid.empty())
        order(BusinessType::Gen_StartWork, gid,
            { { "sgid", sgid }, { "scityid", scityid }, { "suid", suid }, { "workType", Work_Rescue } });
}

void ProxyGenList::DomesticationGen(const std::string& target, const std::string& number)
{
    // The tamer's key is built here, "7" becoming "g7", and the reply has no follow-up.
    request(BusinessType::Gen_StartWork,
        record({ { "target", target }, { "gid", "g" + number }, { "workType", Work_Domestication } }), true, nullptr);
}

void ProxyGenList::DoActToCellGen(const std::string& gid, int dotype, int money, int killType)
{
    std::vector<Field> fields { { "dotype", dotype }, { "money", money } };
    // -1 means that no `killType` was given, so the field is left out.
    if (killType != -1)
        fields.push_back({ "killType", killType });
    order(BusinessType::Gen_Act_To_Cell, gid, fields);
}

void ProxyGenList::KillWokou(const std::string& gid)
{
    request(BusinessType::KillPirate, record({ { "gid", gid } }), true, nullptr);
}

void ProxyGenList::order(
    int type, const std::string& gid, std::vector<Field> fields, bool hide, bool progress, FollowUp followUp)
{
    if (gid.empty())
        return;
    fields.insert(fields.begin(), { "gid", gid });
    // Added only when set, since `request` tests for the field.
    if (hide)
        fields.push_back({ "hide", 1 });
    request(type, record(std::move(fields)), progress, followUp);
}

void ProxyGenList::request(int type, const Value& info, bool progress, FollowUp followUp)
{
    // Only `hide` without `progress` makes a request quiet; `searchGen` sets both and so is not.
    const bool isOrdered = progress || !info["hide"]; // else it is a request that the player did not make
    // A null member pointer can't be called, so it becomes an empty `Reply` instead of a handler.
    send(type, info,
        { .progress = progress, .onReply = followUp ? Reply(handler(this, followUp)) : Reply(), .quiet = !isOrdered });
}

void ProxyGenList::passTipOn(const Value& reply)
{
    const auto tip = reply["userAndGenObj"];
    if (!tip)
        return;
    // Only the part before the first '|' is kept: "Done|x" gives "Done". Without a '|', `find`
    // returns npos and `substr` keeps the whole text.
    const auto text = tip["msg"].toText();
    // Stored before the notice goes out, so that a receiver can already fetch the message.
    // `pushMsg` may drop it, for another player's general or a hidden list; the notice is sent
    // anyway.
    GetProxy<ProxyGensTipLine>(ModuleName::genList, GenListProxyName::GensTipLine)
        ->pushMsg(tip["userId"].toText(), tip["genId"].toText(), text.substr(0, text.find('|')));
    SetNotice(ModuleName::genList, genListEventType::acceptNewMsg, record({ { "gid", tip["genId"] } }));
}

void ProxyGenList::resumeAttack(const Value&)
{
    // The content of the reply is not needed: its arrival is the signal for the fight module.
    SetNotice(ModuleName::fightHandle, FightHandleCommandName, record({ { "commandName", "QuickRest" } }));
}

void ProxyGenList::showFinding(const Value& reply)
{
    // The title is optional: "msg|Found" has two fields and leaves it empty.
    if (const auto message = lastMessage(reply["hideAct"]); !message.empty())
        AddMsg(message[1], { .title = message.size() > 2 ? message[2] : "" });
}

}

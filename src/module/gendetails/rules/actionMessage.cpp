/*
 * Prepares what the dialogs of the detail screen need to know about a chosen action.
 * `actionMessage` starts from fields common to all actions, then adds the caller's extras and
 * those that `ownFields` picks by key. `ownFields` hands dismissals, appointments and pet actions
 * to helpers of their own. `actionRefusal` is separate: it returns the reason why an action is not
 * possible, or an empty text.
 */
#include "actionMessage.h"

#include "app/LanguageInfo.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

namespace {

Field settingField(const char* name) { return { name, pubinfo()[name] }; }

std::vector<Field> dismissalFields(const ShownGeneral& general, int page)
{
    // Dismissal works from the end: with slots 0 and 1 filled the index is 1. With no follower on
    // the page it is -1.
    const Field index { "index", general.lastFilledSlot(page) };
    // `type` replaces the action's key in the message, so the two pages arrive under different
    // types. Page 1 also has a cost.
    if (page != 0)
        return { { "type", ETGenDetails::removePianjiang }, index, { "cost", pubinfo()["downPjMoney"] } };
    return { { "type", ETGenDetails::removeligensure }, index };
}

std::vector<Field> appointmentFields(const Value& general, int page)
{
    // Stored levels start at 0, so 1 is added to get the displayed level.
    std::vector<Field> fields { { "post", general["post"] }, { "cityID", general["cityID"] },
        { "lieutenant", general["lieutenant"] }, { "level", general["level"].toInt() + 1.0 } };
    if (page != 0)
        fields.insert(fields.end(),
            { { "type", ETGenDetails::setPianjiang }, settingField("pianjiangMinLevel"),
                { "pianjiangNum", general["piangiang"]["liNum"].toInt() } });
    return fields;
}

std::vector<Field> petFields(const std::string& key, const ShownGeneral& general)
{
    constexpr auto petMedicine = "prop675";
    const auto pet = general.record["wochong"], figures = general.equipment["wochong"];
    if (key == ETGenDetails::killWochong)
        return { { "killCost", pubinfo()["removeWochongCost"] }, { "wochongConfID", pet["li0id"] } };
    if (key == ETGenDetails::pet_bingqi)
        return { { "wochongConfID", pet["li0id"] } };
    // The highest level is the last index of the experience table: 11 entries give 10.
    if (key == ETGenDetails::pet_tunshi)
        return { { "petLevel", figures["level"] }, { "addPer", figures["addPer"] },
            { "addPerExtra", figures["addPerExtra"] }, { "wochongMaxLevel", pubinfo()["wochongExpArr"].size() - 1.0 },
            settingField("petTunshiCost"), settingField("petTunshiCost2") };
    if (key == ETGenDetails::pet_liaoshang)
        return { { "hurtType", pet["hurtType0"].toInt() }, { "hurtTypeTime", pet["hurtType0Time"].toNumber() },
            { "removeHurtCost", pubinfo()["removePetDebuffProp"] },
            { "removeHurtPropName", propRow(petMedicine)["name"] } };
    // 50 is the fallback handed to the conversion of the privilege's value.
    if (key == ETGenDetails::pet_chuzhan)
        return { { "yuNum", ownPrivilege("privilege38").toNumber(50) } };
    // Keys that belong to no pet action end up here too, because `ownFields` passes on whatever it
    // does not know; they add no fields.
    return {};
}

std::vector<Field> ownFields(const std::string& key, const ShownGeneral& general, int page)
{
    using namespace ETGenDetails;
    const auto settings = pubinfo();
    if (key == fightHelp || key == ywfightHelp)
        return { { "attackNum", settings["oneDayAttLowLoyalty"].toInt() },
            { "canFreeTimes", ownPrivilege("privilege24") } };
    if (key == fujiangHelp)
        return { { "wochongOpenLevel", settings["domesticationOpenLevel"] },
            { "wochongXunhuaLevel", settings["domesticationCanLevel"] } };
    if (key == hunpoHelp)
        return { { "hunpoStrong", genRules::hasStrongSoul(general.record, settings) } };
    if (key == removeFujiang)
        return dismissalFields(general, page);
    if (key == setFujiang)
        return appointmentFields(general.record, page);
    if (key == quqi || key == naqie)
        return { settingField(key == quqi ? "wifeMinLevel" : "smallwifeMinLevel") };
    if (key == removeWifes) {
        // A concubine takes precedence: while there is one, the message has type 1 and her cost.
        // Otherwise it has type 0 and the wife's cost, even if he has no wife, so the caller must
        // know that there is someone to remove.
        const bool hasConcubine = general.people["swifeNum"].toInt() != 0;
        return { { "wifeType", int(hasConcubine) },
            { "removeWifeCost", settings[hasConcubine ? "removeSmallWifeCost" : "removeWifeCost"] } };
    }
    if (key == gensMaimed)
        return { { "healthyCost", settings["caifeiCost"] } };
    return petFields(key, general);
}

}

Value actionMessage(const std::string& key, const ShownGeneral& general, int followerPage,
    std::optional<Point> startpoint, const Value& extra)
{
    // `substr` starts at 1 or 0, depending on whether the key begins with 'g': both "g12" and "12"
    // give the id "12". A missing start point is sent as null.
    const auto message = record({ { "start", 1 }, { "uid", ownUid() }, { "type", key },
        { "startpoint", startpoint ? record({ { "x", startpoint->x }, { "y", startpoint->y } }) : Value(nullptr) },
        { "gid", general.key }, { "id", general.key.substr(general.key.starts_with('g')) },
        { "genName", generalName(general.row) }, { "isTwo", playerData("0.isTwo").toInt() },
        { "genCity", general.record["cityID"] }, { "genlevel", general.record["level"].toInt() + 1.0 },
        { "vipLevel", ownVipLevel() } });
    // The order matters where names clash: `ownFields` comes last, so its values prevail over the
    // extras and the common fields. Dismissals rely on this to replace `type`.
    for (const auto& fields : { extra.fields(), ownFields(key, general, followerPage) })
        for (const auto& [name, value] : fields)
            message.set(name, value);
    return message;
}

std::string actionRefusal(const std::string& key, const ShownGeneral& general)
{
    // Reaching the maximum already counts as full: with a limit of 1, one wife is enough for a
    // refusal.
    const auto isFull
        = [&](const char* count, const char* most) { return general.people[count].toInt() >= pubinfo()[most].toInt(); };
    if (key == ETGenDetails::quqi && isFull("wifeNum", "wifeMaxNum"))
        return LanguageInfo::text("gendetails_hasHadWife", { { "@name", generalName(general.row) } });
    if (key == ETGenDetails::naqie && isFull("swifeNum", "smallWifeMaxNum"))
        return LanguageInfo::text("gendetails_hasHadsWife", { { "@name", generalName(general.row) } });
    // Keys other than these two are not checked here and get the empty text.
    return "";
}

}

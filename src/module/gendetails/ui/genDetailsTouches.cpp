/*
 * Turns taps on a general's detail screen into their results. A tap is told apart by the name of
 * the object that received it: some names are answered here or by the people, pets and shelf
 * parts, and the rest go to SetEventNotice, which either shows a refusal or sends the action on as
 * a notice. The other methods answer taps on the head panel and the bag, and show explanations.
 */
#include "genDetails.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/gendetails/rules/actionMessage.h"
#include "module/gendetails/rules/detailTexts.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/shell/lookUps.h"

namespace game {

void genDetails::OnClickButton(TouchEvent& event)
{
    event.stop();
    // Until the owner's data and a general's record are there, a tap has nothing to act on and
    // ends here.
    if (!hasOwnersData || !general.record)
        return;
    const auto key = event.currentTarget->name;
    if (key == "mainSelect")
        showTab();
    else if (key == "equipSelect")
        shelf->onListChosen();
    else if (key == "ligenChangeTab")
        ligenChangeTabIndex = people->show(general, people->chosenPage());
    else if (key == "wochong" || key == ETGenDetails::pet_showDetails)
        pets->RefreshPetDetail(general);
    else if (key == "showAttiDetail")
        explainAttributes(event.stage);
    else if (key == ETGenDetails::talentHelp)
        explainTalent(event.stage);
    else if (key == ETGenDetails::talentLearn)
        shelf->learnTalent();
    else if (key == ETGenDetails::useProps || key == ETGenDetails::useWeapon)
        shelf->OnUseToolBut();
    else
        SetEventNotice(key, event.stage);
}

void genDetails::SetEventNotice(const std::string& key, std::optional<Point> startpoint, const Value& extra)
{
    // An empty refusal means that the action is allowed. ligenChangeTabIndex, kept from the last
    // ligenChangeTab tap, goes into the message.
    if (const auto refusal = actionRefusal(key, general); !refusal.empty())
        AddMsg(refusal);
    else
        SetNotice(ModuleName::genDetails, GenDetailsCommandName::gendetails,
            actionMessage(key, general, ligenChangeTabIndex, startpoint, extra));
}

void genDetails::goBack() { SetEventNotice(ETGenDetails::close); }

void genDetails::OnClickMainSp()
{
    if (shelf)
        shelf->OnClickMainSp();
}

void genDetails::OnClickBag(const NoticeEvent& notice)
{
    if (shelf)
        shelf->OnClickBag(notice);
}

void genDetails::OnClickWeapen()
{
    const auto& slot = head->clickWeapData;
    // An empty slot explains its type. A worn item is offered for unwielding on the EQUIP tab of
    // the player's own general; elsewhere it is described, if propRow knows it.
    if (slot.weapID.empty())
        ShowExpound(LanguageInfo::text(slot.row.type), LanguageInfo::text(slot.row.desc), "", slot.startpoint);
    else if (nowShowSelectTab == switchGenDetails::EQUIP && general.isShowMyGen)
        shelf->offerUnwield(*head);
    else if (const auto prop = propRow(slot.weapID))
        ShowExpound(prop["name"].toText(), detailTexts::GetWeapDescribe(prop), "", slot.startpoint, false);
    if (shelf)
        shelf->hideUseButtons();
}

void genDetails::explainAttributes(Point at) const
{
    // Without genDetailDB the figures are not worked out, and a fixed text takes their place.
    const auto text = general.genDetailDB ? detailTexts::attributeDetails(general)
                                          : LanguageInfo::text("genDetails_attiDetailsNoDB");
    ShowExpound(LanguageInfo::text("genDetails_attiDetails"), text, "", at, !general.genDetailDB);
}

void genDetails::explainTalent(Point at) const
{
    if (!pubinfo()["talentLvUpCost"] || !pubinfo()["talentLvUpRatio"])
        return;
    const auto& talent = general.talent;
    // A general without a talent gets a common title and text, but the same help page.
    ShowExpound(talent.exist ? talent.name : LanguageInfo::text("genDetailTalent_title"),
        talent.exist ? talent.helpdesc : LanguageInfo::text("usetool_notalent_info"),
        HelpType::GetHelpUrl(HelpType::helpType_talentLvup), at);
}

}

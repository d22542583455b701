/*
 * Turns actions on a city into requests to the server and reports their progress to the guides.
 * Most requests share the options built by usually, which send neting 0 to the guides after a
 * reply or a failure. The tax preview and the research request set handlers of their own, and also
 * send notices within the module. Methods that take a list of cities send nothing when it is
 * empty.
 */
#include "ProxyCityDetail.h"

#include "app/BusinessType.h"
#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/guides/all/constInfo/AllGuidesNames.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "words/words.h"

namespace game {

namespace {

// Sets the field on the record it was given and returns that record. When hide is false the field
// is left out, not sent as 0.
Value hiddenIf(bool hide, const Value& info)
{
    if (hide)
        info.set("hide", 1);
    return info;
}

}

// Binds 0 to tellGuides for both outcomes, so a neting of 1 sent before the request is taken back
// even when it fails.
Sending ProxyCityDetail::usually(bool showProgress)
{
    return { .tip = true,
        .progress = showProgress,
        .onReply = handler(this, &ProxyCityDetail::tellGuides, 0),
        .onFailure = handler(this, &ProxyCityDetail::tellGuides, 0) };
}

// A neting of 1 means that a request is about to go out, 0 that it has ended.
void ProxyCityDetail::tellGuides(int neting)
{
    NotifierModuleData({ .logicName = ETAllGuidesModuleData::ModifyModuleData,
        .moduleName = moduleName,
        .moduleData = record({ { "neting", neting } }) });
}

void ProxyCityDetail::loadValue_taxAndFood(int city)
{
    // Binds the city to onPreview, since several previews can be under way while the player pages.
    // The usual options are not used, so onPreviewLost has to do its own tidying.
    send(BusinessType::CITY_UP_OR_MONEY, record({ { "cityid", city }, { "getTax", 1 } }),
        { .handOn = Sending::HandOn::nothing,
            .onOk = handler(this, &ProxyCityDetail::onPreview, city),
            .quiet = true,
            .onFailure = handler(this, &ProxyCityDetail::onPreviewLost) });
}

/** Adds the city's number, which the reply lacks: the player may have paged to another city. */
void ProxyCityDetail::onPreview(int city, const Value& reply)
{
    const auto preview = reply["returndata"];
    SetNotice(moduleName, ETCityDetail::cityTaxReady,
        record({ { "getMoney", preview["getMoney"] }, { "getFoods", preview["getFoods"] }, { "cityId", city } }));
}

void ProxyCityDetail::onPreviewLost()
{
    HideLoadingTip();
    tellGuides(0);
}

void ProxyCityDetail::repairCity(
    const std::string& city, const std::string& generalKey, int money, bool hide, bool showProgress)
{
    // Comes before send, so that the 0 from the reply or failure is the last word the guides get.
    tellGuides(1);
    const auto order = record(
        { { "workType", ProxyGenList::Work_Repair }, { "money", money }, { "gid", generalKey }, { "cityid", city } });
    send(BusinessType::Gen_StartWork, hiddenIf(hide, order), usually(showProgress));
}

// Uses the same request as repairCity, told apart by workType. An empty general or owner sends
// nothing; the player's own world is passed as "-1", not as an empty owner.
void ProxyCityDetail::GetCityInfo(const std::string& generalKey, int city, const std::string& owner)
{
    if (!generalKey.empty() && !owner.empty())
        send(BusinessType::Gen_StartWork,
            record({ { "gid", generalKey }, { "workType", ProxyGenList::Work_GetCityInfo }, { "cityid", city },
                { "iuid", owner } }),
            usually());
}

void ProxyCityDetail::setDefence(const Value& generalKeys)
{
    // The request names no city, just the keys of the chosen generals.
    send(BusinessType::CITY_DEFENCE, record({ { "gidArr", generalKeys } }), usually());
}

void ProxyCityDetail::LoadForSpeedUp(const std::string& city, int minutes, int getTax)
{
    tellGuides(1);
    // The tax preview uses this request type too, but without accelerate, which holds the minutes
    // to skip.
    send(BusinessType::CITY_UP_OR_MONEY,
        record({ { "cityid", city }, { "accelerate", minutes }, { "getTax", getTax } }), usually());
}

void ProxyCityDetail::updateCity(int city, bool hide, bool showProgress)
{
    tellGuides(1);
    send(BusinessType::CITY_UPDATE, hiddenIf(hide, record({ { "cityid", city } })), usually(showProgress));
}

void ProxyCityDetail::CityAppointGens(const std::string& apendName, const Value& apendArr, const std::string& cityID)
{
    // apendName is the key of the post in the city's record, such as arr0, and apendArr is the
    // list for that post.
    send(BusinessType::CITY_APPOINT_GENS,
        record({ { "apendName", apendName }, { "apendArr", apendArr }, { "cityID", cityID } }), usually());
}

// Takes a list, but the request is for its first city alone. An empty list also means that no
// scientificUpReady follows.
void ProxyCityDetail::scientificLvlUp(const Value& cities)
{
    if (cities.size() == 0)
        return;
    auto how = usually();
    how.before = handler(this, &ProxyCityDetail::tellOfResearch);
    // Replaces the usual failure handler, so onResearchFailure must reset the guides itself. The
    // usual onReply stays in place.
    how.onFailure = handler(this, &ProxyCityDetail::onResearchFailure);
    send(BusinessType::scientificLvlUp, record({ { "cityID", cityKey(cities[0]) } }), how);
}

void ProxyCityDetail::tellOfResearch() { SetNotice(moduleName, ETCityDetail::scientificUpReady); }

void ProxyCityDetail::onResearchFailure()
{
    tellOfResearch();
    tellGuides(0);
}

void ProxyCityDetail::shuishouLvlUp(const Value& cities)
{
    if (cities.size() > 0)
        send(BusinessType::shuishouLvlUp, record({ { "cityID", cityKey(cities[0]) } }), usually());
}

void ProxyCityDetail::CityAppoint(const Value& cities)
{
    // The whole list goes out in one request, unlike the two level-ups above, which use the first
    // city.
    if (cities.size() > 0)
        send(BusinessType::CITY_APPOINT, record({ { "cityid", cities } }), usually());
}

void ProxyCityDetail::CityAppointCancel(const Value& cities)
{
    if (cities.size() > 0)
        send(BusinessType::CITY_APPOINT_CANCEL, record({ { "cityid", cities } }), usually());
}

}

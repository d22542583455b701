#pragma once

namespace game {

namespace CityDetailCommandName {
constexpr auto cityDetail = "citydetail"; // starts an action, or carries an answer to it
constexpr auto cityDetailFix = "citydetailfix"; // requests the tax preview
}

namespace CityDetailProxyType {
constexpr auto citydetail = "proxycitydetail";
constexpr auto cityDetailLogicController = "proxycitydetaillogiccontroller";
constexpr auto citydetailfix = "citydetailfix";
}

/** The actions on a city. Other modules start them too. */
namespace ETCityDetail {
constexpr auto close = "close";
constexpr auto showAllGens = "showallgens";
constexpr auto setDefense = "setdefense";
constexpr auto repairs = "repairs";
constexpr auto cellar = "cellar";
constexpr auto alchemy = "alchemy";
constexpr auto fight = "fight"; // attacks from this city
constexpr auto callIn = "callIn";
constexpr auto multiMove = "multiMove";
constexpr auto plunder = "plunder";
constexpr auto diebao = "diebao"; // sends a spy
constexpr auto active = "active";
constexpr auto updateCity = "updatecity";
constexpr auto searchGen = "searchGen";
constexpr auto fightOthers = "fightOthers"; // attacks this city
constexpr auto finish = "finish";
constexpr auto showInfo_tax = "tax";
constexpr auto showInfo_gen = "gen";
constexpr auto showCCountDownHelp = "showCCountDownHelp";
constexpr auto showTaxHelp = "showTaxHelp";
constexpr auto fightHelp = "fightHelp";
constexpr auto loadValue_taxAndFood = "loadValue_taxAndFood";
constexpr auto cityTaxReady = "cityTaxReady"; // notice: the tax preview has arrived
constexpr auto updateSpeedUp = "updateSpeedUp";
constexpr auto workOver = "workOver"; // ends an upgrade whose time is over
constexpr auto getTax = "getTax";
constexpr auto appoint = "appoint";
constexpr auto appointCancel = "appointCancel";
constexpr auto updateHelp = "updateHelp";
constexpr auto showInfo_weiren = "showInfoweiren";
constexpr auto showInfo_population = "showInfopopulation";
constexpr auto setPeopleGen = "setPeopleGen";
constexpr auto removePeopleGen = "removePeopleGen";
constexpr auto shangyeSetting = "shangyeSetting";
constexpr auto removeShangye = "removeShangye";
constexpr auto nongyeSetting = "nongyeSetting";
constexpr auto removeNongye = "removeNongye";
constexpr auto workNum = "workNum";
constexpr auto fightNum = "fightNum";
constexpr auto scientificNum = "scientificNum";
constexpr auto scientificUp = "scientificUp";
constexpr auto scientificUpReady = "scientificUpReady"; // notice: the research request has ended
constexpr auto scientificUpOver = "scientificUpOver";
constexpr auto shuishouLvHelp = "shuishouLvHelp";
constexpr auto zhengliangLvHelp = "zhengliangLvHelp";
constexpr auto checkAllHelp = "checkAllHelp";
constexpr auto shuishou = "shuishou"; // raises the level of the tax
constexpr auto showInfo_cellar = "showinfocellar";
constexpr auto showInfo_alchemy = "showInfoalchemy";
constexpr auto rentOtherCellarAlchemy = "rentOtherCellarAlchemy";
}

}

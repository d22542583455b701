#pragma once

namespace game {

/** The menu bar's notice, and the button keys that it carries. Some keys are the names of the modules they open. */
namespace MainUiEventType {
constexpr auto MainUiOrder = "MainUiOrder";

// On the map.
constexpr auto Btn_type_Capital = "Capital";
constexpr auto Btn_Type_Shop = "shop";
constexpr auto Btn_Type_Genlist = "genlist";
constexpr auto Btn_Type_MyGen = "MyGen"; // the same for new players
constexpr auto Btn_type_More = "more"; // only opens a list of buttons
constexpr auto Btn_Type_Msg = "mail";
constexpr auto Btn_Type_ChatRoom = "chatroom";
constexpr auto Btn_type_Group = "group";
constexpr auto Btn_type_Map = "Map"; // back to the own map

// Lists of generals.
constexpr auto Btn_Type_GensAll = "gensall";
constexpr auto Btn_Type_GensWorking = "gensworking";
constexpr auto Btn_Type_GensMilitaryPost = "gensmilitarypost";
constexpr auto Btn_Type_GensCivilian = "genscivilian";
constexpr auto Btn_Type_GensOther = "gensother";
constexpr auto Btn_Type_AllGens = "allgens";

// In the lists of other lords. Gz is 关注 (followed lords), Gs 高手 (top players).
constexpr auto Btn_Type_Outside = "userList"; // opens these lists from the map
constexpr auto Btn_Type_My = "my";
constexpr auto Btn_Type_MyTwo = "my";
constexpr auto Btn_Type_Gz = "gz";
constexpr auto Btn_Type_Enemy = "enemy";
constexpr auto Btn_Type_Fans = "fans";
constexpr auto Btn_Type_Gs = "gs";
constexpr auto Btn_Type_Strategy = "Strategy";
constexpr auto Btn_Type_GroupEnemy = "groupEnemy";
constexpr auto Btn_Type_LifeAndDeath = "lifeAndDeath";
constexpr auto Btn_Type_Gift = "gift";

// In drop-down lists and in the capital's menu.
constexpr auto Btn_Type_Useraccount = "useraccount"; // the player's own card
constexpr auto Btn_Type_Openforum = "Openforum";
constexpr auto Btn_Type_System = "systemset";
constexpr auto Btn_Type_Mission = "missions";
constexpr auto Btn_Type_Citylist = "citylist";
constexpr auto Btn_Type_AllCitys = "allcitys";
constexpr auto Btn_Type_ActivationCode = "activationcode";
constexpr auto Btn_Type_ContactUs = "ContactUs";
constexpr auto AI_Time_Change = "ai_time_change";
constexpr auto Get_Gift = "get_gift";
}

namespace MainUiProxyName {
constexpr auto MainUiBtn = "mainuibtn";
}

/** A notice to the menu bar: a private message has arrived while the chat was closed. */
constexpr auto newpersonmsg = "newpersonmsg";

}

/*
 * Gives each module the string that serves as its key in baseInfo, in the registries and in the
 * types of notices. The strings are compared exactly, including case, and their spelling follows
 * no single pattern, so use the constants instead of typing a name. They are plain character
 * pointers: one of two operands must be a std::string before + or == works on the text.
 */
#pragma once

/** The names by which modules are opened and addressed. */
namespace game::ModuleName {

// The first module to be registered; the notice that starts the game is addressed to it.
constexpr auto shell = "shell";
constexpr auto map = "map";
constexpr auto sliceheader = "sliceheader";
constexpr auto msgbox = "msgbox";
constexpr auto mainuibtn = "mainuibtn";
constexpr auto progress = "progress";
constexpr auto cityDetail = "citydetail";
constexpr auto genList = "genlist";
constexpr auto assignedAttribute = "assignedattribute";
constexpr auto appointment = "appointment";
constexpr auto cityList = "citylist";
constexpr auto expound = "expound";
constexpr auto shop = "shop";
constexpr auto mail = "mail";
constexpr auto systemSet = "systemset";
constexpr auto spbox = "spbox";
constexpr auto clickring = "clickring";
constexpr auto mainuimsg = "mainuimsg";
constexpr auto collectgen = "collectgen";
constexpr auto chatroom = "chatroom";
constexpr auto runweb = "runweb";
constexpr auto assess = "assess";
constexpr auto useraccount = "useraccount";
// Also the beginning of "fightHandle". Keys join module and member without a separator, so a
// member "HandleX" here would get the same key as a member "X" there.
constexpr auto fight = "fight";
constexpr auto Honour = "Honour";
constexpr auto ShowPicture = "ShowPicture";
constexpr auto MsgLine = "msgline";
constexpr auto getWorld = "getWorld";
constexpr auto SliceAdvise = "sliceadvise";
constexpr auto fightHandle = "fightHandle";
constexpr auto userList = "userList";
constexpr auto batchList = "batchList";
constexpr auto userDetail = "userdetail";
constexpr auto Missions = "missions";
constexpr auto AllGuides = "allguides";
constexpr auto BeginnersGuides = "beginnersguides";
constexpr auto heroCollect = "heroCollect";
constexpr auto arena = "arena";
constexpr auto genDetails = "genDetails";
constexpr auto cellarAlchemy = "cellarAlchemy";
constexpr auto vip = "vip";
constexpr auto capitalMenu = "capitalMenu";
constexpr auto necromancy = "necromancy";
constexpr auto askforgod = "askforgod";
// The string differs from the constant's name by more than case.
constexpr auto challenge = "challengeActive";
constexpr auto group = "group";
constexpr auto combineGens = "combineGens";
constexpr auto weaponExchange = "weaponExchange";
constexpr auto example = "example";
constexpr auto drawLottery = "drawLottery";
constexpr auto gensControl = "gensControl";

// These have no classes of their own: they only address notices, or identify screens.
constexpr auto bag = "bag"; // the prop that was chosen in a grid
// Enough for a notice: listeners are found by the joined strings, whether or not a module was
// registered.
constexpr auto smallmap = "smallmap";
constexpr auto pushNotifications = "pushnotifications";

}

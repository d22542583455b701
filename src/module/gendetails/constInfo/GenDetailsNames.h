#pragma once

namespace game {

namespace GenDetailsCommandName {
constexpr auto gendetails = "comandgendetails"; // starts an action, or carries an answer to it
}

namespace ProxyGenDetailsType {
constexpr auto gendetails = "proxygendetails";
constexpr auto gendetailsLogic = "proxygendetailsLogic"; // also used by combining, blessings and the exchange
}

/** The controls of the detail screen. Most names are also the `type` of an action for its command. */
namespace ETGenDetails {
constexpr auto close = "close";
constexpr auto setFujiangOK = "setFujiangOK";
constexpr auto buyProps = "buyProps";
constexpr auto gensXiaye = "gensXiaye";

// Help.
constexpr auto fightHelp = "fightHelp";
constexpr auto ywfightHelp = "ywfightHelp";
constexpr auto hunpoHelp = "hunpoHelp";
constexpr auto postHelp = "postHelp";
constexpr auto awakenHelp = "awakenHelp";
constexpr auto fujiangHelp = "fujiangHelp";
constexpr auto possessedHelp1 = "possessedHelp1";
constexpr auto possessedHelp2 = "possessedHelp2";
constexpr auto possessedHelp3 = "possessedHelp3";
constexpr auto gensExcited = "gensExcited";
constexpr auto help_learnskill = "help_learnskill";
constexpr auto help_refreshskill = "help_refreshskill";
constexpr auto help_upgradeskill = "help_upgradeskill";
constexpr auto help_detail1 = "help_detail1";
constexpr auto help_detail2 = "help_detail2";
constexpr auto help_detail3 = "help_detail3";

// Props, talent and skills.
constexpr auto tooluse = "tooluse";
constexpr auto unwield = "unwield";
constexpr auto talentLevelup = "talentLevelup";
constexpr auto skillLearn = "skillLearn";
constexpr auto skillRefresh = "skillRefresh";
constexpr auto skillAdvance = "skillAdvance";
constexpr auto skillAdvanceMessageBox = "skillAdvMessageBox";
constexpr auto skillLevelup = "skillLevelup";
constexpr auto forgetSkill = "forgetSkill";

// The general, his followers and his wives. Pinyin: fujiang is a lieutenant, pianjiang a deputy, quqi takes a wife,
// naqie a concubine.
constexpr auto removeAmule = "removeAmule";
constexpr auto Possessed = "Possessed";
constexpr auto gensMaimed = "gensMaimed";
constexpr auto setGenNickname = "setGenNickname";
constexpr auto removeligensure = "removeligensure";
constexpr auto removePianjiang = "removePianjiang";
constexpr auto setFujiang = "setFujiang";
constexpr auto setPianjiang = "setPianjiang";
constexpr auto quqi = "quqi";
constexpr auto naqie = "naqie";
constexpr auto removeWifes = "removeWifes";

// His pet (wochong). Pinyin: liaoshang heals it, tunshi feeds it, bingqi releases it, chuzhan sends it to fight.
constexpr auto pet_liaoshang = "pet_liaoshang";
constexpr auto pet_tunshi = "pet_tunshi";
constexpr auto pet_bingqi = "pet_bingqi";
constexpr auto killWochong = "killWochong";
constexpr auto pet_chuzhan = "pet_chuzhan";
constexpr auto pet_startfight = "pet_startfight";

// Controls that the screen handles itself.
constexpr auto talentHelp = "talentHelp";
constexpr auto talentLearn = "talentLearn";
constexpr auto useProps = "useProps";
constexpr auto useWeapon = "useWeapon";
constexpr auto removeFujiang = "removeFujiang";
constexpr auto learnSkill = "learnSkill";
constexpr auto refreshSkill = "refreshSkill";
constexpr auto wineEnough = "wineEnough";
constexpr auto redEnough = "redEnough";
constexpr auto pet_showDetails = "pet_showDetails";
constexpr auto pet_detailHelp = "pet_detailHelp";

// Notices for the screen.
constexpr auto getUserInfoOK = "getUserInfoOK";
constexpr auto pet_setnotice = "pet_setnotice";
}

}

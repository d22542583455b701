/*
 * Numbers the help pages and declares the function that turns such a number into an address. The
 * numbers are sent to the server as they are, so a changed value opens a different page there.
 * They ascend with gaps and none occurs twice; a new page needs the number that the server knows
 * it by.
 */
#pragma once

#include <string>

/** The help pages of the game server. */
namespace game::HelpType {

/* Sent like the others: the address then ends in type=0. */
constexpr int helpType_defalut = 0;
constexpr int helpType_shop = 6;
constexpr int helpType_genAttribute = 9;
constexpr int helpType_citydetailHelp = 11;
constexpr int helpType_tax = 14;
constexpr int helpType_post = 15;
constexpr int helpType_exp = 16;
constexpr int helpType_genLieutenant = 17;
constexpr int helpType_guoli = 19;
constexpr int helpType_genType = 23;
constexpr int helpType_taxTime = 24;
constexpr int helpType_attack = 25;
constexpr int helpType_genWorkNum = 26;
constexpr int helpType_genAttackNum = 27;
constexpr int helpType_cityLvup = 29;
constexpr int helpType_vip = 30;
constexpr int helpType_Cellar = 31;
constexpr int helpType_Alchemy = 32;
constexpr int helpType_CityDetailGen = 33;
constexpr int helpType_weiren = 34;
constexpr int helpType_talentLvup = 35;
constexpr int helpType_population = 37;
constexpr int helpType_awakening = 38;
constexpr int helpType_skill = 39;
constexpr int helpType_mission = 47;
constexpr int helpType_learn = 48;
constexpr int helpType_rand = 49;
constexpr int helpType_up = 50;
constexpr int helpType_genNameColor = 51;
constexpr int helpType_allMission = 52;
constexpr int helpType_arena = 54;
/* Three pages with a number each; nothing in the address tells that they belong together. */
constexpr int helpType_detailhelp1 = 55;
constexpr int helpType_detailhelp2 = 56;
constexpr int helpType_detailhelp3 = 57;
constexpr int helpType_CellarAlchemy = 59;
constexpr int helpType_wifes = 60;
constexpr int helpType_possessed = 61;
constexpr int helpType_pupet = 62;
constexpr int helpType_attack_yw = 65;
constexpr int helpType_zhaohun = 70;
constexpr int helpType_qingshen = 71;
constexpr int helpType_genScientific = 73;
constexpr int helpType_group = 74;
constexpr int helpType_gensExcitedHelp = 79;
constexpr int helpType_choujiang = 84;
constexpr int helpType_duihuan = 85;
constexpr int helpType_combineGens = 87;
constexpr int helpType_wochongLevel = 88;
constexpr int helpType_setGensProtect = 90;

/* Takes a plain int and doesn't check it against the constants, so a number without a constant is
   sent as well. */
std::string GetHelpUrl(int page);

}

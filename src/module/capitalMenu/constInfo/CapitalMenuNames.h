#pragma once

namespace game {

/**
 * The notice of the capital's menu, and the values of its `type`. The abbreviations are pinyin: Yw 野外 (other lords),
 * Whb 武豪榜 (arena), Tsj 天书卷 (missions), Qyh 群英会 (sets of generals), Fbl 丰碑林 (collections), Jjc 军机处
 * (lists), jqs 聚奇社 (lottery and exchanges).
 */
namespace CapitalMenuEventType {
constexpr auto CapitalMenu = "CapitalMenu";
constexpr auto capitalClose = "capitalClose";
constexpr auto capital_Yw = "capital_Yw";
constexpr auto capital_Whb = "capital_Whb";
constexpr auto capital_Tsj = "capital_Tsj";
constexpr auto capital_Qyh = "capital_Qyh";
constexpr auto capital_Fbl_collectgen = "capital_Fbl_collectgen";
constexpr auto capital_Fbl_honour = "capital_Fbl_honour";
constexpr auto capital_Fbl_assess = "capital_Fbl_assess";
constexpr auto capital_Fbl_necromancy = "capital_Fbl_necromancy";
constexpr auto capital_Fbl_askGod = "captal_Fbl_askGod";
constexpr auto capital_Jjc_citylist = "capital_Jjc_citylist";
constexpr auto capital_Jjc_allcitys = "capital_Jjc_allcitys";
constexpr auto capital_Jjc_allgens = "capital_Jjc_allgens";
constexpr auto capital_Jjc_searchGen = "capital_Jjc_searchGen";
constexpr auto capital_jqs_choujiang = "capital_jqs_choujiang";
constexpr auto capital_jqs_combine = "capital_jqs_combine";
constexpr auto capital_jqs_weapon = "capital_jqs_weapon";
}

}

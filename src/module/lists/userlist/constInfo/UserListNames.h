#pragma once

namespace game {

constexpr auto UserListCommandName = "userlist";

/** The values of `type` in the notice of the list of players. */
namespace ETUserList {
constexpr auto Start = "start"; // with an item, a UserListItem
constexpr auto Close = "close";
constexpr auto ReOpen = "reopen";
constexpr auto RefreshDomainDataStart = "refreshdomaindata"; // with data.domain; also the notice of its reply
constexpr auto getUserInfoStart = "getuserinfostart"; // territory_type, territory_num, territory_stamp
constexpr auto getdata_group = "getuserGroupdata";
constexpr auto getLifedeathData = "getLifedeathData";
constexpr auto refreshLifedeath = "refreshLifedeath";
constexpr auto loadEnemyData = "loadEnemyData"; // enemyuid

// The buttons of the action bar. They are sent with the prefix that `logicNameOf` adds.
constexpr auto But_Attention = "butattention";
constexpr auto But_DelAttention = "butdelattention";
constexpr auto But_ChangeWorld = "changeworld";
constexpr auto But_SendEmail = "sendemail";
constexpr auto help_listType = "help_listtype";
constexpr auto curseMyEnemy = "curseenemy";
constexpr auto grudgeMyEnemy = "grudgeenemy";
constexpr auto quitLifeDeath = "quitlifedeath";

// Answers of message boxes.
constexpr auto curseMyEnemyOK = "curseenemyOK";
constexpr auto grudgeMyEnemyOK = "grudgeenemyOK";
constexpr auto enterLifeDeathBack = "enterlifedeathback";
constexpr auto quitLifeDeathOK = "quitlifedeathOK";

// Notices for the screen.
constexpr auto getUserInfoOK = "getUserInfoOK"; // { type, data, groupEnemyData }
constexpr auto loadEnemyDataOK = "loadEnemyDataOK"; // the part of the enemy's data that holds his curses
}

namespace UserListProxyName {
constexpr auto UserList = "userlist";
constexpr auto UserListNet = "userlistnet";
}

}

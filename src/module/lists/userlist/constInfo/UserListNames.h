#pragma once

namespace game {

constexpr auto UserListCommandName = "userlist";

/** What the notice of the list of players may bring as its type. */
namespace ETUserList {
constexpr auto Start = "start"; // with an item, a UserListItem
constexpr auto Close = "close";
constexpr auto ReOpen = "reopen";
constexpr auto RefreshDomainDataStart = "refreshdomaindata"; // data.domain; also the notice of its answer
constexpr auto getUserInfoStart = "getuserinfostart"; // territory_type, territory_num, territory_stamp
constexpr auto getdata_group = "getuserGroupdata";
constexpr auto getLifedeathData = "getLifedeathData";
constexpr auto refreshLifedeath = "refreshLifedeath";
constexpr auto loadEnemyData = "loadEnemyData"; // enemyuid

// The buttons of the action bar. They travel with the prefix of all orders.
constexpr auto But_Attention = "butattention";
constexpr auto But_DelAttention = "butdelattention";
constexpr auto But_ChangeWorld = "changeworld";
constexpr auto But_SendEmail = "sendemail";
constexpr auto help_listType = "help_listtype";
constexpr auto curseMyEnemy = "curseenemy";
constexpr auto grudgeMyEnemy = "grudgeenemy";
constexpr auto quitLifeDeath = "quitlifedeath";

// Answers of boxes.
constexpr auto curseMyEnemyOK = "curseenemyOK";
constexpr auto grudgeMyEnemyOK = "grudgeenemyOK";
constexpr auto enterLifeDeathBack = "enterlifedeathback";
constexpr auto quitLifeDeathOK = "quitlifedeathOK";

// Notices for the screen.
constexpr auto getUserInfoOK = "getUserInfoOK"; // { type, data, groupEnemyData }
constexpr auto loadEnemyDataOK = "loadEnemyDataOK"; // the part of his tree that holds his curses
}

namespace UserListProxyName {
constexpr auto UserList = "userlist";
constexpr auto UserListNet = "userlistnet";
}

}

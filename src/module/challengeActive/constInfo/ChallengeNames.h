#pragma once

namespace game {

/** The module's notice, and the orders in its `type`. */
namespace ChallengeEventType {
constexpr auto challengeCmd = "challengeCmd";
constexpr auto logicProxy = "challengeLogicProxy";

constexpr auto close = "close";
constexpr auto data8 = "data8"; // fetch the player's attempts
constexpr auto getGroupName = "groupName"; // fetch the best guilds

// Each with { cid, activeID }, plus genID if the activity requires a certain general.
constexpr auto beginChallenge_worldboss = "beginChallenge_worldboss";
constexpr auto beginChallenge_boss = "beginChallenge_boss";
constexpr auto beginChallenge_live = "beginChallenge_live";
constexpr auto beginChallenge_city = "beginChallenge_city";
constexpr auto beginChallenge_group = "benginChallenge_group";

// Notices for the screen, with the server's reply.
constexpr auto getData8 = "getData8";
constexpr auto checkGroupMatch = "groupMatch";
}

namespace ChallengeProxyName {
constexpr auto proxyName = "challengeProxyName";
}

}

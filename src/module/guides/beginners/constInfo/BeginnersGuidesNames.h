/*
 * Gives the beginners' guide notice and its three orders as lower-case strings, so that sender and
 * receiver share one spelling.
 */
#pragma once

namespace game {

namespace BeginnersGuidesCommandName {
constexpr auto BeginnersGuides = "beginnersguides"; // { logicName }
}

/** The values of its `logicName`. */
namespace ETBeginners {
constexpr auto startBeginners = "startbeginners";
constexpr auto startNextBeginnersNow = "startnextbeginnersnow";
constexpr auto releaseBeginnersGuide = "releasebeginnersguide";
}

}

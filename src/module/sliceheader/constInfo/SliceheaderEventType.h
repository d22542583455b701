#pragma once

/** The splash's notices. */
namespace game::SliceheaderEventType {

constexpr auto SliceheaderOrder = "SliceheaderOrder"; // it has played to its end

}

#pragma once

/** The splash's notices. */
namespace game::SliceheaderEventType {

constexpr auto SliceheaderOrder = "SliceheaderOrder"; // it has played to its end
constexpr auto EvtType_DltCookie = "dltCookieMsg"; // the answer to whether all saved data is to be deleted

}

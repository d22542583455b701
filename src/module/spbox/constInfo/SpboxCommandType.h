#pragma once

/** The top-level box's notice, and the values of its `type`. */
namespace game::SpboxCommandType {

constexpr auto CmdSpBox = "cmdspbox";
constexpr auto CmdShowSp = "cmdshowsp"; // with `displayObj`
constexpr auto CmdHide = "cmdhide"; // removes everything from the box; with `ifEmpty`, only closes an empty one

}

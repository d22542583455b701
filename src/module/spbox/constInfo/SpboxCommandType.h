#pragma once

/** The top-level box's notice, and what it may bring as its type. */
namespace game::SpboxCommandType {

constexpr auto CmdSpBox = "cmdspbox";
constexpr auto CmdShowSp = "cmdshowsp"; // with `displayObj`
constexpr auto CmdHide = "cmdhide"; // takes out all that is shown

}

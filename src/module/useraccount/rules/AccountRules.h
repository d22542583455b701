#pragma once

#include <string_view>

/** The rules for account names and passwords. */
namespace game::AccountRules {

constexpr int ACCOUNTMAX = 32;
constexpr auto ACCOUNTRESTRICT = "A-Z0-9a-z_@.";
constexpr int PASSWORDMAX = 16;
constexpr int PASSWORDMIN = 4;
constexpr auto PASSWORDRESTRICT = "A-Z0-9a-z_";

bool IsEmailAddress(std::string_view text);

}

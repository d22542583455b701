#pragma once

namespace game {

/** An attribute that a prop can raise. */
struct PropBonus {
    const char* field; // in the prop's row
    const char* labelKey;
};

constexpr PropBonus propBonuses[] {
    { "addAttack", "cellarAlchtmy_gongji" },
    { "addDefense", "cellarAlchtmy_fangyu" },
    { "addSpeed", "cellarAlchtmy_sudu" },
};

}

#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** What the loading screen shows. While it is locked, only the owner named by `url` can update it. */
class switchProgressbar final : public Object {
public:
    static constexpr auto Type_Nomal = "nomal";
    static constexpr auto Type_Imitate = "imitate"; // a simulated progress that measures nothing

    static switchProgressbar& getInstance() { return single<switchProgressbar>(); }

    bool lock = false;
    std::string url; // the owner's key
    double pct = 0;
    std::string tip; // the default tip when empty
    Value callBackFun; // called whenever the bar reaches its target
    std::string type;

    void CleanStyle() { SetStyle(0, "", "", {}, ""); }
    void SetStyle(double pct, const std::string& url, const std::string& tip = "", const Value& callBackFun = {},
        const std::string& type = Type_Nomal);
};

}

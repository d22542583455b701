/*
 * Replaces everything the loading screen shows in one call, so omitted arguments fall back to
 * defaults; `lock` stays as it is.
 */
#include "switchProgressbar.h"

namespace game {

void switchProgressbar::SetStyle(
    double pct, const std::string& url, const std::string& tip, const Value& callBackFun, const std::string& type)
{
    this->pct = pct;
    this->url = url;
    this->tip = tip;
    this->callBackFun = callBackFun;
    this->type = type;
}

}

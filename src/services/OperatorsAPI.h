#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** What the operator of this edition has set. Until that is loaded, texts and lists are empty and numbers 0. */
class OperatorsAPI final : public Object {
public:
    static OperatorsAPI& getInstance() { return single<OperatorsAPI>(); }

    Value cfgData;

    std::vector<Value> realmArr() const { return cfgData["realmArr"].items(); } // addresses of the server lists
    std::string GET_Source() const { return cfgData["VersionsID"].toText(); }
    std::string GET_Platform() const { return cfgData["Platform"].toText(); }
    std::string GET_PlatformOperators() const { return cfgData["PlatformOperators"].toText(); }
    std::string GET_AnalyticsKey() const { return cfgData["AnalyticsKey"].toText(); }
    std::string GET_LanguageVar() const { return cfgData["LanguageVar"].toText(); }
    int Get_AppID() const { return cfgData["AppID"].toInt(); }
    std::string Get_AppKey() const { return cfgData["AppKey"].toText(); }
    std::string Get_GameID() const { return cfgData["GameID"].toText(); }
};

}

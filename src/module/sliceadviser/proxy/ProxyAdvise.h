#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends a new player's choices to the game server, and reports each success by the notice `inforBack`. */
class ProxyAdvise final : public CProxy {
public:
    static constexpr auto inforBack = "adviseback"; // { type, data }: "image", "getnick", "nick" or "advise"

    void advise(const std::string& general);
    /** Refuses names that are too long or too short. */
    void setNick(const std::string& name);
    void setImage(const std::string& headPic);
    void suggestNick(int sex);

private:
    using OnOk = void (ProxyAdvise::*)(const Value& reply);

    void ask(int type, const Value& info, OnOk onOk);
    void onReply(OnOk onOk, const Value& reply);
    void tell(const char* type, const Value& data = {}) const;

    void onNick(const Value& reply);
    void onImage(const Value& reply);
    void onSuggestion(const Value& reply);
    void onAdviser(const Value& reply);

    std::string adviser; // the general in the pending request
};

}

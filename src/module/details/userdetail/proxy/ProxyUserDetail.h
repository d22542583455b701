#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests of a lord's card. */
class ProxyUserDetail final : public CProxy {
public:
    /** `usetype` is 0 to 2; 2 requests the text of the lord's status. */
    void GetUserExpData(int usetype, const std::string& honorNum = "");
    void loadToChangeUserName(const std::string& name);
    /** -1 renews the present level. */
    void HandleVip(int level = -1);
    void RemoveDebuff();

private:
    void onStatus(const Value& reply);
    void onRenamed();
    void onSettled();
    void ResetChatRoomName() const;
};

}

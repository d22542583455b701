#pragma once

#include "app/CProxy.h"

namespace game {

/** The requests of a lord's card. Their failures are not told. */
class ProxyUserDetail final : public CProxy {
public:
    /** Of the kinds 0 to 2, the last is the lord's status in words. */
    void GetUserExpData(int usetype, const std::string& honorNum = "");
    void loadToChangeUserName(const std::string& name);
    /** -1 renews the present level. */
    void HandleVip(int level = -1);
    void RemoveDebuff();

private:
    void sendQuietly(int type, const Value& info, const Reply& onReply);
    void onStatus(const Value& reply);
    void onRenamed();
    void onSettled();
    void ResetChatRoomName() const;
};

}

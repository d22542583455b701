#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the HUD's requests. Rewards arrive as updates and acts in the replies. */
class ProxyMainUIMsg final : public CProxy {
public:
    void onRegister() override;

    void GetAITip();
    void GetGift();
    /** The gift of the menu bar. */
    void GetUserListGift();
    /** After the VIP level has risen. */
    void HandleVip();
    void OpenChapterTwo();
    void OpenChapterThree();

private:
    void ask(int type, bool showProgress = false);
    void onOk(int type);
    void end(int type);
    void postLoadOk(const char* type, int success) const;
};

}

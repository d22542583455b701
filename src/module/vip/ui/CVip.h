/*
 * Declares a panel whose single object is reused for each opening: init starts the requests, the
 * handlers store what arrives, and release empties the object again.
 */
#pragma once

#include "app/CUi.h"
#include "module/vip/constInfo/VipNames.h"
#include "runtime/core/App.h"

namespace game {

class TapCanvas;
struct VipStanding;

/** Shows the player's VIP level, the progress towards the next one, and the privileges. */
class CVip final : public CUi {
public:
    static CVip& getInstance() { return single<CVip>(); }

    void init() override;
    void release() override;

private:
    void onData(const Value& all);
    void onPayments(const NoticeEvent& notice);
    void show();

    void showInvitation(const Value& picture, const Ref<WebRequest>&);
    void showPlainInvitation();
    // The level is passed separately because VipStanding doesn't keep it.
    void showPanel(const VipStanding& standing, int level);
    void paintLevel(TapCanvas& panel, int level);
    Ref<TapCanvas> addPanel(Point size);
    void addButton(TapCanvas& panel, const std::string& label, Point middle, void (CVip::*onTapped)());

    void recharge();
    void levelUp();
    void showHelp();
    void close() { order(VipEventType::vipClose); }
    // The way to the module's command, which finds its method by this type.
    void order(const char* type) { postOrder(VipEventType::vip, type); }

    OnlyOne<CVip> onlyOne { "CVip" };
    // Empty until this opening's answer arrives.
    Value data; // player data and tables by path
    // Holds successful replies only. Once filled, it makes onPayments ignore further notices until
    // release.
    Value payReply;
};

}

#pragma once

#include "app/CUi.h"
#include "runtime/core/App.h"
#include "services/BaseCfg.h"
#include "toolkit/TapCanvas.h"
#include "toolkit/button.h"

namespace game {

/** The monthly assessment: the adviser is shown thinking for a while, and then gives a verdict on the player. */
class Assess final : public CUi {
public:
    static Assess& getInstance() { return single<Assess>(); }

    void init() override;
    void release() override;
    /** Shows the introduction and the start button. */
    void refresh() override;
    void OnEnterFrame() override;

    void noticeServer(const std::string& logicName);
    /** Gives the verdict in a message box, to a player who has closed the screen. */
    void tell(const Value& unseen) const;

private:
    void paintBlock(const std::string& header, const char* head);
    void paintMainText(const std::string& text, double margin);
    void start();
    void ponder();
    void onVerdict(const NoticeEvent& notice);
    void showPondering(int cut);
    void showVerdict();
    void runActs(const Value& acts) const;
    Ref<button> addButton(const char* label, const Handler<TouchEvent&>& onTap);

    OnlyOne<Assess> onlyOne { BaseCfg::SINGLETON_MSG };
    Ref<TapCanvas> block;
    Ref<TapCanvas> mainText;
    Ref<TapCanvas> badge; // over the adviser's portrait: it changes when the verdict is given
    Ref<Picture> ponderingText;
    Ref<button> startButton;
    Ref<button> sureButton;
    Value verdict; // until the player has seen it
    int counter = 0; // frames of the thinking animation
};

}

#pragma once

#include "ImageHead.h"
#include "NamePanel.h"

#include "app/CUi.h"
#include "toolkit/ArrowOne.h"

namespace game {

/** A new player's first steps: he chooses a head and a name, gets an adviser and sees how it all began. */
class SliceAdviser final : public CUi {
public:
    static SliceAdviser& getInstance() { return single<SliceAdviser>(); }

    void init() override;
    void release() override;

private:
    void askForPlayer();
    void onTable(const Value& answers);
    void onPlayer(const Value& answers);
    void onPlayerMissing(const NoticeEvent&) { askForPlayer(); }
    void order(const char* type, const char* name = "", const Value& value = {}) const;
    void onAnswer(const NoticeEvent& notice);

    void chooseHead();
    void onHead(const std::string& kind, int index);
    void chooseName();
    void askForName();
    void onName(const std::string& name);
    void meetAdviser();
    void end();
    void comeBack();
    void stayAway();

    OnlyOne<SliceAdviser> onlyOne { "SliceAdviser单例，请使用getInstance获取实例!" };
    Value settings; // the public configuration
    Value profile, person; // the player's own nodes, which follow every change
    std::vector<int> heads;
    Ref<ImageHead> headChooser;
    Ref<NamePanel> namePanel;
    Ref<ArrowOne> arrow;
    bool isOver = false; // the game may go on
};

}

#pragma once

#include "ImageHead.h"
#include "NamePanel.h"

#include "app/CUi.h"
#include "toolkit/ArrowOne.h"

namespace game {

/** A new player's first steps: he chooses a head and a name, gets an adviser and sees the first tutorial. */
class SliceAdviser final : public CUi {
public:
    static SliceAdviser& getInstance() { return single<SliceAdviser>(); }

    void init() override;
    void release() override;

private:
    void askForPlayer();
    void onTable(const Value& answers);
    void onPlayer(const Value& answers);
    void order(const char* type, const char* name = "", const Value& value = {}) const;
    void onAnswer(const NoticeEvent& notice);

    void chooseHead();
    void onHead(const std::string& kind, int index);
    void chooseName();
    void askForName();
    void onName(const std::string& name);
    void meetAdviser();
    void end();
    void reopen();
    void cancelReopening();

    OnlyOne<SliceAdviser> onlyOne { "SliceAdviser单例，请使用getInstance获取实例!" };
    Value settings; // `pubinfo`
    Value profile, person; // the roots "4" and "0" of the player's data
    std::vector<int> heads;
    Ref<ImageHead> headChooser;
    Ref<NamePanel> namePanel;
    Ref<ArrowOne> arrow;
    bool isOver = false; // all steps are done
};

}

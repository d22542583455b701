#pragma once

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/media/Video.h"

namespace game {

/** What the player sees first: the maker's logo, an intro, and the start screen that waits for his tap. */
class SliceHeader final : public CUi {
public:
    static constexpr int STARTTIME = 3; // seconds for which the logo is shown

    static SliceHeader& getInstance() { return single<SliceHeader>(); }

    SliceHeader();

    void init() override;
    void release() override;
    /** Restarts from the first part. */
    void refresh() override;

    void OnEnterFrame() override;

private:
    enum class Phase { waiting, logo, intro, fading };

    // If the edition has a channel, its SDK is started and logged in before the splash plays.
    void startChannel();
    void onChannel(const Value& answer);
    void loginAtChannel();
    void onChannelLogin(const Value& answer);

    void cheakArr();
    void finish();
    bool Init1();
    bool Init2();
    bool Init3();
    void releasePart();

    void onLogo(const Value& picture, const Ref<WebRequest>&);
    void fadeLogo();
    void endIntro();
    void playIntro();
    void fadeIntro();

    void leaveStartScreen();
    void onBackground(const Value& picture, const Ref<WebRequest>&);
    void loadLogos();
    void onTitle(const Value& picture, const Ref<WebRequest>&);
    void onMaker(const Value& picture, const Ref<WebRequest>&);
    void ignore() { }

    void onKeyDown(KeyEvent& key);
    void onKeyUp() { isKeyDown = false; }
    void ShowDltMsg();
    void DltMsgCallBack(const MsgAnswer& answer);

    OnlyOne<SliceHeader> onlyOne { "SliceHeader单例，请使用getInstance获取实例!" };

    std::vector<int> showTypeArr;
    std::size_t nowIndex = 0; // index of the next part
    Phase phase = Phase::waiting;
    int frameNum = 0; // in this phase
    bool isShowLogin = false; // the player has tapped the start screen

    Ref<Sprite> part; // the current part; null when its file is missing
    Ref<Bitmap> canvas; // logo or background
    Ref<Bitmap> titleLogo, makerLogo;
    Ref<Video> video;
    Ref<Clip> prompt;

    const int KeyDownTime; // frames for which the key must be held to offer deleting the saved data
    bool isKeyDown = false;
    int keyDownTime = 0;
    bool isShowDltMsg = false;
};

}

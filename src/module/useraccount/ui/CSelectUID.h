#pragma once

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"
#include "toolkit/IOSScrollArea.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

/** Lets the player choose one of several lords that belong to his account. */
class CSelectUID final : public BasePatterns {
public:
    static constexpr int WIDTH = 270;
    static constexpr int HEIGHT = 320;
    static constexpr int jiange = 20; // the gap between two cards
    static constexpr int startX = 20;
    static constexpr int starty = 30;
    static constexpr int UISBKW = 235;
    static constexpr int UISBKH = 44;

    using CallBack = Handler<const std::string&>;

    /** With no users, calls back at once with an empty uid. */
    CSelectUID(const std::vector<std::string>& users, const CallBack& callBack);

    void Release();

private:
    struct Card {
        std::string uid;
        Rectangle area;
        Ref<Bitmap> head;
        std::string headPath;
    };

    void build();
    void buildCards();
    Card buildCard(const std::string& uid, double x);
    void centerText(const std::string& text, const Card& card, double y);
    void select(int index);
    void touch(TouchEvent& touch);
    void onDone();
    void onUsers(const NoticeEvent& notice);
    void onHead(const Value& picture, const Ref<WebRequest>& request);
    void ignore() { }

    const std::vector<std::string> users;
    CallBack callBack;
    int sltIndex = 0;
    std::vector<Card> cards;
    Ref<Sprite> row;
    Ref<Picture> canvas;
    Ref<DisplayObject> marker;
    Ref<IOSScrollArea> scrollArea;
};

}

#pragma once

#include "NameField.h"

#include "app/CUi.h"
#include "module/details/userdetail/rules/ShownLord.h"
#include "module/sliceadviser/ui/ImageHead.h"
#include "services/BaseCfg.h"
#include "toolkit/PortraitView.h"
#include "toolkit/PropertyBitmap.h"
#include "toolkit/ScrollCanvas.h"

namespace game {

/** A lord's card. On his own card the player can change his name and head, and have a curse lifted. */
class UserDetail final : public CUi {
public:
    static UserDetail& getInstance() { return single<UserDetail>(); }

    void init() override;
    void refresh() override;
    void renew(const Value& lostTypes) override;
    void release() override;

private:
    /** The display objects that `init` creates and `release` drops. */
    struct Card {
        Ref<Sprite> middle; // its origin is the middle of the stage
        Ref<PortraitView> head;
        Ref<DisplayObject> curseMark;
        Ref<NameField> name;
        std::vector<Ref<PropertyBitmap>> rows;
        Ref<ScrollCanvas> status;
        Ref<DisplayObject> accountButton;
        Ref<ImageHead> headChooser;
        Ref<DisplayObject> copyMessage; // set during its animation
    };

    void buildHead();
    void buildRows();
    void buildButtons();
    void startTouch(TouchEvent& touch);
    void followTouch(TouchEvent& touch);
    void dropDraggedTap(TouchEvent& touch);
    void refreshUI(const Value& data);
    void refreshFigures() const;
    void refreshUserHead();
    void onStatus(const NoticeEvent& notice);
    void showName() { card.name->show(lord.nickName(), isShowMySelf()); }
    bool isShowMySelf() const;

    void noticeServer(const std::string& logicName, const Value& fields = record()) const;
    void close();
    void rename(const std::string& name);
    void openAccountCentre();
    void changeServer();
    void onHeadTap();
    void onHeadChoice(const std::string& kind, int index);
    void closeHeadChooser();
    void copyId();
    void endCopyMessage();

    OnlyOne<UserDetail> onlyOne { BaseCfg::SINGLETON_MSG };
    Card card;
    ShownLord lord; // has only its uid until the data arrive
    std::vector<int> heads; // the heads that the chooser offers
    Point pressPoint; // on the stage
    bool isDragged = false;
};

}

#pragma once

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"
#include "services/DrawRect.h"
#include "toolkit/IOSScrollArea.h"

namespace game {

struct FlyObj;

/** The help pop-up: a title and a text. A tap closes it, or opens the help page if it hits the link. */
class Expound final : public CUi {
public:
    static Expound& getInstance() { return single<Expound>(); }

    Expound();

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override { refresh(); }
    /** Shows what the switch holds. */
    void refresh() override;

private:
    void build();
    void showPanel();
    void showText(const Ref<Picture>& text, double height, bool isCut);
    void showLink(double height);
    void dropScrollArea();
    void flyIn(Point stagePoint);
    void onArrived(FlyObj&) { rest(); }
    void rest();

    void begin(TouchEvent&) { isMoved = false; }
    void move(TouchEvent&) { isMoved = true; }
    void tap(TouchEvent& touch);
    void close();

    const int panelWidth;
    const int maxPanelHeight;

    Ref<Sprite> panel, textHolder;
    Ref<Bitmap> back, text, link;
    Ref<IOSScrollArea> scrollArea; // only for a text that is too long
    DrawRect linkArea { .name = "moreInfoLink" };
    Point panelPlace;
    Weak<FlyObj> flight; // the panel's opening animation
    bool isMoved = false; // since the finger came down
};

}

#pragma once

#include "app/CUi.h"
#include "runtime/display/Bitmap.h"

namespace game {

/** The loading screen: a picture, and a bar with its percentage and a tip. */
class ProgressBar final : public CUi {
public:
    static ProgressBar& getInstance() { return single<ProgressBar>(); }

    void init() override;
    void release() override;
    void sleep() override;
    void wakeup() override;
    void refresh() override;

    void OnEnterFrame() override;

private:
    void build();
    void loadTipData();
    void onTipData(const Value& text, const Ref<WebRequest>&);
    void onTipDataFailed() { isLoadingTips = false; }

    void showProgress(double percent, const std::string& tip, const std::string& key);
    void choosePicture(const std::string& key);
    void onPicture(const Value& picture, const Ref<WebRequest>& request);
    void onNoPicture(const std::string&, const Ref<WebRequest>& request);
    void setValue(double next);
    void showTip(const std::string& text);

    void startImitation();
    void runStep();
    void nextStep();
    void endImitation();

    Ref<Bitmap> picture, bar, percentText, tipText;
    std::string shownPercent, shownTip;

    Value tipData; // the pictures' paths and background colours
    bool isLoadingTips = false;
    std::string picturePath;
    std::uint32_t pictureBack = 0;

    std::string shownKey; // the owner of the shown progress
    double value = 0;
    double target = 0;
    double easing = 0.05; // the share of the remaining distance that the bar covers in each frame

    int step = -1; // of the imitation; -1 while none runs
    int total = 0; // percent, up to this step
};

}

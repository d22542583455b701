/*
 * Draws the assessment screen and moves it through three views: the introduction, a thinking
 * animation, and the verdict. start() begins the animation and sends the request at the same time;
 * onVerdict() stores the reply, and OnEnterFrame() shows it once the animation has run long
 * enough. The stored verdict is emptied when it is shown or told, so its acts run once. If the
 * screen closes before that, release() passes it to a message box.
 */
#include "Assess.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/moononceassessment/constInfo/AssessNames.h"
#include "module/shell/lookUps.h"
#include "toolkit/MainFont.h"
#include "toolkit/PictureLoads.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/Tints.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

// The layout of the block that is centred on the stage.
constexpr Point blockSize { 960, 410 };
constexpr Rectangle headerBar { 0, 0, 960, 50 }, portraitFrame { 8, 70, 292, 317 }, adviserHead { 25, 111, 256, 256 };
// introductionBox ends at y 330 + 80 = 410, which is the height of blockSize.
constexpr Rectangle mainPanel { 305, 56, 645, 270 }, introductionBox { 305, 330, 645, 80 };

constexpr int leastFrames = 48, furtherFrames = 16;

std::string adviserPortraitPath()
{
    const auto adviser = generalRow(ConstInfo::getInstance().default_advise);
    const auto head = adviser["headPic"].otherwise(LanguageInfo::text("default_hero_picid"));
    return bigHeadPath(head.toInt());
}

}

void Assess::init()
{
    CUi::init();
    add(make<ScreenFrame>(
        LanguageInfo::text("assess_title"), handler(this, &Assess::noticeServer, std::string(ETAssess::Close))));
    const auto shift = ScreenFrame::offset();
    block = placed(make<TapCanvas>(blockSize), { shift.x, shift.y + 92 });
    mainText = placed(make<TapCanvas>(Point { 1, 1 }), { mainPanel.x, mainPanel.y });
    block->add(mainText);
    const auto adviser = make<PortraitView>(adviserHead);
    adviser->show(adviserPortraitPath());
    block->add(adviser);
    badge = placed(make<TapCanvas>(Point { 1, 1 }), { adviserHead.x, adviserHead.y });
    block->add(badge);
    add(block);
    ponderingText = BaseFun::createStrCacheBmd(LanguageInfo::text("assessTip"), mainFormat(26));
    startButton = addButton("assess_startAssessBut", handler(this, &Assess::start));
    startButton->name = ETAssess::StartAssess;
    sureButton = addButton("default_msg_btn", handler(this, &Assess::noticeServer, std::string(ETAssess::Close)));
    sureButton->setBackFilters(tint::green());
    sureButton->name = "sureAssessBut";
    AddListener(moduleName, ETAssess::LoadAssessEnd, whileOpen(&Assess::onVerdict));
    refresh();
}

void Assess::release()
{
    // Emptied before tell(), so acts that lead back here can't report the same verdict twice.
    if (const auto unseen = std::exchange(verdict, {}))
        tell(unseen);
    removeEnterFrame();
    removeAll();
    block = mainText = badge = nullptr;
    ponderingText = nullptr;
    startButton = sureButton = nullptr;
    CUi::release();
}

Ref<button> Assess::addButton(const char* label, const Handler<TouchEvent&>& onTap)
{
    const auto made = make<button>();
    made->setLabel(LanguageInfo::text(label));
    made->onTap.add(onTap);
    // Both buttons share this place, and at most one of them is visible. The x depends on the
    // label's width, so the label is set first.
    add(placed(made, { 1.0 * half(STAGE_WIDTH - made->width()), STAGE_HEIGHT - 120.0 }));
    return made;
}

void Assess::refresh()
{
    paintBlock(LanguageInfo::text("assess_detail_title"), "CAssess_head0");
    block->paintArt("CPublic_bk_xinxi", introductionBox);
    block->paintLines(LanguageInfo::text("assess_introduction"), mainFormat(20, 0xFFEA97),
        { introductionBox.x + 20, introductionBox.y + 24 }, introductionBox.width - 40);
    paintMainText(LanguageInfo::text("assess_detail_desc"), 20);
    startButton->visible = true;
    sureButton->visible = false;
}

// Paints what the introduction and the verdict have in common; the introduction box is added by
// refresh() alone. The badge differs by `head`.
void Assess::paintBlock(const std::string& header, const char* head)
{
    block->reset(blockSize);
    block->paintArt("CPublic_bk_topLine", headerBar);
    block->paintText(header, mainFormat(30, 0xFFFF00), headerBar);
    block->paintArt("CPublic_head_bk", portraitFrame);
    badge->reset({ adviserHead.width, adviserHead.height });
    badge->paintArt(head, { 0, 0, adviserHead.width, adviserHead.height });
    block->paintArt("CPublic_bk_black", mainPanel);
    block->paintArt(
        "CPublic_kirin", { mainPanel.x + mainPanel.width - 180, mainPanel.y + mainPanel.height - 140 }, 0.5);
}

void Assess::paintMainText(const std::string& text, double margin)
{
    mainText->reset({ mainPanel.width, mainPanel.height });
    mainText->paintLines(text, mainFormat(26), { margin, 20 }, mainPanel.width - 2 * margin);
}

void Assess::noticeServer(const std::string& logicName)
{
    SetNotice(moduleName, AssessCommandType::CmdAssess,
        record({ { "logicName", logicName }, { "start", 1 }, { "startUid", ownUid() } }));
}

void Assess::tell(const Value& unseen) const
{
    AddMsg(unseen["assessMsg"].otherwise("").toText(), { .title = unseen["assessTitle"].otherwise("").toText() });
    runActs(unseen["doAct"]);
}

void Assess::runActs(const Value& acts) const { SetNotice(ModuleName::shell, ShellEventType::ActOrder, acts); }

void Assess::start()
{
    ponder();
    noticeServer(ETAssess::LoadAssessStart);
}

void Assess::ponder()
{
    startButton->visible = false;
    showPondering(0);
    // The first frame raises it to 0, which starts a cycle of the animation.
    counter = -1;
    startEnterFrame();
}

void Assess::onVerdict(const NoticeEvent& notice)
{
    // While the animation runs, storing the verdict is enough: OnEnterFrame() finds it.
    verdict = notice.body;
    // No verdict: back to the introduction, where the player can start again.
    if (!verdict) {
        removeEnterFrame();
        refresh();
    } else if (startButton->visible) {
        ponder(); // the player has closed the screen after his request, and opened it again
    }
}

void Assess::OnEnterFrame()
{
    if (++counter < leastFrames) {
        // A cycle is 20 frames: counter 0, 5, 10 and 15 cut 75, 50, 25 and 0 pixels off the text's
        // right end.
        if (counter % 5 == 0)
            showPondering((3 - counter % 20 / 5) * 25);
    } else if (!verdict) {
        // Back to 32: the animation goes on for 16 more frames, and verdict is looked at again
        // when counter is 48.
        counter = leastFrames - furtherFrames;
    } else {
        removeEnterFrame();
        showVerdict();
        // verdict is emptied before its acts run; they may close the screen, and release() would
        // otherwise tell it again.
        runActs(std::exchange(verdict, {})["doAct"]);
    }
}

void Assess::showPondering(int cut)
{
    // The canvas is made narrower than the picture to clip it: a picture 300 wide with a cut of 75
    // gets 20 + 300 - 75 = 245. It is at least 1 wide.
    mainText->reset({ std::max(1, 20 + ponderingText->width - cut) * 1.0, mainPanel.height });
    mainText->paintPicture(ponderingText, { 20, 20 });
}

void Assess::showVerdict()
{
    sureButton->visible = true;
    paintBlock(verdict["assessTitle"].otherwise("").toText(), "CAssess_head1");
    paintMainText(verdict["assessMsg"].otherwise("").toText(), 30);
}

}

/*
 * A table of layout rows becomes a playable screen, which is then tested with taps and clock
 * steps. MakeUIByConfig turns the rows into controls, files them in the screen's Controls under
 * their keys and sends taps to one handler. That handler changes the state and calls refresh,
 * which writes the shown general back into the controls. The state is an index into the list of
 * generals and a reference to the one in training, whose record the list shares. init has to run
 * before refresh or level, as both look up controls, and release undoes it so that the same object
 * can be initialised again.
 */
#include "GameTest.h"

#include "app/CUi.h"
#include "app/ConstInfo.h"
#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/Picture.h"
#include "toolkit/UIMakerFunction.h"

namespace game {
namespace {

// The positions count from the corner of the child area, which sampleLayout puts at 335, 545. The
// train button at 150, 10 therefore appears on the stage at 485, 555.
std::vector<LayoutRow> orderRows()
{
    // Five factors make up the row of one output channel. The first row takes red from green and
    // the second takes green from red, so a pixel of 200, 50, 0 becomes 50, 200, 0; blue and alpha
    // stay as they are.
    const auto redToGreen = make<ColorMatrixFilter>(
        ColorMatrixFilter::Rows { 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0 });
    const ButtonConfig train { .type = "button", .label = "Train" };
    const ButtonConfig rest { .type = "button", .label = "Rest", .backfilters = { redToGreen } };
    return {
        { .type = "draw", .className = "CPublic_bk_black", .w = 605, .h = 80 },
        { .type = "text", .x = 20, .y = 20, .text = "Orders" },
        { .type = "button", .key = "train", .x = 150, .y = 10, .mouse = true, .config = train },
        { .type = "button", .key = "rest", .x = 330, .y = 10, .mouse = true, .config = rest },
    };
}

// The keys tie the table to the screen's code: refresh looks up the texts, the tabs and the
// hourglass by them, turnPage looks up the arrows, and onClick compares them with the tapped
// control's name. A key changed here has to change there too.
std::vector<LayoutRow> sampleLayout()
{
    const Filters outline { UIMakerFunction::TextGlowfilter };
    const TabBarConfig topics { .type = "shoptable", .noselectstr = { "Story", "Skills", "Gear" } };
    const TurnPageConfig arrows { .pre = "CPublic_but_yellowPre", .next = "CPublic_but_yellowNext", .jiange = 25 };

    const auto orders = orderRows();

    std::vector<LayoutRow> rows {
        { .type = "draw", .className = "CPublic_bk_topLine" },
        { .type = "draw", .className = "CPublic_title_bk", .x = 330, .w = 300, .h = 50 },
        { .type = "text", .x = 425, .y = 4, .text = "General", .size = 28, .filter = outline },
        { .type = "add", .className = "CDsp_But_Return", .key = "close", .mouse = true },

        { .type = "draw", .className = "CPublic_bk_black", .x = 20, .y = 130, .w = 290, .h = 400 },
        { .type = "draw", .className = "CPublic_head_bk", .x = 90, .y = 150, .w = 150, .h = 163 },
        { .type = "dytext",
            .key = "name",
            .x = 40,
            .y = 350,
            .refresh = true,
            .filter = outline,
            .format = { .size = 36 } },
        { .type = "text", .x = 40, .y = 410, .text = "Level" },
        { .type = "dytext", .key = "level", .x = 110, .y = 410, .refresh = true },
        { .type = "add", .className = "CDsp_Spr_hourglass", .key = "hourglass", .x = 240, .y = 460, .refresh = true },
        { .type = "turnPage", .key = "pages", .x = 96, .y = 563, .refresh = true, .mouse = true, .config = arrows },

        { .type = "draw", .className = "CPublic_bk_black", .x = 335, .y = 130, .w = 290, .h = 400 },
        { .type = "selectTab", .key = "topics", .x = 335, .y = 62, .refresh = true, .mouse = true, .config = topics },
        { .type = "draw", .className = "CPublic_bk_black", .x = 650, .y = 130, .w = 290, .h = 400 },
        { .type = "dytext",
            .key = "about",
            .x = 665,
            .y = 145,
            .refresh = true,
            .format = { .size = 20 },
            .shuxing = { list({ "width", 260 }), list({ "wordWrap", true }) } },
        { .type = "add", .x = 335, .y = 545, .childw = 605, .childh = 80, .childBackAlpha = true, .child = orders },
    };
    // The five lines stand at 150, 200, 250, 300 and 350, so the last band ends at 384, well
    // inside the panel that reaches from 130 to 530. One word serves both as the printed label and
    // as the key of the value beside it.
    double y = 150;
    for (const std::string key : { "attack", "defence", "speed", "stamina", "loyalty" }) {
        rows.push_back({ .type = "text", .x = 355, .y = y, .text = key });
        rows.push_back({ .type = "draw", .className = "CPublic_bk_xinxi", .x = 495, .y = y, .w = 110, .h = 34 });
        rows.push_back(
            { .type = "dytext", .key = key, .x = 505, .y = y + 3, .refresh = true, .format = { .size = 20 } });
        y += 50;
    }
    return rows;
}

/** Shows one general who can be trained: a screen that is built from a table. */
class SampleScreen final : public CUi {
public:
    void init() override;
    void release() override;
    void refresh() override;

    // Reads the text on display and not the record, so a test sees a new level after refresh has
    // run and not before.
    const std::string& level() const { return controls.get<TextField>("level").htmlText; }

private:
    void onClick(TouchEvent& event);
    void turnPage();
    void train();
    void rest();
    void onTrained();
    void close();

    Controls controls;
    Value generals;
    // Index into generals, kept below its size by turnPage. release leaves it alone, so a screen
    // that is initialised again opens at the same general.
    std::size_t shown = 0;
    Value trained; // absent if no general is in training
};

constexpr double trainingTime = 2000; // milliseconds

/** Stands in for the server's answer. */
Value sampleGenerals()
{
    // The three texts under "about" follow the order of the tabs in sampleLayout, because refresh
    // uses the number of the selected tab as the index into this list.
    return list({
        record({ { "name", "赵云" }, { "level", 31 }, { "attack", 1520 }, { "defence", 880.5 }, { "speed", 97 },
            { "stamina", 100000 }, { "loyalty", 90 },
            { "about",
                list({ "Rode alone through the enemy's camp with the child under his cloak.",
                    "Courage of the Dragon <font color='#80FF80' size='20'>+12%</font>",
                    "青釭剑<br>照夜<br>银甲" }) } }),
        record({ { "name", "黄忠" }, { "level", 28 }, { "attack", 1710 }, { "defence", 640 }, { "speed", 61 },
            { "stamina", 70 }, { "loyalty", 95 },
            { "about", list({ "An old man only to those who have not met him.", "Far Shot", "弓" }) } }),
    });
}

// The canvas is added before the controls are made, so it lies beneath them. The generals have to
// be there before refresh, which reads one of them at once.
void SampleScreen::init()
{
    CUi::init();
    const auto& stage = ConstInfo::getInstance();
    const auto canvas = make<Picture>(stage.STAGEW, stage.STAGEH, false, stage.BACKGROUND_ARGB);
    add(make<Bitmap>(canvas));
    UIMakerFunction::MakeUIByConfig(
        sampleLayout(), *this, canvas.get(), &controls, handler(this, &SampleScreen::onClick));
    // The records are built anew at each init, so levels gained before a release are gone
    // afterwards.
    generals = sampleGenerals();
    refresh();
}

// Takes the same handler that init passed for the taps. Clearing trained drops the last hold on a
// general of the old list.
void SampleScreen::release()
{
    UIMakerFunction::ReleaseDisplayobj(*this, handler(this, &SampleScreen::onClick));
    UIMakerFunction::ReleaseObj(controls);
    trained = {};
    CUi::release();
}

// Rewrites all changing controls from the state, so callers need not know which of them a change
// affects. It must not run after release, when the controls are gone.
void SampleScreen::refresh()
{
    const auto general = generals[shown];
    for (const std::string key : { "name", "level", "attack", "defence", "speed", "stamina", "loyalty" })
        controls.get<TextField>(key).htmlText = general[key].toText();
    controls.get<TextField>("about").htmlText
        = general["about"][controls.get<ItemSelectTab>("topics").nowSelected()].toText();
    // The hourglass belongs to the general in training, not to the screen: turning the page hides
    // it while the training runs on, and turning back shows it again.
    controls.get("hourglass").visible = general.same(trained);
}

// Receives the taps of all controls with a key and tells them apart by name.
void SampleScreen::onClick(TouchEvent& event)
{
    const auto& key = event.currentTarget->name;
    // Closing releases the controls, so the handler has to leave before the refresh at its end
    // would look them up.
    if (key == "close") {
        close();
        return;
    }
    if (key == "pages")
        turnPage();
    if (key == "train")
        train();
    if (key == "rest")
        rest();
    // A tap on the tabs has no branch of its own: the tab control knows its selection, and this
    // call reads it to change the text.
    refresh();
}

// The control itself tells which of its arrows was hit. The index is unsigned, so it is compared
// with 0 before it is lowered, and the upper test adds 1 to the index so that an empty list cannot
// wrap around. With two generals it moves between 0 and 1.
void SampleScreen::turnPage()
{
    const auto& arrow = controls.get<ItemTurnPage>("pages").click();
    if (arrow == ItemTurnPage::PRE && shown > 0)
        --shown;
    if (arrow == ItemTurnPage::Next && shown + 1 < generals.size())
        ++shown;
}

// Keeps the record and not the index, so the right general gains the level even if the player has
// turned the page by then.
void SampleScreen::train()
{
    trained = generals[shown];
    app().clock.after(trainingTime, whileOpen(&SampleScreen::onTrained));
}

// Stopping the timer belongs with clearing trained: otherwise onTrained would run later with no
// general to raise. The timer is found by a handler built in the same way as in train.
void SampleScreen::rest()
{
    trained = {};
    app().clock.stop(whileOpen(&SampleScreen::onTrained));
}

void SampleScreen::onTrained()
{
    // Writes into the record that the list shares, which is how the new level reaches refresh.
    // trained is cleared before that call so that the hourglass disappears with it.
    trained.set("level", trained["level"].toInt() + 1);
    trained = {};
    refresh();
}

// The fixture holds a reference of its own, so the screen outlives its removal from the stage and
// can still release its contents.
void SampleScreen::close()
{
    removeFromParent();
    release();
}

class BuiltScreen : public GameTest {
protected:
    BuiltScreen()
    {
        screen->init();
        app.stage->add(screen);
    }

    Ref<SampleScreen> screen = make<SampleScreen>();
    // Stage points inside the buttons. The order area begins at 335, 545, so 550, 580 lies 65, 25
    // into the train button and 720, 580 lies 55, 25 into the rest button.
    const Point train { 550, 580 }, rest { 720, 580 }, close { 20, 20 };
};

// Training takes 2000 ms: after 1900 the level is still 31, after 2100 it is 32. The second
// training is called off by rest, so 3000 ms more add nothing.
TEST_F(BuiltScreen, trainsAGeneral)
{
    finger.tap(train);
    app.clock.step(1900);
    EXPECT_EQ(screen->level(), "31");
    app.clock.step(200);
    EXPECT_EQ(screen->level(), "32");
    finger.tap(train);
    finger.tap(rest);
    app.clock.step(3000);
    EXPECT_EQ(screen->level(), "32");
}

// The same object is used twice. The clock moves on between closing and opening, so anything still
// waiting for the closed screen would have its chance to run.
TEST_F(BuiltScreen, closesItselfAndOpensAgain)
{
    finger.tap(close);
    EXPECT_TRUE(app.stage->children().empty());
    app.clock.step(100);
    screen->init();
    app.stage->add(screen);
    EXPECT_EQ(screen->level(), "31");
}

}
}

/*
 * Brings the client up in a chain of callbacks: wait for the window's final size, fit the stage,
 * start the engine, load the base data, set up the services and the shell module, and finally post
 * the start notice. Each link starts the next one, so the chain ends where a step fails, after the
 * player has been told why. The sizes and scales computed on the way are left in ConstInfo, from
 * which the engine's setup takes them.
 */
#include "Shell.h"

#include "ConstInfo.h"
#include "Facade.h"
#include "Notice.h"
#include "ShellNames.h"
#include "View.h"

#include "module/shell/proxy/ProxyGameState.h"
#include "runtime/core/Log.h"
#include "runtime/display/Picture.h"
#include "runtime/files/Files.h"
#include "runtime/gpu/Stage.h"
#include "runtime/system/Window.h"
#include "services/CWeb.h"
#include "services/Cookie.h"
#include "services/FailureNotice.h"
#include "services/LoadBaseGamedata.h"
#include "services/LoggingSetup.h"
#include "services/PlatformAPI.h"
#include "stage/BPSingletonClass.h"

namespace game {

namespace {

constexpr double patience = 2000; // milliseconds to wait for the window to reach full size

// Reads a colour from a pixel of a picture, so that the artwork can set it; without the picture
// the given colour stays.
std::uint32_t colorOf(const char* art, std::uint32_t otherwise)
{
    const auto picture = app().classes.get<Picture>(art);
    return picture ? picture->pixel(1, 1) : otherwise;
}

/** 640 / (640 / 960.0) is a little less than 960. */
double wholeUnits(double size) { return std::floor(size + 1e-6); }

}

Shell::Shell() { onAddedToStage.add(handler(this, &Shell::init)); }

Shell::~Shell() = default;

void Shell::init()
{
    // Being added to the stage again must not start the client a second time.
    onAddedToStage.remove(handler(this, &Shell::init));
    auto& settings = ConstInfo::getInstance();
    app().stage->onResize.add(handler(this, &Shell::ResizeFun));
    app().stage->highQuality = settings.HighQuality();
    settings.LoginType = ConstInfo::LoginType_Nomal;
    settings.setFPS(ConstInfo::FrameRate_Nomal);
    settings.BACKGROUND_ARGB = colorOf("backGroudARGB", settings.BACKGROUND_ARGB);
    settings.BACKGROUND_RGB = colorOf("backGroudRGB", settings.BACKGROUND_RGB) & 0xFFFFFF;
    // The fallback for a window that never reaches full size: the stage is then fitted to the size
    // it has.
    app().clock.after(patience, handler(this, &Shell::InitStageSize));
    ResizeFun(); // the window may be at full size already
}

void Shell::ResizeFun()
{
    const auto& stage = *app().stage;
    if (stage.stageWidth() == stage.fullScreenWidth && stage.stageHeight() == stage.fullScreenHeight)
        InitStageSize();
}

void Shell::InitStageSize()
{
    // The timer, a resize and the direct call in init can all lead here; only the first one
    // counts, and later resizes change nothing.
    if (std::exchange(isFitted, true))
        return;
    auto& stage = *app().stage;
    auto& settings = ConstInfo::getInstance();
    const Point size { double(stage.stageWidth()), double(stage.stageHeight()) };
    constexpr auto least = ConstInfo::buildSize, most = ConstInfo::gameMaxSize;
    const bool fits = size.x >= least.x && size.x <= most.x && size.y >= least.y && size.y <= most.y;
    if (!fits) {
        stage.designSize = least;
        stage.scaleMode = Stage::ScaleMode::showAll;
    }
    // A size within the limits is its own base, which makes the scale 1. Otherwise, with a least
    // size of 960 by 640, a window of 1920 by 1080 gives the ratios 2 and 1.6875; the smaller one
    // is used, so that the whole design fits.
    const auto base = fits ? size : least;
    settings.minScale = std::min(size.x / base.x, size.y / base.y);
    // In the same example the stage becomes 1137 by 640: the spare width turns into more units
    // instead of a larger scale.
    settings.STAGEW = wholeUnits(size.x / settings.minScale);
    settings.STAGEH = wholeUnits(size.y / settings.minScale);
    // Computed from the rounded sizes, so the two directions can differ slightly: 1920 / 1137 is a
    // little more than 1.6875.
    settings.gameScale = { size.x / settings.STAGEW, size.y / settings.STAGEH };
    // A window smaller than the stage still gets a drawing area of the stage's size.
    settings.gpuSize = { std::max(settings.STAGEW, size.x), std::max(settings.STAGEH, size.y) };
    const bool isPc = settings.GET_Platform() == ConstInfo::platform_Pc;
    settings.gpuMode = fits && !isPc ? "baselineConstrained" : "baseline";
    stage.highQuality = settings.HighQuality();

    auto& log = LoggingSetup::instance();
    log.setup(app().stage, ConstInfo::LOCAL_DEBUG);
    for (const auto* level : { LoggingSetup::DEBUG, LoggingSetup::ERROR, LoggingSetup::INFO, LoggingSetup::WARN })
        log.log("fly", level, {}, "fly");
    basePlayerInit();
}

void Shell::basePlayerInit()
{
    // Without a window this check is passed over and the engine is started.
    if (app().window && !app().gpuStage->isShown()) {
        giveUpWithoutGpu();
        return;
    }
    const auto& settings = ConstInfo::getInstance();
    const auto engine = make<BasePlayer>();
    // Stored before the setup, so that code reached from the calls below already finds the engine.
    BPSingletonClass::getInstance().basePlayer = engine;
    engine->setGpuParam(app().stage, settings.gpuMode, settings.gpuSize, settings.gameScale);
    engine->BasePlayerOverWriteParam(
        app().stage, settings.gameSize(), settings.gameScale, handler(this, &Shell::LoadBasadata));
    engine->setRolePlayRate(2);
    engine->setScenePlayRate(1);
}

void Shell::giveUpWithoutGpu()
{
    isWithoutGpu = true;
    Log::named("").error("the game needs a GPU with OpenGL ES 2");
    BaseFun::showFailure(
        *this, "您的设备无法显示游戏画面：需要支持OpenGL ES 2的显卡。<br>请更新显卡驱动后重新进入游戏。点击屏幕退出。");
    // The window exists here, as the only caller has checked it.
    app().stage->onTap.add(handler(app().window.get(), &Window::close));
}

void Shell::LoadBasadata()
{
    loader = make<LoadBaseGamedata>();
    loader->loadEndCallback = handler(this, &Shell::InitMvc);
    loader->Start();
    add(loader);
}

void Shell::InitMvc(bool isLoaded)
{
    if (!isLoaded) // the loader shows the reason to the player
        return;
    // The loader is also a child of the shell, so dropping the reference alone would leave it on
    // the stage.
    remove(*loader);
    loader->Release();
    loader = nullptr;
    Files::removeLeftovers(Files::Folder::storage);
    Cookie::getInstance().init();
    CWeb::getInstance().Init(ConstInfo::NET_NUM);
    // View needs its root before the module below registers a screen with it.
    View::getInstance().Init(Ref<Sprite>(this));
    Facade::getInstance().registerModule(ModuleName::shell);
    // The start notice waits for the platform's callback. The shell module must be registered by
    // then, as a notice without a listener is lost.
    PlatformAPI::getInstance().Init(app().stage, handler(this, &Shell::start));
}

void Shell::start()
{
    Notice::getInstance().SetNotice(
        ModuleName::shell, ShellEventType::Start, ProxyGameState::STEP_START, ModuleName::shell);
}

}

/*
 * Draws the cells of a general's row: texts, the status with its progress bar, and the portrait
 * with its marks. makeGenCellRender() picks the class by column, and the head and status cells
 * draw with the pictures of a GenCellArt. A text cell is finished when draw() returns, but a
 * status cell goes on painting from a frame callback and a head cell waits for its portrait. Both
 * therefore keep the page, and emptyData() must end the callback or load before the page is given
 * up.
 */
#include "GenListCellRender.h"

#include "app/LanguageInfo.h"
#include "module/lists/genlist/configure/CfgGenListItem.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "runtime/text/Markup.h"
#include "services/CalculateColor.h"
#include "services/Drawing.h"
#include "services/EnterFrame.h"
#include "services/Resource.h"
#include "services/Utilities.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/Tints.h"
#include "words/words.h"

namespace game {

namespace {

// Relative to the cell's corner; `x` and `y` are added when drawing on the page.
constexpr Rectangle cellHeadFrame { 34, 4, 53, 53 };
constexpr Point cellWorkBar { 5, 34 };

Ref<Picture> cellArt(const char* name, double size = 0)
{
    return BaseFun::pictureOf(BaseFun::GetObjByClassName(name), size, size);
}

// Filters a clone, because the original still draws the bars of unfinished work.
Ref<Picture> turnedGreen(const Picture& picture)
{
    const auto green = picture.clone();
    green->applyFilter(picture, { 0, 0, double(picture.width), double(picture.height) }, {}, *tint::green().front());
    return green;
}

bool deservesNextPost(const genDB& row)
{
    const auto& general = row.genDataObj;
    // Matters only at highestEarlyRank, where merit isn't enough: the player's `isTwo` must be set
    // and the general must have reached levelOfHighRanks. At other ranks merit alone decides.
    const bool mayPassChapterOne
        = GenListData::getInstance().Data_MyZero["isTwo"].toInt() != 0 && general["level"].toInt() >= levelOfHighRanks;
    if (!isOwnWorld() || general["gtype"] != 0 || (general["post"].toInt() == highestEarlyRank && !mayPassChapterOne))
        return false;
    return row.hasMeritForNextPost();
}

/** The suffix of his status text's key; "" if there is no text to show, and nullopt while he works. */
std::optional<std::string> statusOf(const genDB& row)
{
    const auto& general = row.genDataObj;
    const int state = general["unem"].toInt();
    // The order of the tests sets which state wins: jail hides a post, and a post hides work, so
    // an appointed general gets a text and no bar.
    if (state == Standing::jailed)
        return "inJail";
    if (!row.isOwnList || !isLordsGeneral(general)) {
        // A general who is his own master leads others; the rest of those serving follow someone.
        if (state == Standing::serving)
            return general["gid"] == general["masterID"] ? "master" : "jog";
        return state == Standing::free ? "opp" : "";
    }
    if (general["appointType"].toInt() != 0)
        return "appoint";
    if (isAtWork(general))
        return {};
    // The limit is 40 percent: with a maxLife of 100, a life of 39 is "tired" and 40 is "free".
    return general["life"].toNumber() < general["maxLife"].toNumber() * 0.4 ? "tired" : "free";
}

bool isListSelecting() { return switchGenDisplay::getInstance().getItem().isSelecting(); }

}

// workFinished is made from workprogress. Members are initialised in the order of their
// declaration, so the class must declare workprogress first.
GenCellArt::GenCellArt()
    : headContainBack(cellArt("CDsp_Spr_genHeadBack", cellHeadFrame.width))
    , genSelectedIndexBack(cellArt("CDsp_Spr_selectGenBack", 30))
    , selectBack(cellArt("CPublic_bk_hook", 30))
    , hasUrplus(cellArt("CDsp_Spr_up"))
    , workProgressBack(cellArt("CSpr_Pro_workBack"))
    , workprogress(cellArt("CSpr_Pro_work"))
    , workFinished(turnedGreen(*workprogress))
{
}

Ref<Picture> GenCellArt::typeLabel(const genDB& row)
{
    const int type = row.config["gtype"].toInt();
    // A reference into the cache, so the assignment below fills it. Rows of the same type share
    // one picture, which must not be drawn on.
    auto& label = genTypeFieldCache[type];
    if (!label)
        label = outlinedText(GenListData::getInstance().Data_PubInfo["sortStr"][type].toText(), mainFormat(20));
    return label;
}

std::uint32_t loyaltyColor(int loyalty, int lowestStep)
{
    using namespace CalculateColor;
    if (loyalty >= 100)
        return 0xFFFFFF;
    // One step for every 8 points: 80 gives 10 and 99 gives 12, out of 15. A loyalty of 5 would
    // give 0, but a lowestStep of 1 raises it to 1.
    const int step = std::max(loyalty >> 3, lowestStep);
    return changeColorBySteps(0xFFFFFFFF, 0xFFFF0000, step, { ChannelG, ChannelB }, 15) & 0xFFFFFF;
}

Ref<CellRender> makeGenCellRender(const DGColumn& column, const Ref<GenCellArt>& art)
{
    if (column.column == CfgGenListItem::headSp)
        return make<GenListHeadCellRender>(art);
    if (column.column == CfgGenListItem::status)
        return make<GenListStatusCellRender>(art);
    return make<GenListCellRender>();
}

void GenListCellRender::draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data)
{
    using namespace CfgGenListItem;
    const auto& general = static_cast<const genDB&>(*data);
    const bool isNarrow = name == mer || name == CfgGenListItem::life || name == loyalty;
    const auto text = general.text(label);
    int size = isNarrow ? 24 : 26;
    // The size shrinks with the length: 5 digits give 20, 6 give 16, and from 9 on the minimum of
    // 12 holds. size() counts bytes, which equals characters for digits but perhaps not for the
    // placeholder, so hidden figures are left out.
    if (name == mer && general.isShowAllInfo && text.size() > 4) { // or its last digit would be cut off
        size = std::max(12, 100 / static_cast<int>(text.size()));
        clear(*canvas, { 0, 0, double(W), H - 1.0 });
    }
    drawText(*canvas, escaped(text), mainFormat(size, colorOf(general)));
}

// Hidden figures stay white, since a colour would give away what the placeholder hides. The name
// has its quality colour in either case.
std::uint32_t GenListCellRender::colorOf(const genDB& general) const
{
    using namespace CfgGenListItem;
    if (name == genName)
        return general.quality.color;
    if (general.isShowAllInfo && name == CfgGenListItem::life)
        return general.lifeColor();
    if (general.isShowAllInfo && name == loyalty)
        return loyaltyColor(Value(general.loyalty()).toInt(), 1);
    return general.isShowAllInfo && name == mer && deservesNextPost(general) ? 0xFF0000 : 0xFFFFFF;
}

void GenListStatusCellRender::draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data)
{
    // Must come first: the callback for the work drawn before would otherwise go on painting over
    // this cell.
    emptyData();
    clear(*canvas, { 0, 0, double(W), H - 1.0 });
    const auto& general = static_cast<const genDB&>(*data);
    if (const auto status = statusOf(general)) {
        if (!status->empty())
            drawText(*canvas, LanguageInfo::text("genList_genStatus_" + *status), mainFormat(24));
        return;
    }
    page = canvas;
    work = general.genDataObj["workObj"];
    const auto names = GenListData::getInstance().Data_PubInfo["workType_name"][general.genDataObj["workType"]];
    // The names of a work type are either one text or a list, from which the work's `atype` picks.
    const auto workName = names.isList() ? names[work["atype"].toInt()] : names;
    BaseFun::DrawStrToCanvas(page, workName.toText(), mainFormat(24), x, y + 1, { .width = double(W) });
    page->draw(*art->workProgressBack, Point { x + cellWorkBar.x, y + cellWorkBar.y });
    // Starts the bar afresh; OnEnterFrame() takes 0 to mean that nothing is drawn yet.
    drawnRatio = 0;
    if (work)
        frameKey = EnterFrame::getInstance().addFrameFun(handler(this, &GenListStatusCellRender::OnEnterFrame), 8);
}

void GenListStatusCellRender::OnEnterFrame()
{
    const double start = BaseFun::CreateDate(work["starttime"].toText()).time;
    // The added millisecond keeps the divisor from being 0 when `needtime` is 0. A date or time
    // that can't be read gives NaN, and the bar stays as it is.
    double ratio = (serverMilliseconds() - start) / (work["needtime"].toNumber() * 1000 + 1);
    if (std::isnan(ratio))
        return;
    const Matrix place { .tx = x + cellWorkBar.x, .ty = y + cellWorkBar.y };
    if (ratio >= 1) {
        page->draw(*art->workFinished, place, {});
        // The finished bar won't change any more, so this also removes the callback.
        return emptyData();
    }
    ratio = std::clamp(ratio, 0.01, 0.9); // full only when the work is done
    const auto& bar = *art->workprogress;
    // Only the new strip is painted. With a bar 40 wide and a ratio going from 0.25 to 0.5, it
    // starts at 10 and is 11 wide, one pixel more than the difference.
    const double from = std::floor(bar.width * drawnRatio), to = std::floor(bar.width * ratio);
    if (to > from || drawnRatio == 0) // an unchanged page avoids redrawing the screen
        page->draw(bar, place, { .clip = Rectangle { place.tx + from, place.ty, to - from + 1, double(bar.height) } });
    drawnRatio = ratio;
}

void GenListStatusCellRender::emptyData()
{
    // exchange() empties the key as it hands it over, so a second call removes nothing.
    if (!frameKey.empty())
        EnterFrame::getInstance().removeFrameFun(std::exchange(frameKey, {}));
    page = nullptr;
    work = {};
}

void GenListHeadCellRender::draw(const Ref<Picture>& canvas, const Ref<IRowDB>& data)
{
    // A portrait still loading for the previous general would otherwise be painted into this cell.
    // The fields set next are what onPortrait() reads, so they must be in place before load().
    loads->drop();
    page = canvas;
    general = Ref<genDB>(static_cast<genDB*>(data.get()));
    clear(*page, cellHeadFrame);
    page->draw(*art->headContainBack, at(cellHeadFrame.x, cellHeadFrame.y));
    drawMarks();
    const int head = general->config["headPic"].toInt();
    loads->load(Resource::getInstance().GetHeroHeadPath(Resource::RESTYPE_HEROHEAD_MINI, head),
        handler(this, &GenListHeadCellRender::onPortrait));
}

void GenListHeadCellRender::emptyData()
{
    loads->drop();
    page = nullptr;
    general = nullptr;
}

// Paints from back to front, so the labels must follow the portrait. Offsets count from the cell's
// corner, and the clip keeps wide pictures inside the head frame.
void GenListHeadCellRender::onPortrait(const Ref<Picture>& portrait)
{
    const auto frame = Matrix { .tx = double(x), .ty = double(y) }.apply(cellHeadFrame);
    const auto paint = [&](const Ref<Picture>& picture, double right, double down) {
        page->draw(*picture, { .tx = x + right, .ty = y + down }, { .clip = frame });
    };
    paint(portrait, 35, 5);
    paint(art->typeLabel(*general), 61, 5);
    const TextFormat format_genLevel { .font = ConstInfo::font_Tahoma.fontName, .size = 9, .color = 0xFFFFFF };
    // levelByExp() counts from 0, so a result of 0 is shown as level 1.
    const auto level = LanguageInfo::text("default_level") + std::to_string(general->levelByExp() + 1);
    paint(outlinedText(level, format_genLevel), 38, 41);
    if (isListSelecting())
        paint(outlinedText(general->genAttribute(), mainFormat(14)), 66, 39);
    if (general->isOwnList && isInService(general->genDataObj) && !general->GenNickname().empty())
        paint(fittedText(outlinedText(general->GenNickname(), mainFormat(14)), cellHeadFrame.width), 35, 5);
}

void GenListHeadCellRender::drawMarks() const
{
    // After emptyData() there is neither a general nor a page to draw on.
    if (!general)
        return;
    // The cleared area ends at 33 and the head frame begins at 34, so the marks can be redrawn
    // without loading the portrait again.
    clear(*page, { 3, 5, 30, 47 });
    if (isListSelecting())
        drawSelectStatus();
    else if (general->isCanAssignedAttribute())
        page->draw(*art->hasUrplus, at(10, 22));
}

void GenListHeadCellRender::drawSelectStatus() const
{
    const bool isSelected = general->selectIndex != -1;
    page->draw(isSelected ? *art->genSelectedIndexBack : *art->selectBack, at(3, 5));
    if (!isSelected)
        return;
    const auto number = BaseFun::createStrCacheBmd(std::to_string(general->selectIndex + 1),
        { .font = ConstInfo::font_lishu.fontName, .size = 26, .color = 0xFFFFFF });
    // Centres the number in the 30 by 30 mark: one that is 14 wide moves 8 to the right. The clip
    // cuts off what is larger than the mark.
    page->draw(*number, { .tx = x + 3.0 + half(30 - number->width), .ty = y + 5.0 + half(30 - number->height) },
        { .clip = Rectangle { x + 3.0, y + 5.0, 30, 30 } });
}

}

/*
 * Builds the arena's portrait tiles and rank rows and sends the orders of their buttons. A tile
 * hands a picture name to ArenaPortrait::show, which clears the old picture at once and starts a
 * load; onLoaded draws the result only while that name is still the wanted one. Rows are laid out
 * once, in their constructors, from an entry of the rank list. A tap on a button of the detailed
 * row goes through post to DispatchArenaEvent, which completes the record and sends the notice.
 */
#include "arenaTiles.h"

#include "UIFunction.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "arena.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "module/arena/rules/arenaRules.h"
#include "module/shell/lookUps.h"
#include "runtime/display/GlowFilter.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"
#include "words/words.h"

namespace game {

namespace {

constexpr double largeHeadSize = 128; // the "despised" mark has its natural size on a portrait of this size
constexpr double smallHeadSize = 51;
constexpr std::uint32_t ownLordColor = 0xFFFF00, otherLordColor = 0xFFFFFF;

Filters arenaOutline() { return { make<GlowFilter>(0x000000, 3, 10) }; }

void addArenaArt(Sprite& parent, const char* className, const Rectangle& area)
{
    const auto art = BaseFun::GetObjByClassName(className);
    DisplayUtils::cover(*art, area);
    parent.add(art);
}

Ref<ArenaRankHead> addSmallHead(Sprite& parent, const std::string& picture, Point place)
{
    const auto tile = make<ArenaRankHead>(smallHeadSize);
    tile->x = place.x;
    tile->y = place.y;
    tile->Refresh(picture);
    parent.add(tile);
    return tile;
}

// `trend` is an index into the marks: 0 gives the dash, 1 the green arrow up, 2 the red arrow
// down. An index with no mark, such as 3, gives four dashes.
std::string trendMark(const Value& trend)
{
    const auto marks
        = list({ mainMarkup("-", 24, "#666666"), mainMarkup("↑", 24, "#00FF00"), mainMarkup("↓", 24, "#FF0000") });
    return marks[trend].otherwise("----").toText();
}

}

void DispatchArenaEvent(const std::string& type, const Value& fields)
{
    // These keys are written into the caller's own record, so hand over one that may be changed;
    // the default argument makes a new record for each call.
    fields.set("type", type);
    fields.set("start", 1);
    fields.set("startUid", ownUid());
    Notice::getInstance().SetNotice(ModuleName::arena, ArenaCommandName, fields);
}

// A key that counts as false gives the empty name without a lookup, and a row without a portrait
// gives it too. ArenaPortrait::show turns the empty name into its text.
std::string arenaHeadOf(const Value& key) { return key ? generalRow(key)["headPic"].otherwise("").toText() : ""; }

// --- Portraits

ArenaPortrait::ArenaPortrait(const Rectangle& area, int style)
    : size(area.width)
    , style(style)
    , nobody(make<ValueBand>(Rectangle { 0, 0, size, size }, mainFormat(22), arenaOutline()))
{
    x = area.x;
    y = area.y;
    add(head);
    add(nobody);
}

void ArenaPortrait::show(const std::string& picture)
{
    // Set before the load starts, because onLoaded compares with it. After show("a") and then
    // show("b"), a late "a" no longer matches and is dropped; an empty name discards a pending
    // picture in the same way.
    wanted = picture;
    head->picture = nullptr;
    nobody->setText(picture.empty() ? LanguageInfo::text("arena_hasnogen") : "");
    if (!picture.empty())
        UIFunction::getInstance().LoadPicture(picture, handler(this, &ArenaPortrait::onLoaded, picture), {}, style);
}

void ArenaPortrait::onLoaded(const std::string& picture, const Ref<Picture>& loaded)
{
    if (picture == wanted)
        DisplayUtils::show(*head, loaded, { size, size });
}

void ArenaPortrait::setDespise(bool isDespised)
{
    // The mark is made at the first true and afterwards only shown or hidden. In a list tile of 51
    // the portrait is 49 wide, so the mark is scaled by 49 / 128, about 0.38; x is set after the
    // scale to bring the right edges together.
    if (isDespised && !mark) {
        mark = make<Bitmap>(arena::getInstance().despiceIcon);
        mark->scaleX = mark->scaleY = size / largeHeadSize;
        mark->x = size - mark->width();
        mark->name = "despised";
        add(mark);
    }
    if (mark)
        mark->visible = isDespised;
}

ArenaRankHead::ArenaRankHead(double size)
    : size(size)
    , portrait(make<ArenaPortrait>(Rectangle { 1, 1, size - 2, size - 2 }, UIFunction::medium))
    , numberText(make<ValueBand>(Rectangle(), mainFormat(22), arenaOutline()))
{
    mouseChildren = false;
    addArenaArt(*this, "CPublic_bk_prop", { 0, 0, size, size });
    add(portrait);
    add(numberText);
}

void ArenaRankHead::Refresh(const std::string& picture, std::optional<int> number)
{
    portrait->show(picture);
    // An empty place shows no number. The text is set before the position, since its width and
    // height put it in the bottom right corner.
    numberText->setText(number && !picture.empty() ? std::to_string(*number) : "");
    numberText->x = size - numberText->width();
    numberText->y = size - numberText->height();
}

CUserhead::CUserhead(Type type)
    : type(type)
    , portrait(make<ArenaPortrait>(Rectangle { 9, 21, largeHeadSize, largeHeadSize }, UIFunction::big))
    , rankText(make<ValueBand>(Rectangle { 0, -36, frameSize.x, 34 }, mainFormat(22)))
    , nameText(make<ValueBand>(Rectangle { 0, 164, frameSize.x, 32 }, mainFormat(22), arenaOutline()))
    , powerText(make<ValueBand>(Rectangle { 0, 198, frameSize.x, 32 }, mainFormat(20), arenaOutline()))
{
    mouseChildren = false;
    addArenaArt(*this, "CPublic_head_bk", { 0, 0, frameSize.x, frameSize.y });
    for (const auto& part :
        std::initializer_list<Ref<DisplayObject>> { portrait, rankText, nameText, powerText, lieutenants })
        add(part);
}

void CUserhead::setRank(int rank)
{
    rankText->setText(LanguageInfo::text("arena_rankstr", { { "X", std::to_string(rank) } }));
}

void CUserhead::setZhanli(const std::string& power)
{
    if (type == general)
        powerText->setText(LanguageInfo::text("arena_zhanlistr") + escaped(power));
}

void CUserhead::setUsername(const std::string& markup) { nameText->setText(username = markup); }

// Sets the stored markup again in the new colour, which is why setUsername keeps it.
void CUserhead::setActive(bool isActive) { nameText->setText(username, isActive ? 0xFFFF00 : 0xFFFFFF); }

void CUserhead::setLigen(const std::vector<std::string>& pictures)
{
    constexpr double top = 285, step = smallHeadSize + 10;
    lieutenants->removeAll();
    const auto count = type == general ? std::min<std::size_t>(pictures.size(), 2) : 0;
    if (count > 0) {
        const auto heading = make<ValueBand>(Rectangle { 0, top - 30, frameSize.x, 28 }, mainFormat(20, 0xFFEA97));
        heading->setText(LanguageInfo::text("arena_lieutenants"));
        lieutenants->add(heading);
    }
    // Centres the group: each portrait takes 51 plus a gap of 10, and the last gap is given back.
    // Two portraits start at half of 147.5 - 122 + 10 = 35.5, and the second stands 61 further
    // right.
    for (std::size_t place = 0; place < count; ++place)
        addSmallHead(*lieutenants, pictures[place], { half(frameSize.x - step * count + 10) + step * place, top });
}

// --- Rows

ArenaRank::ArenaRank(const Value& entry, bool showsTrend)
{
    const double width = ConstInfo::getInstance().STAGEW, left = ScreenFrame::offset().x;
    const auto background = make<Bitmap>(make<Picture>(1, 1));
    DisplayUtils::cover(*background, { 0, 0, width, rowHeight });
    add(background);
    addArenaArt(*this, "CPublic_linew", { left, rowHeight - 2, ConstInfo::buildSize.x, 2 });
    addSmallHead(*this, entry["headPic"].otherwise("").toText(), { left + 110, 3 })
        ->setDespise(ArenaRules::GetIsDespised(entry));

    const auto addColumn = [&](const std::string& text, double start, double columnWidth) {
        const auto column = make<ValueBand>(Rectangle { left + start, 0, columnWidth, rowHeight },
            mainFormat(24, entry["id"] == ownUid() ? ownLordColor : otherLordColor));
        column->setText(text);
        add(column);
    };
    // Ranks in the entry count from 0, so a rank of 0 is shown as 1.
    addColumn(std::to_string(entry["rank"].toInt() + 1), 20, 80);
    addColumn(entry.has("name") ? nameInMarkup(entry["name"]) : "----", 175, 0);
    if (showsTrend)
        addColumn(trendMark(entry["trend"]), 820, 100);
}

ArenaRankDetail::ArenaRankDetail(const Value& entry, bool mayDespise)
    : ArenaRank(entry, false)
    , entry(entry)
{
    // The base class is told to omit the trend, whose column at 820 would run into the buttons.
    // Five portraits would end at 380 + 4 * 56 + 51 = 655, short of the first button at 675.
    const double left = ScreenFrame::offset().x;
    for (int slot = 0; slot < ArenaConstInfo::teamSize; ++slot)
        addSmallHead(*this, arenaHeadOf(entry["conf"][slot]), { left + 380 + 56 * slot, 3 });
    if (mayDespise)
        addButton(ETArena::despise, "arena_despiseOther", left + 675, {});
    addButton(ETArena::attentionuser, "chatroomAttention", left + 765, tint::blue());
    addButton(ETArena::checkuser, "arena_check", left + 855, tint::green());
}

// `order` is bound to the tap as a pointer, so it must outlive the button, as a string constant
// does.
void ArenaRankDetail::addButton(const char* order, const char* labelKey, double x, const Filters& backTint)
{
    const auto added = make<button>();
    added->name = order;
    added->setLabel(LanguageInfo::text(labelKey));
    added->setBackFilters(backTint);
    added->scaleX = added->scaleY = 0.8;
    added->x = x;
    added->y = half(rowHeight - added->height());
    added->onTap.add(handler(this, &ArenaRankDetail::post, order));
    add(added);
}

void ArenaRankDetail::post(const char* order)
{
    DispatchArenaEvent(order, record({ { "checkUser", entry }, { "targetUID", entry["id"] } }));
}

}

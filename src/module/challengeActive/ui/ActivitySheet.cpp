/*
 * Paints the details of one activity onto a canvas in two stages. The constructor lays down the
 * row backgrounds, then `fill` paints labels, values and longer texts over them and adds the
 * scrolling explanation and the picture. Both take their positions from the same row functions, so
 * a row's parts move together. `fill` doesn't erase earlier text, so each display needs a new
 * sheet.
 */
#include "ActivitySheet.h"

#include "app/LanguageInfo.h"
#include "services/Resource.h"
#include "toolkit/MainFont.h"
#include "toolkit/PortraitView.h"
#include "toolkit/ScrollCanvas.h"

namespace game {

namespace {

enum ActivityRow { timeRow, nameRow, siteRow, countRow, needRow, costRow, activityRowCount };

constexpr double activityLabelWidth = 150;
constexpr Rectangle rewardHeading { 30, 382, activityLabelWidth, 40 };

Rectangle activityRow(int row)
{
    // The time row is higher and wider and stands apart; the others follow 46 apart, from 147 for
    // the name to 331 for the cost.
    return row == timeRow ? Rectangle { 30, 74, 900, 68 } : Rectangle { 30, 101 + 46.0 * row, 360, 43 };
}

Rectangle activityLabel(int row)
{
    auto cell = activityRow(row);
    cell.width = activityLabelWidth;
    return cell;
}

Rectangle activityValue(int row)
{
    const auto whole = activityRow(row);
    return row == timeRow ? Rectangle { 200, whole.y, 0, whole.height } : Rectangle { 184, whole.y, 200, whole.height };
}

TextFormat activityFormat() { return mainFormat(28, 0xFFEA97); }

}

ActivitySheet::ActivitySheet()
    : TapCanvas(ConstInfo::buildSize)
{
    for (int row = 0; row < activityRowCount; ++row) {
        paintArt("C_CountDownBack", activityRow(row));
        paintArt("C_TextFieldBack4", activityLabel(row));
    }
    paintArt("C_TextFieldBack4", rewardHeading);
    paintArt("CIcon_yuanbao", { 394, activityRow(costRow).y + 4, 34, 34 });
}

void ActivitySheet::fill(
    const ActivityKind& kind, std::size_t index, const ActivityTerms& terms, const Handler<>& onCostTap)
{
    // The order must match `ActivityRow`, because labels and values are placed by index. The
    // values are references into `terms`, not copies.
    const std::pair<const char*, const std::string&> rows[activityRowCount] {
        { "challenge_time", terms.time },
        { "challenge_liveName", terms.name },
        { "challenge_site", terms.site },
        { kind.number == ActivityKind::guildBoss ? "allowGroup" : "challenge_num", terms.count },
        { "challenge_need", terms.need },
        { "challenge_cost", terms.cost },
    };
    for (int row = 0; row < activityRowCount; ++row) {
        paintText(LanguageInfo::text(rows[row].first), activityFormat(), activityLabel(row));
        paintText(rows[row].second, activityFormat(), activityValue(row));
    }
    // The tap area covers the cost's value, not its label.
    addArea(activityValue(costRow), onCostTap);

    const auto activity = kind.activities[index];
    const auto longText
        = [&](const char* field) { return mainMarkup(activity[field].otherwise("").toText(), 24, "#ffffff"); };
    paintText(LanguageInfo::text("mission_award1"), activityFormat(), rewardHeading);
    // For a city the heading stays, but no reward text follows.
    if (kind.number != ActivityKind::city)
        paintLines(longText("rewardInfo"), activityFormat(), { 48, 440 }, 280);
    const auto explanation = make<ScrollCanvas>(Rectangle { 416, 435, 510, 130 });
    explanation->showLines(longText("msgShow"), activityFormat(), { 8, 2 }, 492);
    add(explanation);
    // `index` counts from 0, the display from 1: index 0 of 3 activities reads 1/3.
    paintText(mainMarkup(std::to_string(index + 1), 28, "#ffff00")
            + mainMarkup('/' + std::to_string(kind.activities.size()), 28, "#ffffff"),
        activityFormat(), { 430, 582, 100, 48 });

    const auto scene = make<PortraitView>(Rectangle { 440, 146, 480, 280 });
    scene->show(Resource::getInstance().GetTruePath("res/showpic/challengeActive/1.jpg"));
    add(scene);
}

}

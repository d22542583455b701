/*
 * Wraps the record of one lord for the player list, giving a column its text through wordsOf() and
 * its sorting weight through obtainPow(). The constructor fixes `index`, which serves as the
 * weight of columns without a figure of their own and, for ranked kinds, as the rank.
 */
#include "userDB.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "runtime/data/ByteArray.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "words/figures.h"
#include "words/words.h"

namespace game {

userDB::userDB(const Value& lord, UserListItem::Type kind, int place)
    : curUserData(copy(lord))
    , curUserType(kind)
    , index(place)
{
    // Ranked kinds take the place given in the record, kinds below Type_Group the time of adding
    // in milliseconds, and the rest keep `place`. A date that can't be read counts as added now.
    if (isRanked()) {
        index = lord["index"].toInt();
    } else if (kind < UserListItem::Type_Group) {
        const double added = BaseFun::CreateDate(lord["addTime"].toText()).time;
        index = std::llround(std::isfinite(added) ? added : serverMilliseconds());
    }
}

std::string userDB::nickName() const { return decodedName(curUserData["nickName"]); }
std::string userDB::ranking() const { return std::to_string((isRanked() ? index : dbIndex) + 1); }
bool userDB::isOwn() const { return uid() == ownUid(); }

WordedRow::Words userDB::wordsOf(int column) const
{
    const auto& lord = curUserData;
    if (column == UserColumn::nickName)
        return { nickName(), color(), isLongAbsent() ? 0.5 : 1 };
    if (column == UserColumn::userGroup)
        return { isSet(lord["groupID"]) && lord["groupName"] ? lord["groupName"].toText()
                                                             : LanguageInfo::text("emptyPropertyStr"),
            color() };
    if (column != UserColumn::gainPower)
        return { std::to_string(obtainPow(column)), color() };
    // Owning 2 of 8 possible cities gives 25 percent; a limit of 0 gives 0 instead of a division
    // by zero. `isTwo` picks the limit.
    const double cities = pubinfo()["canOwnCityNumArr"][lord["isTwo"].toInt()].toNumber();
    return { withDecimals(cities > 0 ? lord["getCityNum"].toNumber() / cities * 100 : 0, 2) + '%', color() };
}

std::int64_t userDB::obtainPow(int column) const
{
    switch (column) {
    case UserColumn::gen:
        return curUserData["genTotalNum"].toInt();
    case UserColumn::gainPower:
        return curUserData["getCityNum"].toInt();
    case UserColumn::honor:
        return curUserData["honorsNum"].toInt();
    case UserColumn::nationalPower:
        return curUserData["nationalPower"].toInt();
    case UserColumn::userGroup: {
        const auto id = curUserData["groupID"].toText();
        const auto parts = BaseFun::split(id, '_');
        // An id of "12_3" weighs 12 * 10 + 3 = 123; one without an underscore weighs 0.
        return parts.size() < 2 ? 0 : Value(parts[0]).toInt() * std::int64_t(10) + Value(parts[1]).toInt();
    }
    default:
        return index;
    }
}

}

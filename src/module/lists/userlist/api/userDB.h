#pragma once

#include "module/lists/plainCells.h"
#include "module/lists/userlist/stateswitch/UserListItem.h"
#include "runtime/data/Value.h"

namespace game {

/** The indexes of the player list's table of columns. */
namespace UserColumn {
enum { head, nickName, gen = 3, gainPower, honor = 6, nationalPower, userGroup };
}

/** One lord of the list. */
class userDB final : public WordedRow {
public:
    /** `place` is the lord's index among the records of his kind. */
    userDB(const Value& lord, UserListItem::Type kind, int place);

    Words wordsOf(int column) const override;
    /** His weight in the sort by that column. */
    std::int64_t obtainPow(int column) const;

    std::string uid() const { return curUserData["uid"].toText(); }
    std::string nickName() const;
    std::string ranking() const;
    int headId() const { return curUserData.has("headPic") ? curUserData["headPic"].toInt() : 20000; }
    bool isOwn() const;
    std::uint32_t color() const { return isOwn() ? 0xFFFF00 : 0xFFFFFF; }
    bool isLongAbsent() const { return curUserData.has("loginTime"); }

    const Value curUserData; // a copy of his record
    const UserListItem::Type curUserType;

private:
    bool isRanked() const { return curUserType == UserListItem::Type_My || curUserType == UserListItem::Type_Ace; }

    std::int64_t index;
};

}

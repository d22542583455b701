/*
 * Turns a lord's record and profile into the texts of his card, and holds two helpers, one that
 * tests whether an affliction still runs and one that merges picture lists. The id and the
 * server's name are escaped because the rows take markup.
 */
#include "ShownLord.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/text/Markup.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

bool isInForce(const Value& affliction) { return serverSeconds() < affliction["endTime"].toNumber(); }

std::vector<int> mergedHeads(const Value& first, const Value& second)
{
    std::vector<int> heads;
    // Lists 1, 2, 3 and 7 give 1, 7, 2, 3; a number in both lists appears twice.
    for (std::size_t place = 0; place < std::max(first.size(), second.size()); ++place)
        for (const auto& offered : { first, second })
            if (place < offered.size())
                heads.push_back(offered[place].toInt());
    return heads;
}

std::string ShownLord::nickName() const { return decodedName(Data_Four["nickName"]); }

std::string ShownLord::continueLoginDays() const
{
    return std::to_string(Data_Zero["analytics"]["continuousLogin"].toInt()) + LanguageInfo::text("time_day");
}

std::string ShownLord::gensNum() const
{
    return filledText("userDetail_Desc_UserGens",
        { { "@num0@", Data_Four["genTotalNum"].toInt() }, { "@num1@", Data_Four["genTotalLv"].toInt() } });
}

std::string ShownLord::userid() const { return escaped(uid); }

std::string ShownLord::serverid() const
{
    return escaped(ConstInfo::getInstance().SetSelectServer["serverName"].toText());
}

}

#include "GenListDspItem.h"

#include "app/ConstInfo.h"

namespace game {

void GenListDspItem::clearStyle()
{
    static_cast<GenListStyle&>(*this) = {};
    UID = ConstInfo::getInstance().uid;
}

}

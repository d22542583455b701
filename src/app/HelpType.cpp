/*
 * Puts the page number into the query: page 6 ends in type=6.
 */
#include "HelpType.h"

#include "ConstInfo.h"

namespace game {

std::string HelpType::GetHelpUrl(int page)
{
    return ConstInfo::getInstance().head + "helplocation.php?type=" + std::to_string(page);
}

}

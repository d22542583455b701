/*
 * Sends one sample request to the server, with separate texts for an unreadable and a lost answer.
 */
#include "ProxyExample.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"

namespace game {

void ProxyExample::NetTest()
{
    send(BusinessType::GET_CITY_TIME, record({ { "key", "value" } }),
        { .unreadableText = LanguageInfo::text("example_unreadable"), .lostText = LanguageInfo::text("example_lost") });
}

}

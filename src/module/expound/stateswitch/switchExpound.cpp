/*
 * Holds what the help pop-up shows next. An empty moreUrl becomes the default help address only if
 * showDefaultMore is set; otherwise no link appears.
 */
#include "switchExpound.h"

#include "app/HelpType.h"

namespace game {

void switchExpound::configureSwitch(const std::string& title, const std::string& desc, const std::string& moreUrl,
    std::optional<Point> startPoint, bool showDefaultMore)
{
    this->title = title;
    this->desc = desc;
    this->moreUrl = moreUrl.empty() && showDefaultMore ? HelpType::GetHelpUrl(HelpType::helpType_defalut) : moreUrl;
    startFlyPointReferStage = startPoint;
}

}

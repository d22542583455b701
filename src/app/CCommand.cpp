#include "CCommand.h"

#include "Controller.h"
#include "View.h"

namespace game {

CCommand::CCommand()
    : model(Model::getInstance())
    , controller(Controller::getInstance())
    , view(View::getInstance())
{
}

}

/*
 * Binds each command to the shared model and view instances.
 */
#include "CCommand.h"

#include "View.h"

namespace game {

CCommand::CCommand()
    : model(Model::getInstance())
    , view(View::getInstance())
{
}

}

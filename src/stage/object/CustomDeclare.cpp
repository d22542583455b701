/*
 * Fills the class table from which objects are created by name, so it has to be constructed before
 * the first of them is requested.
 */
#include "CustomDeclare.h"

#include "stage/appendant/Appendant.h"
#include "stage/fightEffect/FightEffect.h"
#include "stage/role/Role.h"
#include "stage/scene/MovingScenes.h"
#include "stage/shadowMask/ShadowMask.h"
#include "stage/skillEffect/LibraryEffect.h"

namespace game {

CustomDeclare::CustomDeclare()
{
    declareRoles();
    declareScenes();
    declareObjectClass<ShadowMask0>("shadowMask0");
    declareAppendants();
    declareFightEffects();
    declareSkillEffects();
}

}

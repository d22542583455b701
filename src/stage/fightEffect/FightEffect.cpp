/*
 * Starts fight effects and declares their classes by name. `ObjectOverWriteParam` takes the
 * resource first, and runs `setUp` with the parameter only if that succeeded.
 */
#include "FightEffect.h"

#include "FloatingEffects.h"
#include "PictureEffects.h"
#include "stage/ErrorReportClass.h"
#include "stage/object/CustomDeclare.h"

namespace game {

void FightEffect::ObjectOverWriteParam(
    const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& param)
{
    if (FightEffectOverWriteParam(tag, name, parent))
        setUp(param);
}

bool FightEffect::FightEffectOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent)
{
    // Reset on each start, even if the resource can't then be taken.
    autoPlayZone = 0;
    return takeResource(
        { "FightEffect", "fightEffectData", ErrorReportClass::FIGHTEFFECT_RES_CLASS_PREPARED_DATA_NULL }, tag, name,
        parent);
}

// Ties each name to a class, so that "fightEffect101" stands for `FightEffect101`. A further
// effect class needs its own line here.
void declareFightEffects()
{
    declareObjectClass<FightEffect0>("fightEffect0");
    declareObjectClass<FightEffect1>("fightEffect1");
    declareObjectClass<FightEffect2>("fightEffect2");
    declareObjectClass<FightEffect3>("fightEffect3");
    declareObjectClass<FightEffect101>("fightEffect101");
    declareObjectClass<FightEffect102>("fightEffect102");
    declareObjectClass<FightEffect103>("fightEffect103");
    declareObjectClass<FightEffect104>("fightEffect104");
}

}

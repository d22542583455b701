/*
 * Holds what the appendants have in common: taking the prepared resource, becoming a picture and
 * computing a drawing weight. ObjectOverWriteParam is the entry point, and it runs the subclass's
 * setUp after the resource was taken successfully.
 */
#include "Appendant.h"

#include "FollowingAppendants.h"
#include "LayeredAppendants.h"
#include "StillAppendants.h"
#include "stage/ErrorReportClass.h"
#include "stage/display/WeightinessClass.h"
#include "stage/object/CustomDeclare.h"

namespace game {

void Appendant::ObjectOverWriteParam(
    const std::string& tag, const std::string& name, BDisplayObject* parent, const Value& param)
{
    if (AppendantOverWriteParam(tag, name, parent))
        setUp(param);
}

bool Appendant::AppendantOverWriteParam(const std::string& tag, const std::string& name, BDisplayObject* parent)
{
    // A pooled object still has the count of its last use, which would start its animation in the
    // middle.
    autoPlayZone = 0;
    return takeResource(
        { "Appendant", "appendantData", ErrorReportClass::APPENDANT_RES_CLASS_PREPARED_DATA_NULL }, tag, name, parent);
}

void Appendant::becomePicture(const Coord& anchor, const Ref<gpu::Texture>& picture)
{
    BaseObjectOverWriteParam();
    setBaseCoord(anchor);
    // The picture may be null here; Appendant4 and Appendant100 set theirs in PlayLoop.
    setImageData(picture);
}

// The position comes from the virtual getCoord, so Appendant100 is weighed by its role's position.
// Call this after the position has changed.
void Appendant::weigh(int type) { setWeightiness(WeightinessClass::getObjectWeightiness(type, getCoord())); }

void declareAppendants()
{
    // The quoted names are separate from the C++ class names, so renaming a class must leave them
    // as they are.
    declareObjectClass<Appendant0>("appendant0");
    declareObjectClass<Appendant1>("appendant1");
    declareObjectClass<Appendant2>("appendant2");
    declareObjectClass<Appendant3>("appendant3");
    declareObjectClass<Appendant4>("appendant4");
    declareObjectClass<Appendant5>("appendant5");
    declareObjectClass<Appendant6>("appendant6");
    declareObjectClass<Appendant7>("appendant7");
    declareObjectClass<Appendant100>("appendant100");
    declareObjectClass<Appendant200>("appendant200");
    declareObjectClass<Appendant300>("appendant300");
}

}

#include "CustomDeclare.h"

#include "BaseGameObject.h"
#include "runtime/core/App.h"
#include "stage/appendant/Appendant.h"
#include "stage/fightEffect/FightEffect.h"
#include "stage/role/Role.h"
#include "stage/shadowMask/ShadowMask.h"

namespace game {

namespace {

/** Stands in for a class that nobody has written yet: it has a place on the stage, and nothing shows there. */
class PendingObject final : public BaseGameObject {
public:
    void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value&) override
    {
        overWriteParam(tag, objectName, parent, "");
        BaseGameObjectOverWriteParam();
    }
};

struct Numbers {
    int first;
    int last;
};

struct Family {
    std::string name;
    std::vector<Numbers> members;
};

std::vector<Family> families()
{
    return {
        { "Appendant", { { 0, 7 }, { 100, 100 }, { 200, 200 }, { 300, 300 } } },
        { "FightEffect", { { 0, 3 }, { 101, 104 } } },
        { "Scene",
            { { 1001, 1004 }, { 1011, 1011 }, { 2001, 2003 }, { 2005, 2005 }, { 2009, 2012 }, { 2015, 2020 },
                { 3000, 3000 } } },
        { "ShadowMask", { { 0, 0 } } },
        { "SkillEffect", { { 0, 19 }, { 22, 29 }, { 31, 54 }, { 56, 58 } } },
    };
}

void declare(const Family& family, int number)
{
    const auto name = family.name + std::to_string(number), path = "custom" + family.name + "." + name + "." + name;
    if (!app().classes.has(path))
        app().classes.add<PendingObject>(path);
}

}

CustomDeclare::CustomDeclare()
{
    declareRoles();
    declareAppendants();
    declareFightEffects();
    declareObjectClass<ShadowMask0>("shadowMask0");
    for (const auto& family : families())
        for (const auto& [first, last] : family.members)
            for (int number = first; number <= last; ++number)
                declare(family, number);
}

}

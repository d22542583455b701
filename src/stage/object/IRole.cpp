/*
 * Looks up a tagged object and casts it to the fighter interface. The result also holds the
 * object's reference, which keeps the role pointer valid.
 */
#include "IRole.h"

#include "ResourceObject.h"
#include "stage/BasePlayer.h"

namespace game {

FoundRole findRole(const std::string& tag)
{
    const auto object = theEngine().getRole(tag);
    auto* role = dynamic_cast<IRole*>(object.get());
    return role ? FoundRole { object, role } : FoundRole {};
}

}

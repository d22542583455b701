/*
 * Derives everything from an object's name by naming convention: its kind, class path, resource
 * name, file URL and load mode. These lookups share `findKind`, which searches the name for a
 * kind's word, while two separate tables translate public keys into object names. Whatever isn't
 * recognised gives an empty string rather than an error, so callers have to check for that.
 */
#include "BPAllocClass.h"

#include "LoadClass.h"

#include <algorithm>
#include <cctype>

namespace game::BPAllocClass {

namespace {

struct Kind {
    std::string_view word; // occurs in the names of its objects
    std::string_view package; // the start of its class paths; empty if all objects share one class
    std::string_view file;
};

// The first row whose word occurs in the name wins, so order matters if a new word is contained in
// another.
constexpr Kind kinds[] {
    { "fighter", "", "fighter.kmf" },
    { "scene", "customScene", "scene.dat" },
    { "shadowMask", "customShadowMask", "shadowMask.dat" },
    { "appendant", "customAppendant", "appendant.dat" },
    { "skillEffect", "customSkillEffect", "skillEffect.dat" },
    { "fightEffect", "customFightEffect", "fightEffect.dat" },
};

struct PublicObject {
    std::string_view key;
    std::string_view objectName;
};

constexpr PublicObject PUB_FEFFECT_LIST[] {
    { "PUBLIC_MOVIE_GRAIN_HIT_BLOOD", "fightEffect0" }, // a fighter loses blood
    { "PUBLIC_MOVIE_SKILL_NAME", "fightEffect1" }, // the skill's name floats up
    { "PUBLIC_MOVIE_PROPERTY_CHANGE", "fightEffect2" }, // such as "attack +5%"
    { "PUBLIC_MOVIE_USE_SKILL", "fightEffect3" },
};

constexpr PublicObject PUB_APPENDANT_LIST[] {
    // Icons: prop, post station, treasure, jade token, fate hunt, equipment.
    { "DAOJU", "appendant200" },
    { "YIZHAN", "appendant200" },
    { "QIZHEN", "appendant200" },
    { "YUPAI", "appendant200" },
    { "LIEMING", "appendant200" },
    { "ZHUANGBEI", "appendant200" },
    // Signs: question mark, exclamation mark.
    { "WENHAO", "appendant300" },
    { "TANHAO", "appendant300" },
};

const Kind* findKind(std::string_view name)
{
    // The word may stand anywhere in the name. "fightGrain" contains none of the words, so it has
    // no kind here.
    const auto* found
        = std::ranges::find_if(kinds, [&](const Kind& kind) { return name.find(kind.word) != name.npos; });
    return found == std::end(kinds) ? nullptr : found;
}

std::string objectNameIn(const auto& list, std::string_view key)
{
    const auto* found = std::ranges::find(list, key, &PublicObject::key);
    return found == std::end(list) ? "" : std::string(found->objectName);
}

}

std::string getClassNameMode(std::string_view name)
{
    const auto* kind = findKind(name);
    return kind ? std::string(kind->word) : "";
}

// Resources are named exactly like their objects, so the result is empty only for an empty name.
std::string getObjectResName(std::string_view objectName) { return std::string(objectName); }

// "skillEffect12" becomes "customSkillEffect.SkillEffect12.SkillEffect12", while all fighters
// share the `Role` class.
std::string getObjectClassPath(std::string_view objectName)
{
    const auto* kind = findKind(objectName);
    if (!kind)
        return "";
    if (kind->package.empty())
        return "basePlayer.object.Role";
    std::string className(objectName);
    // The name can't be empty here, since it contains a kind's word. The cast is needed because
    // `std::toupper` is undefined for negative characters.
    className[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(className[0])));
    return std::string(kind->package) + '.' + className + '.' + className;
}

std::string getObjectRealClassName(std::string_view objectName)
{
    const auto path = getObjectClassPath(objectName);
    // Without a dot, `rfind` gives `npos`, and adding 1 wraps it to 0, so an empty path stays
    // empty.
    return path.substr(path.rfind('.') + 1);
}

std::string getResClassURL(std::string_view resName)
{
    const auto* kind = findKind(resName);
    if (!kind)
        return "";
    // "scene5" gives "res/player/scene/scene5/scene.dat".
    return "res/player/" + std::string(kind->word) + '/' + std::string(resName) + '/' + std::string(kind->file);
}

std::string getResClassLoadMode(std::string_view resName)
{
    return findKind(resName) ? LoadClass::LOAD_TYPE_URLLOADER : "";
}

std::string getAppendantName(std::string_view key) { return objectNameIn(PUB_APPENDANT_LIST, key); }

std::string getFightEffectName(std::string_view key) { return objectNameIn(PUB_FEFFECT_LIST, key); }

}

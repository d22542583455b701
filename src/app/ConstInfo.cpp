/*
 * Holds the edition's settings and answers questions about the platform. The settings are read
 * from a JSON file once, at construction, while the platform questions are passed to
 * `OperatorsAPI` at each call and their answers aren't kept here.
 */
#include "ConstInfo.h"

#include "runtime/data/Json.h"
#include "runtime/files/Files.h"
#include "services/OperatorsAPI.h"

namespace game {

// The other members read `edition`, so it must stay declared before them: members are initialised
// in the order of their declaration.
ConstInfo::ConstInfo()
    : edition(readJson(Files::read(Files::Folder::application, "res/cfg/edition.json").value_or("")))
    , MD5_CHARS_Encode(edition["signingConstant"].toText())
    , MD5_CHARS_Decode(MD5_CHARS_Encode)
    , BASE64_CHARS_Encode(edition["requestAlphabet"].toText())
{
}

std::vector<Value> ConstInfo::realmArr() const { return OperatorsAPI::getInstance().realmArr(); }

std::string ConstInfo::GET_Source() const
{
    return LoadSource.empty() ? OperatorsAPI::getInstance().GET_Source() : LoadSource;
}

std::string ConstInfo::GET_Platform() const { return OperatorsAPI::getInstance().GET_Platform(); }
std::string ConstInfo::GET_PlatformOperators() const { return OperatorsAPI::getInstance().GET_PlatformOperators(); }
std::string ConstInfo::GET_LanguageVar() const { return OperatorsAPI::getInstance().GET_LanguageVar(); }
int ConstInfo::Get_AppID() const { return OperatorsAPI::getInstance().Get_AppID(); }
std::string ConstInfo::Get_AppKey() const { return OperatorsAPI::getInstance().Get_AppKey(); }

bool ConstInfo::isIOS() const
{
    // True on Android as well, despite the name.
    const auto platform = GET_Platform();
    return platform == platform_IOS || platform == platform_Android;
}

}

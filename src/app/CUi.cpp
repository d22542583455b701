#include "CUi.h"

#include "ConstInfo.h"
#include "ModuleName.h"
#include "ShellNames.h"

namespace game {

CUi::CUi()
    : STAGE_WIDTH(static_cast<int>(ConstInfo::getInstance().STAGEW))
    , STAGE_HEIGHT(static_cast<int>(ConstInfo::getInstance().STAGEH))
{
}

void CUi::release()
{
    removeEnterFrame();
    opening = nullptr;
}

void CUi::startEnterFrame()
{
    if (isOpen())
        BasePatterns::startEnterFrame();
}

void CUi::AddListener(const std::string& module, const std::string& notice, const Notice::Listener& listener)
{
    Notice::getInstance().AddListener(module, notice, listener);
}

void CUi::RemoveListener(const std::string& module, const std::string& notice, const Notice::Listener& listener)
{
    Notice::getInstance().RemoveListener(module, notice, listener);
}

void CUi::getUserInfo(
    const std::string& type, const std::string& nodePath, const Handler<const Value&>& onAnswer, const std::string& uid)
{
    if (isOpen())
        SetNotice(ModuleName::shell, ShellEventType::GetUserData, make<AskDataItem>(type, nodePath, onAnswer, uid));
}

}

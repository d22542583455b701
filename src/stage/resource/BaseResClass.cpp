#include "BaseResClass.h"

#include "stage/ObjectPool.h"
#include "stage/Releaser.h"

namespace game {

void BaseResClass::overWriteParam(const std::string& name, const Value& data, const Ready& ready)
{
    BaseResClassOverWriteParam(name, data, ready);
}

void BaseResClass::BaseResClassOverWriteParam(
    const std::string& name, const Value& data, const Ready& ready, bool callBackNow)
{
    className = name;
    inPutData = data;
    callBack = ready;
    if (callBackNow)
        CallBackFun();
}

void BaseResClass::CallBackFun()
{
    const auto name = className; // who hears of it may release the resource
    std::exchange(callBack, {})(name);
}

void BaseResClass::Release()
{
    Releaser::ReleaseData(std::exchange(inPutData, {}));
    className.clear();
    callBack = {};
    ObjectPool::ReturnObject(Ref(this));
}

}

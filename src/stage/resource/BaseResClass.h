#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Holds what a resource file has brought, for all objects that use it. */
class BaseResClass : public Object {
public:
    /** Gets the name of the resource that is ready. */
    using Ready = Handler<const std::string&>;

    /** Takes the resource over and makes it ready within this call. Each kind has its own way. */
    virtual void overWriteParam(const std::string& name, const Value& data, const Ready& ready);
    virtual void Release();

    /** Each entry of the file by its name; its "data" is ready for use. */
    const Value& getResClassData() const { return inPutData; }

protected:
    void BaseResClassOverWriteParam(
        const std::string& name, const Value& data, const Ready& ready, bool callBackNow = true);
    /** Tells, once, that the resource is ready. */
    void CallBackFun();

private:
    std::string className; // the resource's name
    Value inPutData;
    Ready callBack;
};

}

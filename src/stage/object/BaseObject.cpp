/*
 * Stores an object's identity and separates work done in every frame from work done in every play
 * step. Only play steps and the camera lens are passed on to children.
 */
#include "BaseObject.h"

#include "stage/Releaser.h"

namespace game {

void BaseObject::overWriteParam(
    const std::string& tag, const std::string& className, BDisplayObject* parent, const std::string& classTag)
{
    BDOCOverWriteParam(tag, parent);
    this->tag = tag;
    this->className = className;
    this->classTag = classTag;
}

void BaseObject::Release()
{
    if (eventObj.size() > 0) {
        Releaser::ReleaseData(eventObj);
        // An empty record keeps a second Release from handing over the same data.
        eventObj = record();
    }
    BDisplayObjectContainer::Release();
}

void BaseObject::RunFrameFun()
{
    if (thisPointer())
        FrameLoop();
}

void BaseObject::RunPlayFun()
{
    if (!thisPointer())
        return;
    // The object steps before its children, which therefore see its new state.
    PlayLoop();
    BDisplayObjectContainer::RunPlayFun();
}

void BaseObject::setCameraLens(const Rectangle& lens)
{
    cameraLens = lens;
    runChildFun(&BaseObject::setCameraLens, lens);
}

}

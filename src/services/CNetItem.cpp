/*
 * Lets go of a request's callbacks and of the caller's request object.
 */
#include "CNetItem.h"

namespace game {

void CNetItem::Destroy()
{
    callBack.clear();
    errorCallBack.clear();
    progressFun.clear();
    if (urlRequest)
        urlRequest->url.clear();
    urlRequest = nullptr;
}

}

/*
 * Empties a finished request, which lets go of its handlers and bytes.
 */
#include "FileItem.h"

namespace game {

void FileItem::Release()
{
    type.clear();
    path.clear();
    successFun = {};
    errorFun = {};
    data = nullptr;
    directory.clear();
}

}

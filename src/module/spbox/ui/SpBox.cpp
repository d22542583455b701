#include "SpBox.h"

#include "module/spbox/stateswitch/switchSpBox.h"

namespace game {

void SpBox::init()
{
    if (isOpen())
        return;
    CUi::init();
    refresh();
}

void SpBox::refresh()
{
    if (const auto object = switchSpBox::getInstance().displayObj)
        add(object);
}

void SpBox::release()
{
    if (!isOpen())
        return;
    switchSpBox::getInstance().displayObj = nullptr;
    removeAll();
    CUi::release();
}

}

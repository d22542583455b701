#include "ViewItem.h"

namespace game {

namespace {

/** Sets a flag for its own lifetime. */
class Raised {
public:
    explicit Raised(bool& flag)
        : flag(flag)
    {
        flag = true;
    }
    ~Raised() { flag = false; }

private:
    bool& flag;
};

}

ViewItem::ViewItem(const std::string& name, const Ref<CUi>& instance, int pow, ViewContain& contain)
    : name(name)
    , instance(instance)
    , pow(pow)
    , contain(contain)
{
    if (name.empty() || !instance)
        throw Error("init ViewItem error!");
}

void ViewItem::setState(State next)
{
    wanted = next;
    // A closing screen may post notices whose listeners try to close it again.
    if (isChanging || next == now || (now == STATE_CLOSE && next == STATE_SLEEP))
        return;
    const Raised changing(isChanging);
    if (next == STATE_CLOSE)
        instance->release();
    else if (next == STATE_SLEEP)
        instance->fallAsleep();
    else if (now == STATE_SLEEP)
        instance->awaken();
    else
        instance->init();
    now = next;
}

}

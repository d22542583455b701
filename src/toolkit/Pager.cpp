/*
 * Arrow taps and completed swipes both end in the same turning step, which looks for the next key
 * that isn't passed over and reports its index. The page itself is not changed here. The owner
 * answers the signal by showing the new page and setting the keys again, which also renews the
 * neighbours' names for the next swipe.
 */
#include "Pager.h"

#include "app/ConstInfo.h"
#include "services/Drawing.h"
#include "services/SoundManager.h"

namespace game {

Pager::Pager(const Ref<Sprite>& page)
    : page(page)
{
    slide->Init({ page->x, page->y });
    slide->setSize({ page->width(), page->height() });
    slide->y = page->y;
    slide->addEventListener(SlideChangeShow::FLYING, handler(this, &Pager::onFlying));
    add(slide);
    addArrow("pre", "CPublic_but_yellowPre", 85, -1);
    addArrow("next", "CPublic_but_yellowNext", 0, 1);
    arrows->visible = false;
    add(arrows);
}

void Pager::addArrow(const std::string& name, const std::string& art, double fromRight, int step)
{
    const auto arrow = BaseFun::GetObjByClassName(art);
    arrow->name = name;
    arrow->x = ConstInfo::getInstance().STAGEW - fromRight - arrow->width();
    arrow->y = 1;
    arrow->onTap.add(handler(this, &Pager::turn, step));
    arrows->add(arrow);
}

void Pager::setKeys(const std::vector<std::string>& newKeys, int newIndex, const NameOf& nameOf)
{
    keys = newKeys;
    index = newIndex;
    arrows->visible = keys.size() > 1;
    slide->setItem(arrows->visible ? page : nullptr);
    if (!arrows->visible)
        return;
    // Painted names are kept by their key, and the same key has another name in another lord's list.
    const auto before = nameOf(keys[wrapped(index - 1)]), behind = nameOf(keys[wrapped(index + 1)]);
    slide->setTipArr({ { { before, before }, { behind, behind } } });
}

void Pager::turn(int step)
{
    SoundManager::getInstance().PlaySound("CSound_changePage");
    // Tries every other key once at most. With four keys at index 3, a step forward tries 0, then
    // 1, then 2. If all are passed over, the index stays and is still reported.
    for (int tried = 1; tried < std::ssize(keys); ++tried)
        if (const int next = wrapped(index + tried * step); !isPassedOver || !isPassedOver(keys[next])) {
            index = next;
            break;
        }
    onTurn(index);
}

void Pager::onFlying()
{
    // The slide also reports flights that don't change the page; those must not turn it.
    if (slide->isPageChange())
        turn(slide->direction() ? 1 : -1);
}

int Pager::wrapped(int place) const
{
    const int count = std::ssize(keys);
    // The remainder of a negative number is negative in C++, hence the second one: with 5 keys, -1
    // gives -1, then 4. The list must not be empty, as that would divide by 0.
    return (place % count + count) % count;
}

}

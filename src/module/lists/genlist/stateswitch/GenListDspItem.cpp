/*
 * Resets and duplicates the list's options, giving a duplicate its own lists and records so that a
 * change in one set does not show in the other.
 */
#include "GenListDspItem.h"

#include "app/ConstInfo.h"

namespace game {

namespace {

// Recurses through nested lists and records; any other value is returned as it is.
Value ownCopyOf(const Value& value)
{
    if (!value.isList() && !value.isRecord())
        return value;
    const auto copied = value.isList() ? list() : record();
    for (const auto& [name, element] : value.fields())
        copied.set(name, ownCopyOf(element));
    return copied;
}

}

bool GenListStyle::isOwnList() const { return UID == ConstInfo::getInstance().uid; }

void GenListDspItem::clearStyle()
{
    static_cast<GenListStyle&>(*this) = {};
    UID = ConstInfo::getInstance().uid;
}

Ref<GenListDspItem> GenListDspItem::clone() const
{
    const auto twin = make<GenListDspItem>();
    // The assignment leaves lists and records shared, so the loop replaces them. A new `Value`
    // option must be added to the loop as well.
    auto& style = static_cast<GenListStyle&>(*twin) = *this;
    for (auto* shared : { &style.openerParamsArr, &style.switch_showTheseGens, &style.switch_showTheseConfGens,
             &style.switch_showByQuality, &style.switch_showGensByChapter, &style.switch_showCity,
             &style.switch_showMaster, &style.switch_hideGensById, &style.switch_hideGensByConfId,
             &style.control_defalutSelectGens, &style.control_noDoGens, &style.control_noDoGensTip })
        *shared = ownCopyOf(*shared);
    return twin;
}

}

/*
 * Keeps each record as a JSON file in the storage folder, and tells a missing record from an
 * unreadable or a damaged one.
 */
#include "LocalStore.h"

#include "Files.h"
#include "runtime/data/Json.h"

namespace rt::LocalStore {

namespace {

constexpr auto folder = Files::Folder::storage;

std::string pathOf(const std::string& name) { return "store/" + name + ".json"; }

}

Content read(const std::string& name)
{
    // `isMissing` is also true without a storage folder, so this must come first, or the record
    // would seem merely empty.
    if (Files::place(folder).empty())
        return {};
    if (Files::isMissing(folder, pathOf(name)))
        return { record() };
    const auto text = Files::read(folder, pathOf(name));
    if (!text)
        return {};
    if (const auto known = readJson(*text); known.isRecord())
        return { known };
    // If the damaged file can't be moved away, the record is absent, not empty.
    return Files::setAside(folder, pathOf(name)) ? Content { record(), true } : Content {};
}

bool write(const std::string& name, const Value& record)
{
    return Files::write(folder, pathOf(name), writeJson(record));
}

}

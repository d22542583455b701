#include "LocalStore.h"

#include "Files.h"
#include "runtime/data/Json.h"

namespace rt::LocalStore {

namespace {

constexpr auto folder = Files::Folder::storage;

std::string pathOf(const std::string& name) { return "store/" + name + ".json"; }

}

Value read(const std::string& name)
{
    if (Files::place(folder).empty())
        return {};
    const auto text = Files::exists(folder, pathOf(name)) ? Files::read(folder, pathOf(name)) : std::nullopt;
    const auto known = readJson(text.value_or(""));
    return known.isRecord() ? known : record();
}

bool write(const std::string& name, const Value& record)
{
    return Files::write(folder, pathOf(name), writeJson(record));
}

}

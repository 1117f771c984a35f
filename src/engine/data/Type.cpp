/*
 * Holds the register of types that can be looked up by name. A type enters it at its registration,
 * and the function that fills its table waits in `undescribed` until `describeNow` or
 * `describeAll` runs it, once.
 */
#include "engine/data/Type.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace engine {
namespace {

struct KnownTypes {
    struct Undescribed {
        TypeInfo* info;
        void (*describe)();
    };
    std::vector<Undescribed> undescribed;
    std::vector<const TypeInfo*> all;
    std::unordered_map<std::string_view, const TypeInfo*> byName;
};

// Made at the first call, so static objects may register in whatever order; never deleted, so it
// outlasts them too.
KnownTypes& knownTypes() {
    static KnownTypes& types = *new KnownTypes;
    return types;
}

}  // namespace

detail::Registration::Registration(TypeInfo& info, std::string_view name, void (*describe)()) {
    KnownTypes& types = knownTypes();
    info.name = name;
    if (!types.byName.emplace(name, &info).second)
        throw std::logic_error("two types are called \"" + std::string(name) + "\"");
    types.all.push_back(&info);
    types.undescribed.push_back({&info, describe});
}

void detail::describeNow(TypeInfo& info) {
    auto& waiting = knownTypes().undescribed;
    const auto found =
        std::find_if(waiting.begin(), waiting.end(), [&](const auto& each) { return each.info == &info; });
    if (found == waiting.end()) return;
    const auto describe = found->describe;
    // It leaves the list before it runs: describing may come back here for a base and shift the
    // list, which is also why the function was copied.
    waiting.erase(found);
    describe();
}

// Looks at the list anew each round, since one description can take out several entries.
void detail::describeAll() {
    while (!knownTypes().undescribed.empty()) describeNow(*knownTypes().undescribed.back().info);
}

const FieldRow* TypeInfo::field(std::string_view wanted) const {
    for (const FieldRow& row : fields)
        if (row.name == wanted) return &row;
    return nullptr;
}

// The first match wins; as a type's own rows precede those of its base, it can replace a message
// of the base.
const MessageRow* TypeInfo::message(Name wanted) const {
    for (const MessageRow& row : messages)
        if (row.name == wanted) return &row;
    return nullptr;
}

const TypeInfo* TypeInfo::named(std::string_view name) {
    const auto& types = knownTypes().byName;
    const auto found = types.find(name);
    return found == types.end() ? nullptr : found->second;
}

const std::vector<const TypeInfo*>& TypeInfo::all() { return knownTypes().all; }

}  // namespace engine

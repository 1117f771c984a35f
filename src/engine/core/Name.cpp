/*
 * Numbers each distinct text: the constructor looks it up and stores it when new, and `text()`
 * uses the number as an index.
 */
#include "engine/core/Name.h"

#include <deque>
#include <unordered_map>

namespace engine {
namespace {

struct NameTable {
    std::deque<std::string> texts{""};  // a deque: the map's keys point into it
    std::unordered_map<std::string_view, std::uint32_t> ids{{"", 0}};
};

NameTable& nameTable() {
    static NameTable& table = *new NameTable;
    return table;
}

}  // namespace

Name::Name(std::string_view text) {
    NameTable& table = nameTable();
    const auto found = table.ids.find(text);
    if (found != table.ids.end()) {
        id_ = found->second;
        return;
    }
    id_ = std::uint32_t(table.texts.size());
    // The key must view the stored copy, which `emplace_back` returns, since the caller's text may
    // be gone later.
    table.ids.emplace(table.texts.emplace_back(text), id_);
}

const std::string& Name::text() const { return nameTable().texts[id_]; }

}  // namespace engine

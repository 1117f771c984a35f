#include "toolkit/io/data/QZDataSet.h"

#include "engine/core/Log.h"

namespace Tessera {

QZDataSet::QZDataSet(const game::JsonValue& table, bool markReadOnly) {
    QZDataSet::DecodeFromCollection(table);
    QZDataSet::setReadOnly(markReadOnly);
}

void QZDataSet::Add(const std::string& key, QZDataRecord::Data value) {
    values[key] = std::make_shared<QZDataRecord>(std::move(value));
}

QZDataElement::Shared QZDataSet::GetValue(const std::string& key) const {
    if (const Shared* found = values.find(key)) return *found;
    throw std::out_of_range("the set has no \"" + key + "\"");
}

game::JsonValue QZDataSet::EncodeToCollection() const {
    game::JsonValue::Table table, items;
    for (const auto& [key, element] : values) items[key] = element->EncodeToCollection();
    table["type"] = Type;
    table["items"] = std::move(items);
    return table;
}

void QZDataSet::DecodeFromCollection(const game::JsonValue& table) {
    const auto* items = table["items"].as<game::JsonValue::Table>();
    if (!items) throw std::invalid_argument("the set has no table of \"items\"");
    for (const auto& [key, item] : *items) Add(key, HashtableToElement(item));
}

void QZDataSet::setReadOnly(bool value) {
    if (!value && ReadOnly()) engine::log::error("Cannot mark a readonly QZDataSet as not readonly.");
    if (!value) return;
    QZDataElement::setReadOnly(true);
    for (const auto& [key, element] : values) element->setReadOnly(true);
}

}  // namespace Tessera

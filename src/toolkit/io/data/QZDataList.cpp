/*
 * Turns a list into a JSON table and back, and guards its indexes. Both directions recurse through
 * the elements, so nested collections are handled by their own classes.
 */
#include "toolkit/io/data/QZDataList.h"

#include "toolkit/io/data/QZDataSet.h"

namespace Tessera {

void QZDataList::RemoveAt(int index) { values.erase(values.begin() + std::ptrdiff_t(checked(index))); }

std::size_t QZDataList::checked(int index) const {
    // Negative numbers must be caught before the cast, which would turn them into huge positions.
    if (index < 0 || index >= Count()) throw std::out_of_range("the list has no element " + std::to_string(index));
    return std::size_t(index);
}

game::JsonValue QZDataList::EncodeToCollection() const {
    game::JsonValue::List items;
    for (const Shared& element : values) items.push_back(element->EncodeToCollection());
    game::JsonValue::Table table;
    table["type"] = Type;
    table["items"] = std::move(items);
    return table;
}

void QZDataList::DecodeFromCollection(const game::JsonValue& table) {
    const auto* items = table["items"].as<game::JsonValue::List>();
    if (!items) throw std::invalid_argument("the list has no list of \"items\"");
    // Items are added one by one, so when a bad one throws, those before it are already in the
    // list.
    for (const game::JsonValue& item : *items) Add(HashtableToElement(item));
}

void QZDataList::setReadOnly(bool value) {
    // The mark cannot be taken back, so false has nothing to pass on to the elements.
    if (!value) return;
    QZDataElement::setReadOnly(true);
    for (const Shared& element : values) element->setReadOnly(true);
}

}  // namespace Tessera

#pragma once
#include <algorithm>
#include <vector>

#include "toolkit/io/data/QZDataCollection.h"

namespace Tessera {

/// Elements in a row: {"type":"Array","items":[{"type":"Int","data":"1"}]}.
class QZDataList : public QZDataCollectionBy<int> {
public:
    static constexpr const char* Type = "Array";

    QZDataList() = default;
    explicit QZDataList(const game::JsonValue& table) { QZDataList::DecodeFromCollection(table); }

    int Count() const override { return int(values.size()); }
    /// Looks for this very element, not for an equal one.
    bool Contains(const Shared& element) const { return std::ranges::find(values, element) != values.end(); }

    void Add(Shared element) { values.push_back(std::move(element)); }
    void Add(QZDataRecord::Data value) { values.push_back(std::make_shared<QZDataRecord>(std::move(value))); }
    void RemoveAt(int index);
    Shared GetValue(const int& index) const override { return values[checked(index)]; }

    game::JsonValue EncodeToCollection() const override;
    /// Adds the elements of the table behind those that the list has.
    void DecodeFromCollection(const game::JsonValue& table) override;
    /// Marks the list and every element that is in it now.
    void setReadOnly(bool value) override;

private:
    std::size_t checked(int index) const;

    std::vector<Shared> values;
};

}  // namespace Tessera

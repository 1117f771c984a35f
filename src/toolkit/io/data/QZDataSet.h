#pragma once
#include <ranges>

#include "toolkit/io/data/QZDataCollection.h"

namespace Tessera {

/// Elements by name: {"type":"Dictionary","items":{"speed":{"type":"Float","data":"2.5"}}}.
class QZDataSet : public QZDataCollectionBy<std::string> {
public:
    static constexpr const char* Type = "Dictionary";

    QZDataSet() = default;
    explicit QZDataSet(const game::JsonValue& table, bool markReadOnly = false);

    int Count() const override { return int(values.size()); }
    bool Contains(const std::string& key) const { return values.contains(key); }
    auto GetKeys() const { return std::views::keys(values); }
    auto GetValues() const { return std::views::values(values); }

    /// Replaces the element that has this key, if there is one.
    void Add(const std::string& key, Shared element) { values[key] = std::move(element); }
    void Add(const std::string& key, QZDataRecord::Data value);
    void RemoveValue(const std::string& key) { values.erase(key); }
    void Clear() { values.clear(); }

    Shared GetValue(const std::string& key) const override;
    /// The other way round from `Add`, for code that goes through its fields with either.
    template <class T>
    void Get(const std::string& key, T& into) const {
        if constexpr (std::is_convertible_v<T, Shared>)
            into = node<typename T::element_type>(key);
        else if constexpr (std::is_same_v<T, std::string>)
            into = GetString(key).value_or("");
        else
            into = GetRecord(key)->Get<T>();
    }

    game::JsonValue EncodeToCollection() const override;
    /// Keys that the table does not have stay.
    void DecodeFromCollection(const game::JsonValue& table) override;
    /// Marks the set and every element that is in it now.
    void setReadOnly(bool value) override;

private:
    engine::OrderedMap<std::string, Shared> values;
};

}  // namespace Tessera

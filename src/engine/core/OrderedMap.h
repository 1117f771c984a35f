#pragma once
#include <cstddef>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

/// A hash map that is walked in the order in which its keys came. Removing costs a walk.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    Value* find(const Key& key) {
        const auto place = places_.find(key);
        return place == places_.end() ? nullptr : &entries_[place->second].second;
    }
    const Value* find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }
    bool contains(const Key& key) const { return places_.count(key) != 0; }

    /// A new key goes to the end; a known one keeps its place.
    Value& operator[](const Key& key) {
        const auto [place, isNew] = places_.try_emplace(key, entries_.size());
        if (isNew) entries_.emplace_back(key, Value());
        return entries_[place->second].second;
    }

    void erase(const Key& key) {
        const auto found = places_.find(key);
        if (found == places_.end()) return;
        const size_t gap = found->second;
        places_.erase(found);
        entries_.erase(entries_.begin() + gap);
        for (size_t i = gap; i < entries_.size(); ++i) places_[entries_[i].first] = i;
    }

    void clear() { entries_.clear(), places_.clear(); }
    size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }

private:
    std::vector<Entry> entries_;
    std::unordered_map<Key, size_t> places_;
};

}  // namespace engine

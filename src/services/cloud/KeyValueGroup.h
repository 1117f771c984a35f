#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Several values of the player store that go to the cloud as one text.
struct KeyValueGroup {
    struct KeyValue {
        std::string key, value;
    };

    std::string groupKey;
    std::vector<KeyValue> groupedKeyValues;

    /// Leaves out what the player store does not know.
    void storeKeyAndValue(std::string_view key);

    std::string toJson() const;
    /// Nothing if the text is no such group.
    static std::optional<KeyValueGroup> fromJson(std::string_view text);
};

}  // namespace game

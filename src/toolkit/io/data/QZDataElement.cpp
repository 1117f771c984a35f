#include "toolkit/io/data/QZDataElement.h"

#include "toolkit/io/data/QZDataList.h"
#include "toolkit/io/data/QZDataSet.h"

namespace Tessera {

namespace {

/// Counts how far down the decoding is: a table from outside must not use up the stack.
struct DecodingDepth {
    static constexpr int kDeepest = 64;
    static inline int now = 0;

    DecodingDepth() {
        if (now == kDeepest) throw std::invalid_argument("the data is nested too deeply");
        ++now;
    }
    ~DecodingDepth() { --now; }
};

}  // namespace

QZDataElement::Shared QZDataElement::HashtableToElement(const game::JsonValue& table) {
    if (!table.as<game::JsonValue::Table>()) throw std::invalid_argument("an item is not a table");
    const DecodingDepth depth;
    const std::string* type = table["type"].as<std::string>();
    if (type && *type == QZDataSet::Type) return std::make_shared<QZDataSet>(table);
    if (type && *type == QZDataList::Type) return std::make_shared<QZDataList>(table);
    return std::make_shared<QZDataRecord>(QZDataRecord::FromHashtable(table));
}

}  // namespace Tessera

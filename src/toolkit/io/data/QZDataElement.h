#pragma once
#include <memory>
#include <stdexcept>

#include "foundation/collections/JsonValue.h"

namespace Tessera {

/// A node of a tree of typed values that goes to JSON and back: a record, a set or a list. All that is asked of it in
/// vain is thrown: std::out_of_range for what is missing, std::invalid_argument for what is of another kind or form.
class QZDataElement {
public:
    using Shared = std::shared_ptr<QZDataElement>;

    virtual ~QZDataElement() = default;

    /// A set, a list or a record, as its "type" says.
    static Shared HashtableToElement(const game::JsonValue& table);

    virtual game::JsonValue EncodeToCollection() const = 0;
    virtual void DecodeFromCollection(const game::JsonValue& table) = 0;

    /// The mark only tells; it hinders nothing. Once set it stays.
    bool ReadOnly() const { return readOnly; }
    virtual void setReadOnly(bool value) { readOnly |= value; }

private:
    bool readOnly = false;
};

}  // namespace Tessera

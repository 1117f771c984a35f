/*
 * Gives collections typed access to their children. A subclass supplies GetValue for its kind of
 * key; the getters pass its result through node, which casts the child or throws, and the getters
 * for plain values then read from the record found.
 */
#pragma once
#include "toolkit/io/data/QZDataRecord.h"

namespace Tessera {

// Only declared here, because the list's own header includes this one. Code that calls GetSet or
// GetList needs the full class for the cast.
class QZDataList;
class QZDataSet;

/// A node that has children.
class QZDataCollection : public QZDataElement {
public:
    virtual int Count() const = 0;
};

/// The typed reads of a collection whose children are found by a `Key`.
template <class Key>
class QZDataCollectionBy : public QZDataCollection {
public:
    virtual Shared GetValue(const Key& key) const = 0;

    std::shared_ptr<QZDataCollection> GetCollection(const Key& key) const { return node<QZDataCollection>(key); }
    std::shared_ptr<QZDataSet> GetSet(const Key& key) const { return node<QZDataSet>(key); }
    std::shared_ptr<QZDataList> GetList(const Key& key) const { return node<QZDataList>(key); }
    std::shared_ptr<QZDataRecord> GetRecord(const Key& key) const { return node<QZDataRecord>(key); }
// For the kind Int this makes GetInt(key), which is GetRecord(key)->GetInt().
#define QZ_GETTER(name, type) \
    type Get##name(const Key& key) const { return GetRecord(key)->Get##name(); }
    QZ_DATA_KINDS(QZ_GETTER)
#undef QZ_GETTER

protected:
    template <class Node>
    std::shared_ptr<Node> node(const Key& key) const {
        if (auto found = std::dynamic_pointer_cast<Node>(GetValue(key))) return found;
        throw std::invalid_argument("the element is another kind of node");
    }
};

}  // namespace Tessera

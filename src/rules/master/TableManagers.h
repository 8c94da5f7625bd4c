#pragma once
// The shapes of the game's tables. A fill replaces the content and builds every index at once; the rows of the fill
// before stay alive until the next one, so a pointer to a row may be held from login to login.

#include <algorithm>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/Log.h"
#include "rules/master/MasterRecords.h"

namespace Olvo::Master {

// Rows in table order.
template <class T>
using Rows = std::vector<const T*>;

template <class T>
class Table {
public:
    using Row = T;

    explicit Table(const char* name) : name(name) {}
    Table(const Table&) = delete;

    const char* GetName() const { return name; }  // of the record: "ExpansionCost"

protected:
    ~Table() = default;

    const List<T>& Keep(List<T> rows) {
        previous = std::move(current);
        current = std::move(rows);
        return current;
    }

    List<T> current;

private:
    const char* name;
    List<T> previous;
};

// The rows as they came.
template <class T>
class ArrayDataManager : public Table<T> {
public:
    using Table<T>::Table;
    void SetRows(List<T> rows) { this->Keep(std::move(rows)); }
    const List<T>& GetRows() const { return this->current; }
};

// Finds the place of a row by its key: open addressing over places, since the rows hold their keys themselves.
class PlaceIndex {
public:
    void Renew(size_t count) {
        size_t size = 4;
        while (size < count * 2) size *= 2;
        slots.assign(size, 0);
    }

    // The slot of the row for which `isIt(place)` holds, else the free slot where it belongs. Holds place + 1.
    template <class IsIt>
    uint32_t& Slot(size_t hash, IsIt isIt) {
        const size_t mask = slots.size() - 1;
        size_t at = (hash * 0x9E3779B97F4A7C15u >> 32) & mask;
        while (slots[at] && !isIt(slots[at] - 1)) at = (at + 1) & mask;
        return slots[at];
    }

private:
    std::vector<uint32_t> slots = {0, 0};
};

// Rows by a key.
template <class T, class K, class Hash = std::hash<K>>
class DictionaryDataManager : public Table<T> {
public:
    using Predicate = bool (*)(const T&);
    using KeySelector = K (*)(const T&);

    DictionaryDataManager(const char* name, KeySelector keySelector, Predicate predicate = nullptr)
        : Table<T>(name), keySelector(keySelector), predicate(predicate) {}

    // A key that occurs twice keeps its last row, at the place of the first. In the packed tables that is a bug.
    void SetRows(List<T> newRows) {
        const List<T>& all = this->Keep(std::move(newRows));
        rows.clear();
        rows.reserve(all.size());
        places.Renew(all.size());
        for (const T& row : all) {
            if (predicate && !predicate(row)) continue;
            uint32_t& place = Place(keySelector(row));
            if (place == 0) {
                rows.push_back(&row);
                place = uint32_t(rows.size());
                continue;
            }
            rows[place - 1] = &row;
            if (!filled) Log::Error("Duplicate key in the table ", this->GetName());
        }
        filled = true;
        OnInitialized();
    }

    bool ContainsKey(const K& key) const { return Find(key) != nullptr; }
    const Rows<T>& GetValues() const { return rows; }
    int GetCount() const { return int(rows.size()); }

protected:
    virtual void OnInitialized() {}

    const T* Find(const K& key) const {
        const uint32_t place = Place(key);
        return place ? rows[place - 1] : nullptr;
    }

private:
    uint32_t& Place(const K& key) const {
        return places.Slot(Hash()(key), [&](uint32_t place) { return keySelector(*rows[place]) == key; });
    }

    KeySelector keySelector;
    Predicate predicate;
    bool filled = false;
    Rows<T> rows;
    mutable PlaceIndex places;
};

template <class T>
class IdDataManager : public DictionaryDataManager<T, int> {
public:
    explicit IdDataManager(const char* name, bool (*predicate)(const T&) = nullptr)
        : DictionaryDataManager<T, int>(
              name, [](const T& row) { return int(row.id); }, predicate) {}

    // Null when there is none.
    const T* FindById(int id) const {
        const T* row = this->Find(id);
        if (!row) Log::Warning(this->GetName(), " is not found by id [", id, "]");
        return row;
    }
};

// Only the rows that are switched on.
template <class T>
class IdEnabledDataManager : public IdDataManager<T> {
public:
    explicit IdEnabledDataManager(const char* name)
        : IdDataManager<T>(name, [](const T& row) { return row.enabled; }) {}
};

// The rows that are switched on, ascending by a number.
template <class T>
class EnabledSortedDataManager : public Table<T> {
public:
    EnabledSortedDataManager(const char* name, int32_t T::*order) : Table<T>(name), order(order) {}

    void SetRows(List<T> newRows) {
        values.clear();
        for (const T& row : this->Keep(std::move(newRows)))
            if (row.enabled) values.push_back(&row);
        std::stable_sort(values.begin(), values.end(),
                         [this](const T* a, const T* b) { return a->*order < b->*order; });
    }

    const Rows<T>& GetValues() const { return values; }

private:
    int32_t T::*order;
    Rows<T> values;
};

// An element of each row, by group.
template <class T, class E>
class GroupedConvDataManager : public Table<T> {
public:
    using ElementSelector = E (*)(const T&);
    using Predicate = bool (*)(const T&);

    GroupedConvDataManager(const char* name, ElementSelector elementSelector, Predicate predicate = nullptr)
        : Table<T>(name), elementSelector(elementSelector), predicate(predicate) {}

    void SetRows(List<T> newRows) {
        values.Clear();
        for (const T& row : this->Keep(std::move(newRows)))
            if (!predicate || predicate(row)) values[row.groupId].push_back(elementSelector(row));
    }

    const Map<std::vector<E>>& GetValues() const { return values; }

    // Empty when there is no such group.
    const std::vector<E>& GetByGroupId(int groupId) const {
        static const std::vector<E> NONE;
        if (const std::vector<E>* group = values.Find(groupId)) return *group;
        Log::Warning("GroupId: [", groupId, "] is not found in ", this->GetName(), " ");
        return NONE;
    }

private:
    ElementSelector elementSelector;
    Predicate predicate;
    Map<std::vector<E>> values;
};

template <class T>
class GroupedDataManager : public GroupedConvDataManager<T, const T*> {
public:
    explicit GroupedDataManager(const char* name, bool (*predicate)(const T&) = nullptr)
        : GroupedConvDataManager<T, const T*>(
              name, [](const T& row) { return &row; }, predicate) {}
};

}  // namespace Olvo::Master

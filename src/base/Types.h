/*
 * Gives records strings, lists, maps and pointers that can tell null from empty and still be read
 * without a check. Str, List and Map hold a flag for this beside their contents, and count as null
 * only while the flag is off and they have no contents. Rec answers access through a null pointer
 * with a stand-by record of its type.
 */
#pragma once
// The member types of records that travel as JSON. Str, List, Map and Rec may be null:
// they are written as null and behave as empty.

#include <algorithm>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "base/BlankWatch.h"

namespace Olvo {

using Bytes = std::vector<uint8_t>;

// A time that never ends, in Unix milliseconds.
constexpr int64_t NEVER = INT64_MAX;

// The text is tested besides the flag because functions of std::string, such as append, change it
// without setting `given`. Str("") is empty but not null, while a null char pointer makes a null
// Str.
class Str : public std::string {
public:
    Str() = default;
    Str(const char* text) : std::string(text ? text : ""), given(text != nullptr) {}
    Str(std::string text) : std::string(std::move(text)), given(true) {}
    Str(std::string_view text) : std::string(text), given(true) {}

    bool IsNull() const { return !given && empty(); }
    void SetNull() {
        clear();
        given = false;
    }
    void Set(std::string_view text) {
        // The copy is made first, so the view may point into this very string.
        std::string::operator=(std::string(text));
        given = true;
    }

private:
    bool given = false;
};

// As with Str, push_back and the like do not set the flag, but a list with items is never null.
// One built from a vector counts as given even when that is empty.
template <class T>
class List : public std::vector<T> {
public:
    List() = default;
    List(std::initializer_list<T> items) : std::vector<T>(items), given(true) {}
    List(std::vector<T> items) : std::vector<T>(std::move(items)), given(true) {}
    static List Empty() {
        List list;
        list.given = true;
        return list;
    }

    bool IsNull() const { return !given && this->empty(); }
    void SetNull() {
        this->clear();
        given = false;
    }
    void SetGiven() { given = true; }

    bool Has(const T& item) const { return std::find(this->begin(), this->end(), item) != this->end(); }

private:
    bool given = false;
};

// Values by whole-number key, in order of insertion.
template <class T>
class Map {
public:
    using Entry = std::pair<int32_t, T>;

    Map() = default;
    Map(std::initializer_list<Entry> items) : given(true) {
        // A repeated key keeps its first place and takes the last value: {1, a}, {2, b}, {1, c}
        // gives 1 with c, then 2 with b.
        for (const Entry& item : items) (*this)[item.first] = item.second;
    }
    static Map Empty() {
        Map map;
        map.given = true;
        return map;
    }

    bool IsNull() const { return !given && entries.empty(); }
    void SetNull() {
        Clear();
        given = false;
    }
    void SetGiven() { given = true; }

    size_t Size() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }
    bool Has(int32_t key) const { return Find(key) != nullptr; }

    // The pointer holds only until the next insertion or removal, which can move the entries.
    T* Find(int32_t key) {
        size_t at = IndexOf(key);
        return at == NONE ? nullptr : &entries[at].second;
    }
    const T* Find(int32_t key) const { return const_cast<Map*>(this)->Find(key); }

    T Get(int32_t key, T missing = T()) const {
        const T* value = Find(key);
        return value ? *value : missing;
    }

    // Adds a default value for a missing key, so even a mere look makes the map longer and no
    // longer null; use Find or Get to read. The reference ends with the next insertion or removal.
    T& operator[](int32_t key) {
        if (T* value = Find(key)) return *value;
        given = true;
        entries.emplace_back(key, T());
        // The index is empty up to 12 entries; the 13th builds it, and later ones are added
        // singly.
        if (!index.empty()) index.emplace(key, entries.size() - 1);
        else if (entries.size() > LINEAR) Reindex();
        return entries.back().second;
    }

    bool Remove(int32_t key) {
        size_t at = IndexOf(key);
        if (at == NONE) return false;
        entries.erase(entries.begin() + at);
        // The entries behind the removed one have moved forward, so all stored positions are
        // rebuilt. From 13 entries to 12 the map returns to the plain walk.
        index.clear();
        if (entries.size() > LINEAR) Reindex();
        return true;
    }

    // Leaves the flag alone: a given map is then empty, not null.
    void Clear() {
        entries.clear();
        index.clear();
    }

    // Change values only through these: another key would leave the index stale and could appear
    // twice.
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    static constexpr size_t NONE = SIZE_MAX;
    static constexpr size_t LINEAR = 12;  // up to here a plain walk is faster than hashing

    size_t IndexOf(int32_t key) const {
        if (!index.empty()) {
            auto found = index.find(key);
            return found == index.end() ? NONE : found->second;
        }
        for (size_t i = 0; i < entries.size(); i++)
            if (entries[i].first == key) return i;
        return NONE;
    }

    void Reindex() {
        for (size_t i = 0; i < entries.size(); i++) index[entries[i].first] = i;
    }

    std::vector<Entry> entries;
    // Place of each key in `entries`; either empty or complete, because IndexOf trusts it alone
    // once it has anything.
    std::unordered_map<int32_t, size_t> index;
    bool given = false;
};

// A shared record. Reading through a null one sees a fresh record with the initial values; writing warns.
template <class T>
class Rec : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Rec() = default;
    Rec(std::shared_ptr<T> other) : std::shared_ptr<T>(std::move(other)) {}

    template <class... A>
    static Rec New(A&&... values) {
        return Rec(std::make_shared<T>(std::forward<A>(values)...));
    }

    bool IsNull() const { return this->get() == nullptr; }
    T* operator->() const { return this->get() ? this->get() : Blank(); }
    T& operator*() const { return *operator->(); }

private:
    // All null records of one type share this object, so a reference to it must not be kept as a
    // record of one's own. T needs a default constructor and assignment for the reset.
    static T* Blank() {
        static T blank;
        static BlankWatch watch(&blank, sizeof blank, typeid(T), [] { blank = T(); });
        watch.Renew();
        return &blank;
    }
};

}  // namespace Olvo

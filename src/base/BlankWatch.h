#pragma once

#include <cstddef>
#include <typeinfo>
#include <vector>

namespace Olvo {

// Watches the record that stands in for all null ones of a type. What is written into it is lost, so that is a warning,
// once for each type. It is noticed at the next use of such a null record, or by CheckAll.
class BlankWatch {
public:
    BlankWatch(const void* blank, size_t size, const std::type_info& type, void (*reset)());
    BlankWatch(const BlankWatch&) = delete;

    void Renew();
    static void CheckAll();  // called by the frame loop

private:
    bool IsWritten() const;

    const void* blank;
    std::vector<char> untouched;  // its bytes
    const std::type_info& type;
    void (*reset)();
    bool hasWarned = false;
    BlankWatch* next;
    static inline BlankWatch* first = nullptr;
};

}  // namespace Olvo

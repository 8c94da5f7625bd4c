#pragma once
// Ref<T> refers to a node or component and empties itself when that dies. A raw pointer is never kept
// over frames; a Ref is. Ref<T> needs no more than a forward declaration of T until it is used.

#include <utility>

namespace Olvo {

class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    struct Block {
        Object* object;
        int refs;
    };
    Block* Share();  // one more reference
    static void Release(Block* block) {
        if (block && --block->refs == 0) Free(block);
    }

private:
    static void Free(Block* block);
    Block* block = nullptr;
};

// What all references have in common: templates fill them without knowing their type.
class AnyRef {
public:
    AnyRef() = default;
    explicit AnyRef(Object* target) : block(target ? target->Share() : nullptr) {}
    AnyRef(const AnyRef& other) : block(other.block) {
        if (block) block->refs++;
    }
    AnyRef(AnyRef&& other) noexcept : block(std::exchange(other.block, nullptr)) {}
    AnyRef& operator=(AnyRef other) noexcept {
        std::swap(block, other.block);
        return *this;
    }
    ~AnyRef() { Object::Release(block); }

protected:
    Object::Block* block = nullptr;
};

template <class T>
class Ref : public AnyRef {
public:
    Ref() = default;
    Ref(T* target) : AnyRef(static_cast<Object*>(target)) {}

    T* Get() const { return block ? static_cast<T*>(block->object) : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
};

// A field that a template may leave empty.
template <class T>
class OptRef : public Ref<T> {
public:
    using Ref<T>::Ref;
    OptRef(const Ref<T>& other) : Ref<T>(other) {}
    OptRef& operator=(T* target) {
        Ref<T>::operator=(Ref<T>(target));
        return *this;
    }
};

}  // namespace Olvo

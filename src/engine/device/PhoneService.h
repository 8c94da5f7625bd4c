#pragma once
// Each service of phones is a narrow interface with one implementation at a time: on a desktop a stand-in that does
// what a player there can expect.  AppStore::Get().Purchase(id)

#include <memory>

namespace Olvo {

template <class Interface>
class PhoneService {
public:
    virtual ~PhoneService() = default;

    static Interface& Get() {
        if (!current) current = Interface::MakeStandIn();
        return *current;
    }
    static void Use(std::unique_ptr<Interface> other) { current = std::move(other); }

private:
    static inline std::unique_ptr<Interface> current;
};

}  // namespace Olvo

#pragma once
// The one way to open a popup, from anywhere above the farm:
//
//     Popups::Show<OrderPopup>();
//     Popups::Show<WarehouseExpandPopup>([this] { Refresh(); });
//
// The template has the name of the class, and what is passed here reaches the popup's `Init`. The answer is the popup,
// also when it has to wait in the stack; it is null while the scene is on its way out, and for a reply that comes after
// its scene has gone.

#include <string_view>
#include <typeindex>

#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/UiPopupBase.h"

namespace Olvo::Popups {

PopupManager* Stack();  // of the scene that is shown; null when it has none or nothing may open there

UiPopupBase* Create(std::string_view templateName);
std::string_view NameOf(std::type_index popupClass);

// For a class that has several templates.
template <class T, class... Data>
T* ShowFrom(std::string_view templateName, Data&&... data) {
    T* popup = dynamic_cast<T*>(Create(templateName));
    if constexpr (sizeof...(Data) > 0 || requires { popup->Init(); }) {
        if (popup) popup->Init(std::forward<Data>(data)...);
    }
    return popup;
}

template <class T, class... Data>
T* Show(Data&&... data) {
    return ShowFrom<T>(NameOf(typeid(T)), std::forward<Data>(data)...);
}

// The first of this class, shown or waiting.
template <class T>
T* Find() {
    const PopupManager* stack = Stack();
    return stack ? stack->GetPopup<T>() : nullptr;
}

// A plain message with a close icon, from a key of the text table or from a finished text.
UiTextButtonPopup* Tell(const char* textKey);
UiTextButtonPopup* TellText(const std::string& text);

}  // namespace Olvo::Popups

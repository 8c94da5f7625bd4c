#pragma once

#include "engine/ui/TextField.h"

namespace Olvo {

// Takes a user id: digits alone while it is edited, in blocks afterwards.
class UiInputUserIdField : public TextField {
public:
    int GetInputId() const { return inputId; }  // 0: none that could be read
    int MaxCharacters() const { return maxCharacters; }

    void Awake() override;

private:
    void Changed(const std::string& typed);
    void Finished(const std::string& typed);

    int32_t maxCharacters = 9;
    int inputId = 0;
    bool isWriting = false;  // the change is our own
    FIELDS(UiInputUserIdField, maxCharacters)
};

}  // namespace Olvo

#pragma once

#include "client/ui/UiToggle.h"

namespace Olvo {

class Image;

// A tab of the main house that leads away from a character's costumes, to another's or to the boosts. It holds its
// click back until a choice that is not saved has been settled.
class UiCostumeTab : public UiToggle {
public:
    void SetCharacter(const Sprite* picture, bool hasNew);

protected:
    void Clicked() override;

private:
    OptRef<Image> face;
    OptRef<Node> newMark;
    FIELDS(UiCostumeTab, face, newMark)
};

}  // namespace Olvo

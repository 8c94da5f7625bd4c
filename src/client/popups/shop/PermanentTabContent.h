/*
 * Declares the tab of permanent offers, which makes ordinary ShopButton cards from one template.
 */
#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class PermanentTabContent : public Component {
public:
    void Awake() override;

private:
    const Template* shopButtonPrefab = nullptr;
    Ref<Node> permanentScrollContent;
    FIELDS(PermanentTabContent, shopButtonPrefab, permanentScrollContent)
};

}  // namespace Olvo

#pragma once

#include "base/Fields.h"
#include "base/Types.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiText;
class UiTextTime;

// The parts of the visitor event's main tab. Each fills itself when its page is shown.

// The guest, and the player's points and rank.
class VisitorEventStatusArea : public Component {
public:
    void Awake() override;

private:
    void SetRankText();

    Ref<Image> eventCharaIcon;
    Ref<UiText> eventPointText, eventRankText;
    FIELDS(VisitorEventStatusArea, eventCharaIcon, eventPointText, eventRankText)
};

// Until the guest leaves, or until the result is taken down.
class VisitorEventTimeArea : public Component {
public:
    void Awake() override { Update(); }
    void Update() override;

private:
    Ref<UiTextTime> timeText;
    FIELDS(VisitorEventTimeArea, timeText)
};

// The workshops that give more experience.
class VisitorEventFactoryBonusArea : public Component {
public:
    void Awake() override;

private:
    Ref<Node> eventDecoIconParent;
    const Template* eventDecoIconBase = nullptr;
    FIELDS(VisitorEventFactoryBonusArea, eventDecoIconParent, eventDecoIconBase)
};

// The costumes and decorations that raise the points.
class VisitorEventBonusArea : public Component {
public:
    void Awake() override;

private:
    void AddIcons(const List<int32_t>& costumeIds, const List<int32_t>& decoIds, Node* parent) const;

    Ref<Node> eventHighRateIconParent, eventLowRateIconParent;
    const Template* iconBase = nullptr;
    Ref<UiText> highRateText, lowRateText, totalText, maximumPointText;
    FIELDS(VisitorEventBonusArea, eventHighRateIconParent, eventLowRateIconParent, iconBase, highRateText, lowRateText,
           totalText, maximumPointText)
};

class VisitorEventBonusIcon : public Component {
public:
    void SetSprite(const Sprite* sprite, bool hasItem);

private:
    Ref<Image> icon;
    Ref<Node> check;
    FIELDS(VisitorEventBonusIcon, icon, check)
};

}  // namespace Olvo

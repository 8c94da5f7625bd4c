/*
 * Fills the pieces of the visitor event page from VisitorEventService: points and rank, the time
 * left, and the costumes and decorations that give a bonus. Icons, points and rates are set in
 * Awake and not refreshed here, while the time area reads the service again in Update. The event
 * data is used without a null check, so it has to be there before these components wake.
 */
#include "client/popups/events/VisitorEventAreas.h"

#include <string>

#include "base/Format.h"
#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "client/ui/UiTextTime.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(VisitorEventStatusArea, Component);
COMPONENT(VisitorEventTimeArea, Component);
COMPONENT(VisitorEventFactoryBonusArea, Component);
COMPONENT(VisitorEventBonusArea, Component);
COMPONENT(VisitorEventBonusIcon, Component);

using VisitState = VisitorEventService::EventState;

void VisitorEventStatusArea::Awake() {
    eventCharaIcon->SetSprite(SpriteManager::GetVisitorEventIconSprite(VisitorEventService::GetEventData()->type,
                                                                       int(VisitorEventService::GetEventState())));
    eventPointText->SetText(Format("{0:#,0}", VisitorEventService::GetCurrentPoint()));
    SetRankText();
}

void VisitorEventStatusArea::SetRankText() {
    // The order of the cases matters. Aggregating hides even a known rank, and a rank above 0 is
    // shown in the other states. Without a rank, a finished event shows a dash and a running one
    // the undecided label.
    const VisitState state = VisitorEventService::GetEventState();
    const int rank = VisitorEventService::GetRank();
    if (state == VisitState::Aggregating) eventRankText->SetTextFromKey("visitor_event_popup_label_aggregating");
    else if (rank > 0) eventRankText->SetTextFromKey("visitor_event_popup_sys_rank", rank);
    else if (state == VisitState::Result) eventRankText->SetText("-");
    else eventRankText->SetTextFromKey("visitor_event_popup_label_rank_undecided");
}

void VisitorEventTimeArea::Update() {
    // The state is asked anew each time, so the countdown moves to the result's own end as soon as
    // the event reaches Result.
    const int64_t left = VisitorEventService::GetEventState() == VisitState::Result
                             ? VisitorEventService::GetResultRemainingTime()
                             : VisitorEventService::GetEventRemainingTime();
    // The service counts in milliseconds and the text in seconds: 90000 becomes 90.
    timeText->SetTimeAmount(float(left) / 1000);
}

void VisitorEventFactoryBonusArea::Awake() {
    // Each id gets its own copy of the template under the parent; an empty list adds none.
    for (const int decoId : VisitorEventService::GetXpDecoIds())
        CopyAs<Image>(eventDecoIconBase, eventDecoIconParent)->SetSprite(SpriteManager::GetDecoThumbSprite(decoId));
}

static std::string ToPercentPlusText(int percent) {
    // The number goes into the percent text and that into the plus text, so the place of both
    // signs is left to the localized texts.
    const auto& texts = MasterDataManager::Localize;
    return texts.GetText("common_plus", texts.GetText("visitor_event_popup_sys_percent", percent));
}

static std::string ToRateText(int percent) {
    return Format("{0} <size=130%>{1}</size>", MasterDataManager::Localize.GetText("visitor_event_popup_label_bonus"),
                  ToPercentPlusText(percent));
}

void VisitorEventBonusArea::Awake() {
    const Rec<UserData::BonusInfo> bonus = VisitorEventService::GetEventData()->bonusInfo;
    // Group A belongs to the high rate and group B to the low one. The rate texts below follow the
    // same pairing, so change both together.
    AddIcons(bonus->costumeA, bonus->decoA, eventHighRateIconParent);
    AddIcons(bonus->costumeB, bonus->decoB, eventLowRateIconParent);
    highRateText->SetText(ToRateText(VisitorEventService::GetBonusAPercent()));
    lowRateText->SetText(ToRateText(VisitorEventService::GetBonusBPercent()));
    totalText->SetText(ToPercentPlusText(VisitorEventService::GetPointBonusPercent()));
    maximumPointText->SetTextFromKey("visitor_event_popup_label_max_point",
                                     ToPercentPlusText(VisitorEventService::GetMaximumPointBonusPercent()));
}

void VisitorEventBonusArea::AddIcons(const List<int32_t>& costumeIds, const List<int32_t>& decoIds,
                                     Node* parent) const {
    const auto add = [&](const Sprite* sprite, bool isOwned) {
        CopyAs<VisitorEventBonusIcon>(iconBase, parent)->SetSprite(sprite, isOwned);
    };
    // Costumes come before decorations, in the order of their lists. A costume is ticked when the
    // player has it, a decoration when at least one is counted. Two costumes and three decorations
    // give five icons.
    for (const int id : costumeIds) add(SpriteManager::GetCostumeSprite(id), CostumeListService::HasCostume(id));
    for (const int id : decoIds) add(SpriteManager::GetDecoThumbSprite(id), DecoListService::CountDeco(id) > 0);
}

void VisitorEventBonusIcon::SetSprite(const Sprite* sprite, bool hasItem) {
    icon->SetSprite(sprite);
    check->SetActive(hasItem);
}

}  // namespace Olvo

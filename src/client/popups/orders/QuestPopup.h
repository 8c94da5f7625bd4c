#pragma once

#include <optional>

#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/BlockLayer.h"
#include "rules/orders/AllQuestService.h"

namespace Olvo {

class Image;
class UiText;
class UiTextCountTotal;

// The quest board: a row for each quest, and the box that their points fill.
class QuestPopup : public UiPopupBase {
public:
    void Awake() override;
    void Start() override;
    void OnDestroy() override;

private:
    using Box = Rec<AllQuestService::RecievedQuestBox>;
    static constexpr float MOVE_ICON_SCALE = 0.24f;

    void UpdateBox();
    void OnPointReceived(const Master::Quest& master, int currentPoint, OptionalPosition position, const Box& box);
    void UpdatePoint(int currentPoint, const Box& receivedBox);
    Routine ShowPresentBoxAndUpdate(Box receivedBox);

    Ref<UiText> questBoxNameText;
    Ref<Image> questBoxImage, moveIconTarget;
    Ref<UiTextCountTotal> questPointTextTotal;
    const Template* questAreaPrefab = nullptr;
    Ref<Node> scrollContent;
    std::optional<TransparentBlock> boxIsComing;
    FIELDS(QuestPopup, questBoxNameText, questBoxImage, moveIconTarget, questPointTextTotal, questAreaPrefab,
           scrollContent)
};

}  // namespace Olvo

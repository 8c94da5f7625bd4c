#pragma once

#include <functional>
#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class Image;
class TrainContainerHelper;
class TrainItemServiceBase;
class UiItemCount;

// A container of a train in the station's popup. Until it is given a slot it is closed and does nothing.
class UiTrainContainer : public Component {
public:
    using Slot = std::shared_ptr<TrainItemServiceBase>;

    // What it shows and allows: the player's own trains differ from visited ones.
    struct Behavior {
        bool (*IsItemVisible)(const TrainItemServiceBase&) = nullptr;
        bool (*IsHelperVisible)(const TrainItemServiceBase&) = nullptr;
        bool (*IsInteractable)(const TrainItemServiceBase&) = nullptr;
        std::function<void(const Slot&, const Node& container)> Click;
    };

    void Init(Slot newService, Behavior newBehavior);
    void ShowCheckImage();

    void Awake() override;

private:
    void UpdateCommon();
    void StatusChanged();
    void DropLid();

    Ref<Image> containerImage, containerLidImage, loadedCheckImage;
    Ref<UiItemCount> itemCount;
    Ref<Node> helpRequestImage;
    const Sprite* containerHelpSprite = nullptr;
    Ref<TrainContainerHelper> trainContainerHelper;

    const Sprite* originalContainerSprite = nullptr;
    Vec2 lidPlace;
    Slot service;
    Behavior behavior;
    FIELDS(UiTrainContainer, containerImage, containerLidImage, loadedCheckImage, itemCount, helpRequestImage,
           containerHelpSprite, trainContainerHelper)
};

}  // namespace Olvo

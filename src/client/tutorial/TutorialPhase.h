#pragma once
// A phase plays one row of the script.

#include "base/Routine.h"

namespace Olvo {

class CustomTutorialPhaseProcess;
class TutorialLayer;
namespace Master {
struct Tutorial;
}

class ITutorialPhase {
public:
    virtual ~ITutorialPhase() = default;
    virtual bool IsEnd() const = 0;

    // Returns the step that waits for the player, if the row is one.
    virtual CustomTutorialPhaseProcess* PhaseStart(TutorialLayer& tutorialLayer, const Master::Tutorial& tutorial) = 0;
};

// Is over as soon as it has started.
class TutorialPhase : public ITutorialPhase {
public:
    bool IsEnd() const override { return isEnd; }
    CustomTutorialPhaseProcess* PhaseStart(TutorialLayer& tutorialLayer, const Master::Tutorial& tutorial) override;

protected:
    virtual void Start(TutorialLayer& tutorialLayer, const Master::Tutorial& tutorial) = 0;

private:
    bool isEnd = false;
};

// Takes its time. Its routine ends with it.
class TutorialCoroutinePhase : public ITutorialPhase {
public:
    bool IsEnd() const override { return isEnd; }
    CustomTutorialPhaseProcess* PhaseStart(TutorialLayer& layer, const Master::Tutorial& row) override;

protected:
    virtual CustomTutorialPhaseProcess* CreateTutrialPhaseProcess() { return nullptr; }
    virtual Routine Update() = 0;

    TutorialLayer* tutorialLayer = nullptr;
    const Master::Tutorial* tutorial = nullptr;

private:
    Routine Run();

    bool isEnd = false;
    RoutineOwner routines;
};

}  // namespace Olvo

#pragma once

#include "base/Routine.h"
#include "rules/tutorial/TutorialStep.h"

namespace Olvo {

class TutorialLayer;
namespace Master {
struct Tutorial;
}

// A step: it shows one thing to do, and waits until the game reports it by TutorialService::SetProceedFlag.
class CustomTutorialPhaseProcess {
public:
    virtual ~CustomTutorialPhaseProcess() = default;
    void Init(TutorialLayer& layer, const Master::Tutorial& row);

    TutorialStep SpecifiedId() const;
    void SetProceedFlag(TutorialStep specificId);
    virtual Routine PhaseUpdate() = 0;

protected:
    Routine WaitProgress();  // then arrow and finger go

    TutorialLayer* tutorialLayer = nullptr;
    const Master::Tutorial* tutorial = nullptr;

private:
    bool ProceedFlag = false;
};

}  // namespace Olvo

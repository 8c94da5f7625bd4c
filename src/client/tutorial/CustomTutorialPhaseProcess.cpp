/*
 * Holds a tutorial step until its own id is reported. SetProceedFlag raises the flag, and
 * WaitProgress, which looks at it in each frame, then takes arrow and finger away. Init must come
 * first, as the other methods use the row and the layer.
 */
#include "client/tutorial/CustomTutorialPhaseProcess.h"

#include "base/Log.h"
#include "client/tutorial/TutorialLayer.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

void CustomTutorialPhaseProcess::Init(TutorialLayer& layer, const Master::Tutorial& row) {
    tutorialLayer = &layer;
    tutorial = &row;
}

TutorialStep CustomTutorialPhaseProcess::SpecifiedId() const { return TutorialStep(tutorial->specified_id); }

void CustomTutorialPhaseProcess::SetProceedFlag(TutorialStep specificId) {
    // Reports meant for other steps are dropped, and a repeated one must not put the blocker up
    // again.
    if (specificId != SpecifiedId() || ProceedFlag) return;
    Log::Plain("SetProceedFlag this:", int(SpecifiedId()), " current:", int(specificId));
    ProceedFlag = true;
    tutorialLayer->SetBlockerActive(true);  // until the next row begins: what is done between two steps is lost
}

Routine CustomTutorialPhaseProcess::WaitProgress() {
    while (!ProceedFlag) co_await NextFrame();
    tutorialLayer->HideTutorialArrow();
    tutorialLayer->HideTutorialGuide();
}

}  // namespace Olvo

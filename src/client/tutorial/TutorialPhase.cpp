/*
 * Runs one script row, either within PhaseStart or as a routine over several frames, and sets
 * isEnd when it is done.
 */
#include "client/tutorial/TutorialPhase.h"

namespace Olvo {

CustomTutorialPhaseProcess* TutorialPhase::PhaseStart(TutorialLayer& tutorialLayer, const Master::Tutorial& tutorial) {
    Start(tutorialLayer, tutorial);
    isEnd = true;
    return nullptr;
}

CustomTutorialPhaseProcess* TutorialCoroutinePhase::PhaseStart(TutorialLayer& layer, const Master::Tutorial& row) {
    tutorialLayer = &layer;
    tutorial = &row;
    // Needs the layer and row set above, and comes before Run, because Update may use the step it
    // makes.
    CustomTutorialPhaseProcess* step = CreateTutrialPhaseProcess();
    routines.Start(Run());
    return step;
}

Routine TutorialCoroutinePhase::Run() {
    co_await Update();
    isEnd = true;
}

}  // namespace Olvo

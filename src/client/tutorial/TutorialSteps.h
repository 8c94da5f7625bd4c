#pragma once

#include <memory>

#include "client/tutorial/CustomTutorialPhaseProcess.h"

namespace Olvo::TutorialSteps {

std::unique_ptr<CustomTutorialPhaseProcess> Create(TutorialStep step);  // never null
const char* HintOf(TutorialStep step);                                  // a key of the text table, or null

}  // namespace Olvo::TutorialSteps

#pragma once

#include <memory>

#include "client/tutorial/TutorialPhase.h"

namespace Olvo::TutorialPhases {

std::unique_ptr<ITutorialPhase> Create(int actionType);  // null when there is no such kind of row

}  // namespace Olvo::TutorialPhases

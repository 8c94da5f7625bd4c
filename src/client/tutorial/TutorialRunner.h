#pragma once
// Plays the first day. Nothing of it is kept before its end: who leaves begins again at the next start.

#include <functional>
#include <memory>

#include "base/Routine.h"

namespace Olvo {

class DownloadHandler;
class TutorialLayer;
struct ApiResponseError;

namespace TutorialRunner {

// The rows of the table `tutorial`, one after the other. Whoever starts it must not outlive the layer.
Routine Start(TutorialLayer* tutorialLayer);

// Tells the server and downloads what the login has left out. Only when all went well the tutorial is over.
Routine Finish(std::function<void(const ApiResponseError&)> onError,
               std::function<std::unique_ptr<DownloadHandler>()> createDownloadHandler);

}  // namespace TutorialRunner
}  // namespace Olvo

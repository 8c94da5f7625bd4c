/*
 * Leads a download from the question about its size through its progress to an error or a refusal.
 * The base class keeps the order of the steps and counts the bytes; the two derived classes decide
 * which gauge or blocker is shown and where a refusal leads.
 */
#include "client/popups/kit/DownloadHandler.h"

#include "base/Log.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/ui/BlockLayer.h"

namespace Olvo {

DownloadHandler::DownloadHandler(PopupManager& popupManager) : popupManager(&popupManager) {}

Routine DownloadHandler::OnStart(int newTotalDownloadBytes) {
    // With nothing to download there is no question, and this does not count as cancelled.
    if (newTotalDownloadBytes <= 0) co_return;
    totalDownloadBytes = newTotalDownloadBytes;
    if (!popupManager) {  // its scene has gone meanwhile
        isCancelled = true;
        co_return;
    }
    OnConfirm();
    const auto answer = popupManager->CreateConfirmDownloadPopup(float(totalDownloadBytes));
    co_await WaitFor(answer.get());
    if (answer->IsAccepted()) {
        ActiveProgressBlocker("download_processing_message");
        ShowPercent(0);
        co_return;
    }
    isCancelled = true;
    // OnCancelled returns a plain function, which the second pair of brackets calls.
    OnCancelled()();
}

void DownloadHandler::OnProgress(uint64_t progressBytes, bool done) {
    // downloadedBytes holds what is finished, progressBytes the part under way. With 300 finished,
    // 100 under way and a total of 800, 400 * 100 / 800 gives 50 percent.
    const uint64_t current = downloadedBytes + progressBytes;
    if (done) downloadedBytes = current;
    if (totalDownloadBytes <= 0) return;
    const int percent = int(current * 100 / uint64_t(totalDownloadBytes));
    Log::Plain("OnProgress ", progressBytes, " ", percent, " ", done ? "True" : "False");
    ShowPercent(percent);
}

void DownloadHandler::ShowPercent(int percent) {
    if (gaugeBlocker) gaugeBlocker->SetProgressPercent(percent);
}

void DownloadHandler::OnError(const std::string& error) {
    Log::Warning("download: ", error);
    const char* message = error == NO_ROOM ? "download_error_no_room" : "net_error_download";
    UiTextButtonPopup* popup = popupManager ? popupManager->CreateTextPopupFromKey(message) : nullptr;
    if (!popup) return OnCancelled()();
    // The function is fetched now and captured in place of this, since the handler may be gone
    // when the popup closes.
    popup->OnDestroying.Always([afterwards = OnCancelled()](UiPopupBase&) { afterwards(); });
}

// --- Login ---------------------------------------------------------------------------------

LoginDownloadHandler::LoginDownloadHandler(PopupManager& popupManager, GaugeProgressBlocker* gauge,
                                           int downloadStartParcent)
    : DownloadHandler(popupManager), downloadStartParcent(downloadStartParcent) {
    gaugeBlocker = gauge;
}

bool LoginDownloadHandler::OnStartOne() {
    // Each start moves the gauge by one percent, and with it the beginning of the stretch used in
    // ShowPercent.
    if (gaugeBlocker) gaugeBlocker->SetProgressPercent(++downloadStartParcent);
    return true;
}

// The download is one stretch of the login's gauge.
void LoginDownloadHandler::ShowPercent(int percent) {
    constexpr int END = 89;
    // From a start of 29, 50 percent gives 29 + 60 * 50 / 100 = 59, and 100 percent gives 89.
    DownloadHandler::ShowPercent(downloadStartParcent + (END - downloadStartParcent) * percent / 100);
}

void LoginDownloadHandler::OnConfirm() {
    // Hidden while the question is up; ActiveProgressBlocker brings it back after a yes.
    if (gaugeBlocker) gaugeBlocker->GetNode().SetActive(false);
}

void LoginDownloadHandler::ActiveProgressBlocker(const char* key) {
    if (!gaugeBlocker) return;
    gaugeBlocker->SetTextFromKey(key);
    gaugeBlocker->GetNode().SetActive(true);
}

void (*LoginDownloadHandler::OnCancelled() const)() { return BlockLayer::HideProgressBlocker; }

// --- End of the tutorial -------------------------------------------------------------------

void TutorialDownloadHandler::OnConfirm() { BlockLayer::HideBlocker(); }
void TutorialDownloadHandler::ActiveProgressBlocker(const char* key) {
    // The gauge exists from here on; until then the base class's ShowPercent does nothing.
    gaugeBlocker = BlockLayer::ActiveProgressBlocker(key);
}
void (*TutorialDownloadHandler::OnCancelled() const)() { return BlockLayer::LoadTitleScene; }

}  // namespace Olvo

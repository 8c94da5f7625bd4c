#pragma once
// The screen's side of downloading the archives: asks for the size, shows the progress, tells errors.

#include "client/assets/AssetBundleDownloadHandler.h"
#include "client/ui/GaugeProgressBlocker.h"
#include "engine/scene/Ref.h"

namespace Olvo {

class PopupManager;

class DownloadHandler : public AssetBundleDownloadHandler {
public:
    void OnError(const std::string& error) override;
    Routine OnStart(int newTotalDownloadBytes) override;
    bool IsCancelled() const override { return isCancelled; }
    void OnProgress(uint64_t progressBytes, bool done) override;

protected:
    explicit DownloadHandler(PopupManager& popupManager);

    virtual void OnConfirm() = 0;  // the question is about to be shown
    virtual void ActiveProgressBlocker(const char* key) = 0;
    virtual void ShowPercent(int percent);      // of the download
    virtual void (*OnCancelled() const)() = 0;  // what follows a refusal or an error, also when this has gone

    Ref<PopupManager> popupManager;
    Ref<GaugeProgressBlocker> gaugeBlocker;

private:
    int totalDownloadBytes = 0;
    uint64_t downloadedBytes = 0;
    bool isCancelled = false;
};

// At the login, on the title's gauge.
class LoginDownloadHandler : public DownloadHandler {
public:
    LoginDownloadHandler(PopupManager& popupManager, GaugeProgressBlocker* gauge, int downloadStartParcent);
    bool OnStartOne() override;

protected:
    void OnConfirm() override;
    void ActiveProgressBlocker(const char* key) override;
    void ShowPercent(int percent) override;
    void (*OnCancelled() const)() override;

private:
    int downloadStartParcent;
};

// When the first-play tutorial ends. The farm holds the loading layer meanwhile.
class TutorialDownloadHandler : public DownloadHandler {
public:
    explicit TutorialDownloadHandler(PopupManager& popupManager) : DownloadHandler(popupManager) {}
    bool OnStartOne() override { return false; }

protected:
    void OnConfirm() override;
    void ActiveProgressBlocker(const char* key) override;
    void (*OnCancelled() const)() override;
};

}  // namespace Olvo

// ./play: the local server and the game.

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>

#include "base/Disk.h"
#include "base/Files.h"
#include "base/Http.h"
#include "base/Log.h"
#include "client/app/DriveWords.h"
#include "client/app/LocalServer.h"
#include "client/app/PlayOptions.h"
#include "client/app/StartUp.h"
#include "engine/App.h"
#include "engine/Drive.h"
#include "rules/login/ModelChangeService.h"
#include "rules/net/NetworkManager.h"

using namespace Olvo;

static std::optional<Drive> ReadDrive(const std::string& path) {
    if (const std::optional<std::string> text = Files::Read(path))
        return std::optional<Drive>(std::in_place, path, *text);
    std::fprintf(stderr, "%s can't be read\n", path.c_str());
    return std::nullopt;
}

// Ctrl+C, a closed terminal and a log-out end the game as its window does: the last work is sent first.
static void QuitOnSignals() {
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, [](int) { App::Quit(); });
}

// A log-out may take the display away first; its library then calls exit in the middle of a frame. What is local to a
// thread is the first thing that exit destroys, while all else still works.
struct LastWork {
    bool isDue = true;
    ~LastWork() {
        if (!isDue) return;
        NetworkManager::OnApplicationPause();
        constexpr int TRIES = 200;
        for (int i = 0; i < TRIES && Http::IsBusy(); i++) Http::Wait(50);
        Disk::Finish();
        std::_Exit(1);  // the scenes can't be taken down from inside an exit
    }
};

static int Play(const PlayOptions& options) {
    std::optional<Drive> drive;
    if (!options.drive.empty() && !(drive = ReadDrive(options.drive))) return 2;
    Log::SetPrintsPlain(options.log);
    if (!StartUp::Open(options)) return 1;
    QuitOnSignals();
    if (!drive) Log::SetEnabled(options.log);

    Subscription driving = App::OnBeforeFrame.Subscribe([&drive] {
        if (!drive) return;
        drive->Frame();
        if (drive->IsOver()) App::Quit();
    });
    StartUp::Init(options.scene);
    thread_local LastWork lastWork;
    App::Run();
    lastWork.isDue = false;
    Disk::Finish();  // while the folder is still ours
    if (App::HasGivenUp()) return 1;
    if (!drive) return 0;
    if (!drive->HasFailed()) return drive->IsOver() ? 0 : 1;
    std::fprintf(stderr, "%s", drive->Failure().c_str());
    return 1;
}

static int ServeOnly(const PlayOptions& options) {
    sigset_t ends;
    sigemptyset(&ends);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&ends, signal);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // before the first thread
    LocalServer server;
    if (!server.Start(options)) return 1;
    std::printf("The game server answers at http://%s:%d\n", Loopback::HOST, server.Port());
    std::fflush(stdout);
    int signal = 0;
    return sigwait(&ends, &signal);
}

static int PlayWithServer(PlayOptions& options) {
    const Files::FolderLock lock(options.data);
    if (lock.IsHeldByAnother()) {
        StartUp::Refuse(options, "start_error_running");
        return 1;
    }
    LocalServer server;
    if (options.server.empty()) {
        if (!server.Start(options)) {
            StartUp::Refuse(options, "start_error_server");
            return 1;
        }
        options.server = TextOf("http://", Loopback::HOST, ":", server.Port());
    }
    UseServer(options.server, server.SitePort());
    ModelChangeService::SpareKeyOfOwnServer = [&server] { return server.GetSpareKey(); };
    AddDriveWords(server);
    const Subscription leaving = App::OnClosing.Subscribe([&lock] { lock.Leave(); });
    return Play(options);
}

int main(int count, char** words) {
    PlayOptions& options = PlayOptions::Current();
    std::string trouble;
    if (!options.Read(count, words, trouble)) {
        std::fprintf(stderr, "%s%s%s", trouble.c_str(), trouble.empty() ? "" : "\n", PlayOptions::USAGE);
        return trouble.empty() ? 0 : 2;
    }
    for (const int signal : {SIGPIPE, SIGXFSZ}) std::signal(signal, SIG_IGN);  // the write fails instead
    Files::MakeFolder(options.data);
    const int result = options.serverOnly ? ServeOnly(options) : PlayWithServer(options);
    std::error_code failure;
    if (options.isFresh) std::filesystem::remove_all(options.data, failure);
    return result;
}

// ./play: the local server and the game.

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <optional>
#include <sstream>

#include "base/Log.h"
#include "client/app/DriveWords.h"
#include "client/app/LocalServer.h"
#include "client/app/PlayOptions.h"
#include "client/app/StartUp.h"
#include "engine/App.h"
#include "engine/Drive.h"

using namespace Olvo;

static std::optional<Drive> ReadDrive(const std::string& path) {
    std::ifstream in(path);
    std::ostringstream text;
    text << in.rdbuf();
    if (in) return std::optional<Drive>(std::in_place, path, text.str());
    std::fprintf(stderr, "%s can't be read\n", path.c_str());
    return std::nullopt;
}

static int Play(const PlayOptions& options) {
    std::optional<Drive> drive;
    if (!options.drive.empty() && !(drive = ReadDrive(options.drive))) return 2;
    if (!StartUp::Open(options)) return 1;
    if (!drive) Log::SetEnabled(options.log);
    Log::SetPrintsPlain(options.log);

    Subscription driving = App::OnBeforeFrame.Subscribe([&drive] {
        if (!drive) return;
        drive->Frame();
        if (drive->IsOver()) App::Quit();
    });
    StartUp::Init(options.scene);
    App::Run();
    if (App::HasGivenUp()) return 1;
    if (!drive || !drive->HasFailed()) return 0;
    std::fprintf(stderr, "%s", drive->Failure().c_str());
    return 1;
}

int main(int count, char** words) {
    PlayOptions& options = PlayOptions::Current();
    std::string trouble;
    if (!options.Read(count, words, trouble)) {
        std::fprintf(stderr, "%s%s%s", trouble.c_str(), trouble.empty() ? "" : "\n", PlayOptions::USAGE);
        return trouble.empty() ? 0 : 2;
    }
    std::error_code failure;
    std::filesystem::create_directories(options.data, failure);

    LocalServer server;
    if (options.server.empty() && server.Start(options)) options.server = TextOf("http://127.0.0.1:", server.Port());
    UseServer(options.server, server.SitePort());
    if (options.serverOnly) {
        std::printf("The game server answers at %s\n", options.server.c_str());
        pause();
        return 0;
    }
    AddDriveWords(server);
    const int result = Play(options);
    server.Stop();
    if (options.isFresh) std::filesystem::remove_all(options.data, failure);
    return result;
}

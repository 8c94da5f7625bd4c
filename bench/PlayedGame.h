#pragma once
// The whole game without a window, on simulated clocks and with a server and a save of its own.

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <string>

#include "base/Http.h"
#include "base/Log.h"
#include "client/app/DriveWords.h"
#include "client/app/LocalServer.h"
#include "client/app/PlayOptions.h"
#include "client/app/StartUp.h"
#include "engine/App.h"
#include "engine/Drive.h"

namespace Olvo {

constexpr const char* TO_TITLE = "wait scene TitleScene 10";
constexpr const char* TO_FARM = "wait farm";

class PlayedGame {
public:
    explicit PlayedGame(const std::string& name, const char* start = "grown", const char* scene = "InitializeScene")
        : name(name) {
        PlayOptions& options = PlayOptions::Current();
        options.packed = PACKED_DIR;
        options.data = std::filesystem::temp_directory_path() / ("olvo-" + name);
        options.start = start;
        options.scene = scene;
        options.drive = name;
        std::filesystem::remove_all(options.data);
        std::filesystem::create_directories(options.data);
        Log::SetEnabled(false);
        const auto begin = std::chrono::steady_clock::now();
        if (!server.Start(options)) std::printf("the server doesn't start\n");
        serverSeconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
        UseServer("http://127.0.0.1:" + std::to_string(server.Port()), server.SitePort());
        AddDriveWords(server);
        StartUp::Open(options);
        StartUp::Init(options.scene);
    }
    ~PlayedGame() {
        App::Close();
        server.Stop();
        std::filesystem::remove_all(PlayOptions::Current().data);
    }

    static void Frame() {
        while (Http::IsBusy()) Http::Wait(50);
        App::Frame(1.0 / 60);
    }
    bool Play(const char* session) const {
        Drive drive(name, session);
        for (drive.Frame(); !drive.IsOver(); drive.Frame()) Frame();
        if (drive.HasFailed()) std::printf("%s", drive.Failure().c_str());
        return !drive.HasFailed();
    }
    double ServerSeconds() const { return serverSeconds; }

private:
    std::string name;
    LocalServer server;
    double serverSeconds = 0;
};

}  // namespace Olvo

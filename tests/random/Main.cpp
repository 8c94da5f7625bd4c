// olvo-random [--seed N] [--seconds N] [flags of ./play]: plays at random, and leaves a drive when that ends badly.
// The game runs in a child process, so that there is somebody left to tell of a crash.

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <deque>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>

#include "base/Clock.h"
#include "base/Log.h"
#include "client/app/DriveWords.h"
#include "client/app/LocalServer.h"
#include "client/app/PlayOptions.h"
#include "client/app/StartUp.h"
#include "client/scenes/GameInitializer.h"
#include "engine/App.h"
#include "engine/Drive.h"
#include "tests/random/RandomPlayer.h"

using namespace Olvo;

namespace {

constexpr unsigned LONGEST_MOVE = 120;  // seconds of real time: it hangs

struct Session {
    uint32_t seed = 1;
    double seconds = 60;  // of game time
    std::string flags;    // for the game
    std::string trail, log;
};

// The move is written down first: it may be the last.
bool PlayMove(const Session& session, const std::string& move) {
    std::ofstream(session.trail, std::ios::app) << move;
    alarm(LONGEST_MOVE);
    Drive drive("the last move", move);
    for (drive.Frame(); !drive.IsOver() && !App::IsAborting(); drive.Frame()) {
        App::SimulatedFrame();
    }
    std::cout << drive.Failure();
    return !drive.HasFailed() && !App::IsAborting();
}

bool Wander(const Session& session, RandomPlayer& player) {
    if (!PlayMove(session, TextOf("seed ", session.seed, "\n", player.Machine(), "wait farm 120\n"))) return false;
    const double end = Clock::GameTime() + session.seconds;
    while (Clock::GameTime() < end) {
        if (!PlayMove(session, player.NextMove())) return false;
        const std::string why = player.WhyStuck();
        if (why.empty()) continue;
        std::cout << "stuck: " << why << "\n" << Drive::OnScreen();
        return false;
    }
    return true;
}

// The server writes into the same log when the game's numbers are not its own, or when it leaves an action out or
// refuses a call. Names and codes may be mistyped, and a refusal with a code of its own is one that the game explains.
bool IsDispute(const std::string& line) {
    const auto has = [&line](const char* words) { return line.find(words) != std::string::npos; };
    return has("claims another state") || has("cannot have done this") ||
           (line.ends_with("is refused: 400 0") && !has("farm/rename") && !has("model-change/change"));
}

bool DidBothSidesAgree(const Session& session) {
    std::ifstream log(session.log);
    for (std::string line; std::getline(log, line);) {
        if (!IsDispute(line)) continue;
        std::cout << line << "\n";
        return false;
    }
    return true;
}

bool Play(const Session& session, PlayOptions& options) {
    LocalServer server;
    if (!std::freopen(session.log.c_str(), "w", stderr)) return false;
    std::setvbuf(stderr, nullptr, _IONBF, 0);
    if (!server.Start(options)) return false;
    options.server = TextOf("http://127.0.0.1:", server.Port());
    UseServer(options.server, server.SitePort());
    AddDriveWords(server);
    if (!StartUp::Open(options)) return false;
    // The developer's menu is not for players: it has a button that crashes.
    GameInitializer::OnStarted.Always([](Node& eternal) {
        if (Node* layer = eternal.FindChild("DebugLayer")) layer->Destroy();
    });
    StartUp::Init(options.scene);

    std::map<std::string, int> remarks;
    const Subscription listening = Log::OnMessage.Subscribe([&](Log::Kind kind, const std::string& text) {
        if (kind != Log::Kind::PLAIN) remarks[(kind == Log::Kind::WARNING ? "warning: " : "BUG: ") + text]++;
    });
    RandomPlayer player(session.seed);
    const bool isWell = Wander(session, player);
    if (isWell) App::Close();
    for (const auto& [text, count] : remarks) std::cout << count << " x " << text << "\n";
    if (player.GuidedSeconds() > 0) std::cout << "in the tutorial for " << int(player.GuidedSeconds()) << " s\n";
    std::cout << "popups seen in " << int(Clock::GameTime()) << " s:";
    for (const std::string& name : player.SeenPopups()) std::cout << " " << name;
    std::cout << std::endl;
    return isWell && !App::IsAborting() && DidBothSidesAgree(session);
}

void PrintEnd(const std::string& path, size_t count) {
    std::ifstream file(path);
    std::deque<std::string> lines;
    for (std::string line; std::getline(file, line);) {
        lines.push_back(line);
        if (lines.size() > count) lines.pop_front();
    }
    std::cout << "--- the end of " << path << "\n";
    for (const std::string& line : lines) std::cout << line << "\n";
}

Session ReadSession(int count, char** words) {
    Session session;
    session.flags = "--start grown";
    for (int i = 1; i < count; i++) {
        const std::string word = words[i];
        if (word == "--seed" && i + 1 < count) session.seed = uint32_t(std::atoll(words[++i]));
        else if (word == "--seconds" && i + 1 < count) session.seconds = std::atof(words[++i]);
        else session.flags += " " + word;
    }
    const std::string name =
        std::filesystem::temp_directory_path() / TextOf("olvo-random-", session.seed, "-", getpid());
    session.trail = name + ".drive";
    session.log = name + ".log";
    return session;
}

// The game reads its flags from the trail's first line, as it will when the trail is played again.
bool BeginTrail(Session session, PlayOptions& options) {
    std::ofstream(session.trail) << "# " << session.flags << "\n";
    std::string program = "olvo", flag = "--drive", trouble;
    char* words[] = {program.data(), flag.data(), session.trail.data()};
    if (options.Read(3, words, trouble)) return true;
    std::cout << trouble << "\nolvo-random [--seed N] [--seconds N] [flags of ./play]\n";
    std::filesystem::remove(session.trail);
    return false;
}

}  // namespace

int main(int count, char** words) {
    const Session session = ReadSession(count, words);
    PlayOptions& options = PlayOptions::Current();
    if (!BeginTrail(session, options)) return 2;
    const pid_t game = fork();
    if (game == 0) return Play(session, options) ? 0 : 1;
    int status = 0;
    if (game < 0 || waitpid(game, &status, 0) != game) return 2;

    std::error_code failure;
    if (options.isFresh) std::filesystem::remove_all(options.data, failure);
    if (status == 0) {
        for (const std::string& path : {session.trail, session.log}) std::filesystem::remove(path, failure);
        return 0;
    }
    if (WIFSIGNALED(status)) std::cout << "the game ended by: " << strsignal(WTERMSIG(status)) << "\n";
    PrintEnd(session.log, 25);
    PrintEnd(session.trail, 12);
    std::cout << "to see it again: ./play --drive " << session.trail << "\n";
    return 1;
}

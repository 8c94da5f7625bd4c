/*
 * Runs the server binary as a child process on a fresh temporary folder and learns its ports from
 * the first line it prints. Start waits until that line comes or the output ends, so a server that
 * failed its first start is known by port 0. Kill and Stop leave folder and ports as they are, so
 * that another Start finds the same data at the same address. The destructor ends the process
 * before it removes the folder.
 */
#pragma once
// A game server of one's own, on free ports, in a process that can be killed.

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <string>
#include <vector>

#include <gtest/gtest.h>

#include "base/Files.h"
#include "base/Http.h"
#include "rules/login/SpareKey.h"

namespace Olvo {

class ServerProcess {
public:
    enum class Kind {
        QUICK,  // takes orders for faults, and never waits for the disk
        REAL,   // as a player has it
    };

    explicit ServerProcess(std::vector<std::string> given = {}, Kind kind = Kind::QUICK)
        : folder(NewFolder()), flags(std::move(given)) {
        flags.insert(flags.begin(), {"--start", "new"});  // unless another follows
        if (kind == Kind::QUICK) flags.insert(flags.end(), {"--test", "--scratch"});
        // Applies to the test's own process, where the server constructed last decides; the child
        // goes by its flags.
        Files::SetSyncing(kind == Kind::REAL);
        Start();
    }
    ~ServerProcess() {
        End(SIGTERM);
        std::filesystem::remove_all(folder);
    }
    ServerProcess(const ServerProcess&) = delete;

    void Start() {
        int pipeEnds[2];
        if (pipe(pipeEnds) != 0) return;
        process = fork();
        if (process == 0) {
            // Stays in force across execv, so a test that crashes leaves no server running.
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            dup2(pipeEnds[1], STDOUT_FILENO);
            close(pipeEnds[0]);
            close(pipeEnds[1]);
            std::vector<std::string> words = {BINARY_DIR "/olvo-server", "--data",    folder.string(),      "--port",
                                              std::to_string(port),      "--content", SOURCE_DIR "/content"};
            // Flags come last, so that a port given by a test follows the one written above.
            words.insert(words.end(), flags.begin(), flags.end());
            std::vector<char*> arguments;
            // These pointers reach into words, which must not change from here until execv.
            for (std::string& word : words) arguments.push_back(word.data());
            arguments.push_back(nullptr);
            execv(arguments[0], arguments.data());
            // Reached only if execv failed. A plain exit would run the exit handlers copied from
            // the test process and flush its buffers a second time.
            _exit(127);
        }
        // While the parent held this end open, reading would never reach the end of the output if
        // the child died without a word.
        close(pipeEnds[1]);
        FILE* output = fdopen(pipeEnds[0], "r");
        int newPort = 0, newSitePort = 0;
        char line[200] = "", code[100] = "";
        spareKey = {};
        // Two numbers are enough: "ready 4001 4002" gives 2 and leaves the spare key with user 0
        // and no code.
        if (std::fgets(line, sizeof line, output) &&
            std::sscanf(line, "ready %d %d %d %99s", &newPort, &newSitePort, &spareKey.userId, code) >= 2) {
            spareKey.code = code;
            port = newPort;
            sitePort = newSitePort;
        }
        std::fclose(output);
    }

    void Kill() { End(SIGKILL); }
    void Stop() { End(SIGTERM); }
    pid_t Process() const { return process; }

    // Orders trouble, see server/Fault.h.
    void Trouble(const std::string& faults) const {
        Http::Request request{Http::Method::POST, At("faults")};
        request.body = Bytes(faults.begin(), faults.end());
        const auto transfer = Http::Send(request);
        while (!transfer->IsDone()) Http::Wait(50);
        EXPECT_EQ(transfer->Status(), 200) << faults;
    }

    int Port() const { return port; }
    std::string At(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + "/" + path; }
    std::string Site(const std::string& path) const {
        return "http://127.0.0.1:" + std::to_string(sitePort) + "/assets/kelo-static-site/" + path;
    }

    const std::filesystem::path folder;
    SpareKey spareKey;

private:
    // Never one that was there before: a device's key is remembered by its folder.
    static std::filesystem::path NewFolder() {
        std::string name = std::filesystem::temp_directory_path() / "olvo-server-test-XXXXXX";
        return mkdtemp(name.data()) ? name : "";
    }

    void End(int signal) {
        // Also guards kill, for which 0 means the whole process group and -1, left by a failed
        // fork, nearly every process.
        if (process <= 0) return;
        kill(process, signal);
        // Waits until the process is really gone, so that its port and files are free for the next
        // Start. The 0 below then makes a second End, such as the destructor's after Kill, do
        // nothing.
        waitpid(process, nullptr, 0);
        process = 0;
    }

    std::vector<std::string> flags;
    pid_t process = 0;
    int port = 0, sitePort = 0;  // the same again after a new start
};

}  // namespace Olvo

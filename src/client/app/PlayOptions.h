#pragma once
// The flags of ./play, and where things lie.

#include <filesystem>
#include <string>
#include <vector>

namespace Olvo {

struct PlayOptions {
    std::filesystem::path data;  // the game's save; the server's accounts lie in `server` below it
    std::string start = "new";   // the farm of a new account
    std::string language;        // "ja", "en", "zh-tw"; none: the device's
    std::string server;          // address of another game server
    int port = 0;                // of the local one, its notice site one further; 0: free ones
    bool serverOnly = false;
    std::string drive;  // file of a written session
    std::string scene = "InitializeScene";
    int width = 1280, height = 720;  // of the window
    std::filesystem::path content;   // templates are read straight from here
    std::filesystem::path packed;    // the archives
    bool log = false;                // without it a drive tells only its warnings
    bool isFresh = false;            // the data folder goes when the drive is over

    static constexpr int SHARED_PORT = 8010;  // of a server that runs alone
    static const char* const USAGE;

    // False, with the reason in `trouble`, when they are not understood.
    bool Read(int count, char** words, std::string& trouble);

    static PlayOptions& Current();

private:
    bool ReadFlags(const std::vector<std::string>& words, std::string& trouble);
};

}  // namespace Olvo

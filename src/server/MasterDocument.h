#pragma once

#include <string>

namespace Olvo::Server {

// All tables in one document, as each login fetches them.
class MasterDocument {
public:
    static void Load(const std::string& contentFolder);  // also fills the rules' own tables
    static std::string Digest();
    static std::string Text(const std::string& site);  // with the addresses of this notice site
};

}  // namespace Olvo::Server

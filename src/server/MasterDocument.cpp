/*
 * Builds one JSON text out of the table files in the content folder and keeps it in a static
 * string. Digest and Text use that string as the last Load left it, so Load has to come first.
 * Text changes a copy, which keeps the digest the same for every notice site.
 */
#include "server/MasterDocument.h"

#include "base/HashUtil.h"
#include "base/Log.h"
#include "base/TextOf.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"
#include "server/Texts.h"

namespace Olvo::Server {

static constexpr std::string_view BUILT_IN_SITE = "http://127.0.0.1:8011/assets/kelo-static-site";

static std::string document;

// The tables stand in it as their files hold them.
struct Joiner {
    template <class Table>
    void Add(const char* name, size_t) {
        const std::string file = MasterDataManager::GetMasterJsonName(name);
        // The first table opens the object and later ones follow a comma: a and b give
        // {"a":...,"b":... until Load adds the closing brace. A table whose file yields nothing
        // stands as null.
        document += TextOf(document.empty() ? "{" : ",", "\"", name, "\":", MasterFiles::Load(file).value_or("null"));
    }
};

void MasterDocument::Load(const std::string& contentFolder) {
    MasterFiles::SetFolder(contentFolder);
    Log::SetEnabled(false);
    const bool isLoaded = MasterDataManager::LoadAllFromJson();
    Log::SetEnabled(true);
    if (!isLoaded) Log::Error("The server finds no tables in ", contentFolder);
    Texts::Load(contentFolder);
    document.clear();
    Joiner joiner;
    Master::MasterJSON::EachField(joiner);
    document += "}";
}

std::string MasterDocument::Digest() { return HashUtil::CreateSHA256(document); }

std::string MasterDocument::Text(const std::string& site) {
    std::string text = document;
    // The search goes on behind the inserted address, so a site that contains the built-in one
    // isn't replaced again without end.
    for (size_t at = 0; (at = text.find(BUILT_IN_SITE, at)) != std::string::npos; at += site.size())
        text.replace(at, BUILT_IN_SITE.size(), site);
    return text;
}

}  // namespace Olvo::Server

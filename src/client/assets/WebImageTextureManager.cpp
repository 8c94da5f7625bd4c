#include "client/assets/WebImageTextureManager.h"

#include <map>

#include "base/Http.h"
#include "base/Log.h"
#include "engine/draw/Texture.h"
#include "rules/net/ApiConstants.h"

namespace Olvo {

constexpr size_t LARGEST_IMAGE = 8u << 20;

static std::map<std::string, std::shared_ptr<Texture>>& Cache() {
    static auto* cache = new std::map<std::string, std::shared_ptr<Texture>>();
    return *cache;
}

void WebImageTextureManager::Clear() { Cache().clear(); }

Routine WebImageTextureManager::GetTexture(std::string url, OnSuccess onSuccess, std::function<void()> onError,
                                           bool cache) {
    const std::string page = url.substr(0, url.find_first_of("?#"));
    if (const auto known = Cache().find(url); known != Cache().end()) {
        Log::Plain("WebImageTexture Cache hit ", page);
        const std::shared_ptr<Texture> texture = known->second;
        onSuccess(texture);
        co_return;
    }
    Log::Plain("WebImageTexture Download ", page);
    Http::Request request;
    request.url = url;
    request.timeOut = ApiConstants::TIME_OUT_SEC;
    request.maxSize = LARGEST_IMAGE;
    const std::shared_ptr<Http::Transfer> transfer = Http::Send(request);
    co_await WaitFor(transfer);

    std::shared_ptr<Texture> texture;
    if (transfer->Status() == 200) texture = Texture::Decode(transfer->Body());
    if (!texture) {
        Log::Warning("GetTexture ", page, ": ",
                     transfer->Status() ? TextOf("no picture, status ", transfer->Status()) : transfer->Error());
        if (onError) onError();
        co_return;
    }
    if (cache) Cache()[url] = texture;
    onSuccess(texture);
}

}  // namespace Olvo

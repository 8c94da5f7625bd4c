/*
 * Packs, posts and opens requests by hand for the server tests. PackText compresses the JSON and,
 * where the path asks for it, encrypts it with the current session's key. Post keeps what it sent
 * in last, and Unpack takes the key from there, because a reply must be read with the key its
 * request carried, even if another session has been adopted since. An adopted session serves the
 * next request to be packed.
 */
#include "RawClient.h"

#include <cstdlib>

#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "rules/api/AccountMessages.h"

namespace Olvo {

RawClient::Sent RawClient::PackText(const ApiPath& path, const std::string& json) const {
    Bytes body = CompressUtil::Compress(Bytes(json.begin(), json.end()));
    // Compression comes first, as encrypted bytes hardly shrink; Unpack undoes the two in reverse
    // order.
    if (path.IsCrypt) body = CryptoUtil::Encrypt(body, key, CryptoUtil::DefaultIv());
    return {path.Path, sessionId, key, std::move(body), path.IsCrypt};
}

std::shared_ptr<Http::Transfer> RawClient::Post(const Sent& sent) {
    Http::Request request{Http::Method::POST, server.At(sent.path)};
    request.headers.push_back({"x-kelo-client", "true"});
    if (sent.isCrypt) request.headers.push_back({"x-kelo-session-id", sent.sessionId});
    request.body = sent.body;
    last = sent;
    const auto transfer = Http::Send(request);
    while (!transfer->IsDone()) Http::Wait(50);
    status = transfer->Status();
    // Without the header the code is 0, so an earlier error does not linger.
    errorCode = std::atoi(transfer->FindHeader("x-kelo-error-code").value_or("0").c_str());
    return transfer;
}

std::string RawClient::Unpack(const Http::Transfer& transfer) {
    if (transfer.Status() != 200) return {};
    const Bytes packed =
        last.isCrypt ? CryptoUtil::Decrypt(transfer.Body(), last.key, CryptoUtil::DefaultIv()) : transfer.Body();
    const auto text = CompressUtil::Decompress(packed);
    return text ? std::string(text->begin(), text->end()) : std::string();
}

void RawClient::Adopt(const SessionData& session) {
    sessionId = session.sessionId;
    key = session.cryptoKey;
}

void RawClient::Enter() {
    const auto account = Call(Net::Api::CreateUserApi());
    if (!account) return;
    userId = account->userId;
    uuid = account->uuid;
    // userId has to be set by now, since Pack copies it into requests that leave theirs at 0.
    Net::Api::CreateSessionApi session;
    session.uuid = uuid;
    Call(session);
}

}  // namespace Olvo

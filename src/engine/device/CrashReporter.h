#pragma once
// Keeps the trail that led to a crash. On a desktop it is written to the log's output when an error is logged.

#include <map>
#include <string>

#include "engine/device/PhoneService.h"

namespace Olvo {

class CrashReporter : public PhoneService<CrashReporter> {
public:
    virtual bool IsReady() const = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void LeaveBreadcrumb(const std::string& text, const std::map<std::string, std::string>& metadata) = 0;

    static std::unique_ptr<CrashReporter> MakeStandIn();
};

}  // namespace Olvo

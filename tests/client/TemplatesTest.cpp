#include "engine/scene/Template.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/Log.h"
#include "engine/assets/Archive.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/ContentText.h"

namespace Olvo {

// Every template and scene, with the pictures and templates that they name.
TEST(Templates, AllAreRight) {
    for (const char* archive : {"internal", "deco", "costume", "profile_icon"})
        ASSERT_NE(Archive::Load(std::string(PACKED_DIR "/") + archive + ".ab", archive), nullptr);
    ContentText::UseFolder(SOURCE_DIR "/content");
    std::vector<std::string> warnings;
    Log::OnMessage.Always([&](Log::Kind, const std::string& message) { warnings.push_back(message); });
    std::vector<std::string> faults = Template::CheckAll();
    if (!FindClass("DebugLayer"))  // a build without the developer's tools
        std::erase_if(faults, [](const std::string& fault) { return fault.find("/developer/") != std::string::npos; });
    EXPECT_THAT(faults, testing::IsEmpty());
    EXPECT_THAT(warnings, testing::IsEmpty());
}

}  // namespace Olvo

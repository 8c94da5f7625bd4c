#pragma once
// A screen with a popup stack, on simulated clocks, for tests of what stands on it.

#include <gtest/gtest.h>

#include "client/popups/kit/PopupManager.h"
#include "engine/App.h"
#include "engine/assets/Archive.h"
#include "engine/draw/Surface.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"

namespace Olvo {

class UiTest : public testing::Test {
protected:
    void SetUp() override { Open(Lang::EN); }

    void Open(Lang lang) {
        ContentText::UseFolder(SOURCE_DIR "/content");
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        Archive::Load(PACKED_DIR "/internal.ab", "internal");
        LanguageManager::Init(lang);
        ASSERT_TRUE(MasterDataManager::LoadAllFromJson());
        App::Open({"test", 1280, 720, false, true});
        const Template* screen = Template::Define("TestScreen", R"(
            <Node>
              <Camera name="eye" clears="true" clearColor="grass"/>
              <Canvas name="canvas"/>
              <Canvas name="popupCanvas"><PopupLayer name="popups"/></Canvas>
              <Canvas name="blockCanvas"><BlockLayer name="blocks"/></Canvas>
            </Node>)");
        ASSERT_TRUE(screen->Check().empty()) << screen->Check()[0];
        root = Copy(screen);
        canvas = root->FindChild("canvas");
        popups = root->FindBelow("popups")->Get<PopupManager>();
        Frames(1);
    }

    void Frames(int count, double seconds = 1.0 / 60) {
        for (int i = 0; i < count; i++) App::Frame(seconds);
    }

    // A whole touch at the middle of a node.
    void Tap(const Node& node) {
        const Vec2 at = ScreenPoint::ToSurface(node, node.LocalRect().Centre());
        Pointers::Press(0, at);
        Frames(1);
        Pointers::Release(0, at);
        Frames(1);
    }

    Node* root = nullptr;
    Node* canvas = nullptr;
    PopupManager* popups = nullptr;
};

}  // namespace Olvo

// Every thing of the farm has a template whose pictures exist. With OLVO_SHOTS=folder they are drawn there, to be
// looked at.

#include <gtest/gtest.h>

#include <cstdlib>

#include "client/assets/AssetBundleManager.h"
#include "engine/App.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Surface.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"

namespace Olvo {

using Master::MasterDataManager;

// Show lays the copies out in a grid and remembers them in figures, so that Play can reach them
// all and Shoot can frame them. A test shows first, then plays, then shoots.
class FigureTest : public testing::Test {
protected:
    // The master data has to load before a test walks through its tables. If it does not, the
    // assertion ends SetUp and gtest skips the test body.
    void SetUp() override {
        MasterFiles::SetFolder(SOURCE_DIR "/content");
        ASSERT_TRUE(MasterDataManager::LoadAllFromJson());
        // The folder and the switch to local files are set before the bundles are initialised.
        AssetBundleManager::SetLocalFolder(PACKED_DIR);
        AssetBundleManager::useLocalFile = true;
        AssetBundleManager::InitInTitleScene();
        App::Open({"test", 1280, 720, false, true});
        Camera* camera = Node::Create("camera")->Add<Camera>();
        camera->clears = true;
        camera->clearColor = {0.75f, 0.88f, 0.44f, 1};
        view = &camera->GetNode();
    }

    // In rows from the upper left. A figure without pictures, or with one that is missing, is a fault.
    Node* Show(const Template* source, const std::string& name, Vec2 step, int columns) {
        // Faults in a template are reported but do not stop the copy, so one run lists them all.
        if (source)
            for (const std::string& fault : source->Check()) ADD_FAILURE() << name << ": " << fault;
        Node* figure = source ? Copy(source) : nullptr;
        if (!figure) {
            ADD_FAILURE() << name << " has no template";
            return nullptr;
        }
        // With steps of 120 by 150 and ten columns, the figure at count 13 goes to row 1, column
        // 3, that is x -220 and y 90. A missing template returns before the count moves on and so
        // leaves no gap.
        const int row = count / columns, column = count % columns;
        figure->SetPosition({step.x * (float(column) + 0.5f) - 640, 360 - step.y * (float(row) + 0.8f)});
        count++;
        figures.push_back(figure);
        return figure;
    }

    static void ExpectPictures(Node& figure, const std::string& name) {
        const std::vector<Picture*> pictures = figure.AllBelow<Picture>(true);
        EXPECT_FALSE(pictures.empty()) << name;
        // A picture without a sprite passes only on nodes named tail or cropObject.
        for (const Picture* picture : pictures)
            EXPECT_TRUE(picture->GetSprite() || picture->GetNode().Name() == "tail" ||
                        picture->GetNode().Name() == "cropObject")
                << name << " lacks " << picture->GetNode().Name();
    }

    void Shoot(const std::string& name, float scale = 1) {
        const char* folder = std::getenv("OLVO_SHOTS");
        if (!folder) return;
        // The camera grows and moves together, so the upper left corner stays at -640, 360. At
        // scale 3.4 the half height is 1224 and the centre 1536, -864.
        view->Get<Camera>()->halfHeight = 360 * scale;
        view->SetPosition({640 * scale - 640, 360 - 360 * scale});
        for (int shot = 0; shot < 4; shot++) {
            // Four shots, each after 13 more frames of a sixtieth of a second, show a clip at
            // different moments.
            for (int i = 0; i < 13; i++) App::Frame(1.0 / 60);
            Surface::Capture(std::string(folder) + "/" + name + std::to_string(shot) + ".png");
        }
    }

    void Play(const char* clip) {
        for (Node* figure : figures) {
            AnimationRoot* player = figure->GetBelow<AnimationRoot>();
            // A figure without a player fails here just like one that lacks the clip, and the
            // others still play.
            EXPECT_TRUE(player && player->Play(clip)) << clip;
        }
    }

    Node* view = nullptr;
    std::vector<Node*> figures;
    int count = 0;
};

TEST_F(FigureTest, EveryAnimationCanBeRead) {
    for (const std::string& fault : AnimationSet::CheckAll()) ADD_FAILURE() << fault;
}

TEST_F(FigureTest, EveryDecorationStands) {
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues()) {
        const std::string name = "decoration " + std::to_string(deco->id);
        Node* figure = Show(AssetBundleManager::GetDecoPrefab(deco->id), name, {360, 330}, 12);
        if (!figure) continue;
        // This decoration gets a copied figure at its locator before the check, so the pictures of
        // that copy are looked at too.
        if (deco->id == MasterDataManager::Setting.GetIntValue("purlin_deco_id"))
            Copy(AssetBundleManager::GetPurlinPrefab(7), figure->FindBelow("spriteLocator"));
        ExpectPictures(*figure, name);
    }
    Shoot("decorations", 3.4f);
}

TEST_F(FigureTest, EverybodyMovesInEveryCostume) {
    for (const Master::Chara* chara : MasterDataManager::Chara.GetValues())
        if (Node* figure = Show(AssetBundleManager::GetCharacterPrefab(chara->id), "character", {120, 150}, 10))
            ExpectPictures(*figure, "character " + std::to_string(chara->id));
    // The count runs on from the characters, so costumes fill the same grid after them.
    for (const Master::Costume* costume : MasterDataManager::Costume.GetValues())
        if (Node* figure = Show(AssetBundleManager::GetCostumePrefab(costume->id), "costume", {120, 150}, 10))
            ExpectPictures(*figure, "costume " + std::to_string(costume->id));
    for (const char* clip :
         {"idle_l", "idle_r", "walk_l", "walk_r", "rest_l", "rest_r", "idle_l_chair", "idle_r_chair", "watering"}) {
        Play(clip);
        Shoot(std::string(clip) + "_", 0.85f);
    }
}

}  // namespace Olvo

#pragma once
// Covers the screen while something goes on that must not be disturbed, and changes scenes. Each scene with game UI
// has one; the static operations act on that of the current scene.

#include "base/Fields.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class ChangeFarmBlocker;
class GaugeProgressBlocker;
class Routine;
class Template;

class BlockLayer : public SceneSingleton<BlockLayer> {
public:
    static constexpr float FADE_SECONDS = 0.45f;  // of a cover with a picture

    // Counted: it is shown until each has let go. In a routine hold a LoadingBlock instead.
    static void ActiveBlocker();
    static void HideBlocker();
    static void HideAllBlocker();            // all but the change of farms
    static void ActiveTransparentBlocker();  // not counted
    static void HideTransparentBlocker();
    static bool IsBlocking();  // the loading layer
    static bool IsTransparentBlocking();
    static bool OnBackKeyDown();  // for BackKeyHandlers: nothing passes a cover

    static GaugeProgressBlocker* ActiveProgressBlocker(const char* key);
    static void HideProgressBlocker();
    static GaugeProgressBlocker* ActiveSimpleBlocker();

    static void ActiveFarmChangeBlocker(int targetId);  // shows the farm's name once it is known
    static void ActiveChangeFarmBlocker(const std::string& farmName, const std::string& nameLang);
    static void HideFarmChangeBlocker();    // in two seconds
    static void RemoveFarmChangeBlocker();  // at once

    static void LoadTitleScene();
    static void LoadMainScene();
    static void LoadFishingScene();
    static bool IsInGame();   // on the way between the farm and the fishing place
    static bool IsToTitle();  // on the way to the title

    void Awake() override;
    void Start() override;
    void Update() override;

private:
    static void HideLoading(bool force);
    GaugeProgressBlocker* GetOrCreateProgressBlocker(const char* key);
    ChangeFarmBlocker* GetOrCreateFarmBlocker();
    static Routine RunTitleScene();
    static Routine RunInGameScene(const char* name);
    static Routine RunHideFarmChangeBlocker();

    static inline int loadingBlockCount = 0;  // of all scenes
    static inline bool isInGame = false;      // asked while a scene, and its layer, is on the way out
    static inline bool isToTitle = false;

    Ref<Node> loading, transparent;
    const Template* changeFarmBlockerTemplate = nullptr;
    const Template* gaugeProgressBlockerTemplate = nullptr;
    Ref<ChangeFarmBlocker> changeFarmBlocker;
    Ref<GaugeProgressBlocker> gaugeProgressBlocker;
    bool startsCovered = false;  // until the scene is ready and hides the progress blocker
    bool hideLaterFlag = false;
    FIELDS(BlockLayer, loading, transparent, changeFarmBlockerTemplate, gaugeProgressBlockerTemplate, startsCovered)
};

// Hold the cover for as long as they live, in whatever way a routine ends.
struct LoadingBlock {
    LoadingBlock() { BlockLayer::ActiveBlocker(); }
    ~LoadingBlock() { BlockLayer::HideBlocker(); }
    LoadingBlock(const LoadingBlock&) = delete;
};
struct TransparentBlock {
    TransparentBlock() { BlockLayer::ActiveTransparentBlocker(); }
    ~TransparentBlock() { BlockLayer::HideTransparentBlocker(); }
    TransparentBlock(const TransparentBlock&) = delete;
};

}  // namespace Olvo

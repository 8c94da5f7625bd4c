/*
 * Puts a picture or a plain colour the size of the camera's view beside a node, fades it out and
 * destroys it.
 */
#include "client/ui/Afterimage.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Image.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

template <class T>
static T* AddFading(const Camera& camera, Node& behind, float seconds) {
    Node* node = Node::Create("afterimage", behind.Parent());
    if (!node) return nullptr;
    // Taking the index of `behind` moves that node one place on, so it is drawn over the
    // afterimage.
    node->MoveTo(behind.SiblingIndex());
    node->SetSize(camera.View().Size());
    node->SetWorldPosition(camera.View().Centre());
    T* image = node->Add<T>();
    image->touchable = false;
    Tweens::Fade(image, 0, seconds)->OnComplete([node] { node->Destroy(); });
    return image;
}

Node* Afterimage::Of(const SortingGroup& branch, Camera& camera, Node& behind, float seconds) {
    // Taken before a node is made, so a missing photo leaves nothing behind in the scene.
    const std::shared_ptr<Texture> photo = DrawList::Photograph(branch, camera);
    auto* picture = photo ? AddFading<TexturePicture>(camera, behind, seconds) : nullptr;
    if (!picture) return nullptr;
    // Shared ownership keeps the texture alive as long as the picture needs it.
    picture->texture = photo;
    return &picture->GetNode();
}

Node* Afterimage::OfVeil(const Color& color, const Camera& camera, Node& behind, float seconds) {
    auto* veil = AddFading<Image>(camera, behind, seconds);
    if (!veil) return nullptr;
    veil->color = color;
    return &veil->GetNode();
}

}  // namespace Olvo

#pragma once
// What is gone at once may still be seen fading: as one flat picture that takes no touches and runs no code.

namespace Olvo {

class Camera;
class Node;
class SortingGroup;
struct Color;

namespace Afterimage {

// Both fill the camera's view, are drawn just behind `behind`, and go by themselves. Of a branch that has never been
// drawn there is none.
Node* Of(const SortingGroup& branch, Camera& camera, Node& behind, float seconds);
Node* OfVeil(const Color& color, const Camera& camera, Node& behind, float seconds);

}  // namespace Afterimage

}  // namespace Olvo

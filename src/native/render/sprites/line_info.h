// Marks a pooled line of the story library's pictures. Nothing draws such lines yet.
#pragma once

#include "engine/objects/object.h"

class LineInfo : public Component {
public:
    bool IsFrameDraw = false;  // it was drawn in this frame; the others are hidden
    Vector3 pos0{0}, pos1{0};
    Vector3 vert0{0}, vert1{0}, vert2{0}, vert3{0};
    Color color;
};

// What the renderer of the story library's words knows of one text that it draws.
#pragma once

#include <string>

#include "engine/objects/component.h"
#include "engine/objects/math.h"

class Renderer;

class TextInfo : public Component {
public:
    bool IsFrameDraw = false;
    int sequence_no = 0, layer_no = 0, priority_no = 0, sort_order_no = 0;
    float pos_z = 0;
    Ref<::Renderer> Renderer;  // it holds its mesh itself
    Vector2 vert0{0}, vert1{0}, vert2{0}, vert3{0};
    Color vcolor0, vcolor1, scolor0;
    int mode = 0;
    std::string strText, moji, fontName, colorSelectName;
    int posCount = 0;
};

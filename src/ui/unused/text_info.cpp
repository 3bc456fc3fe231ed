/*
 * Registers the fields of TextInfo by name on top of those of Component, and gives it no
 * behaviour.
 */
#include "ui/unused/text_info.h"

#include "engine/draw/renderer.h"
#include "engine/objects/type.h"

// Each name is a string written apart from its member, so a member renamed in the class needs its
// line here changed too, and a new one is not registered until it gets a line of its own.
DESCRIBE(TextInfo) {
    c.Base<Component>();
    c.Field("IsFrameDraw", &TextInfo::IsFrameDraw);
    c.Field("sequence_no", &TextInfo::sequence_no);
    c.Field("layer_no", &TextInfo::layer_no);
    c.Field("priority_no", &TextInfo::priority_no);
    c.Field("sort_order_no", &TextInfo::sort_order_no);
    c.Field("pos_z", &TextInfo::pos_z);
    c.Field("Renderer", &TextInfo::Renderer);
    c.Field("vert0", &TextInfo::vert0);
    c.Field("vert1", &TextInfo::vert1);
    c.Field("vert2", &TextInfo::vert2);
    c.Field("vert3", &TextInfo::vert3);
    c.Field("vcolor0", &TextInfo::vcolor0);
    c.Field("vcolor1", &TextInfo::vcolor1);
    c.Field("scolor0", &TextInfo::scolor0);
    c.Field("mode", &TextInfo::mode);
    c.Field("strText", &TextInfo::strText);
    c.Field("moji", &TextInfo::moji);
    c.Field("fontName", &TextInfo::fontName);
    c.Field("colorSelectName", &TextInfo::colorSelectName);
    c.Field("posCount", &TextInfo::posCount);
}

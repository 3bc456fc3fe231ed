// Models by number, for a story library that draws whole frames at once: it registers files, makes models of them, and
// each frame places those that are seen. The link passes none of its messages on.
#pragma once

#include <map>

#include "content/cache/resource_cache.h"
#include "messages/draw_frame.h"
#include "messages/models.h"

class Clip;
class Renderer;
class Shader;
class Template;

struct GmoFile {
    ResourceCache::Reference Pack;
    int GmoFileNo = 0;
    std::shared_ptr<Template> Model;
    std::shared_ptr<Clip> Animation;  // beside the model's own, if there is one
};

// On the object round a numbered model.
class GmoInfo : public Component {
public:
    int GmoNo = 0;
    Ref<Object> Root;
    std::vector<Ref<Renderer>> AllModels;
    Vector3 OffCol{0};  // from 0 to 255
    int CachedShadow = -1;
    bool Updated = false;  // the current frame draws it

    int HitColorNo() const;  // which of the pick colours it has, or -1. Nothing calls it
};

class NumberedModels : public TovixSingleton<NumberedModels> {
public:
    std::shared_ptr<Shader> UnlitColorShader;  // what is drawn with it keeps its colour

    Msg::LoadModelResult LoadModel(std::int64_t address, int fileNo);
    Msg::GmoLoadResult GmoLoad(const Msg::GmoLoad& request);
    Msg::GmoUnloadResult GmoUnload(const Msg::GmoUnload& request);
    Msg::GmoAnimeEndGetResult GmoAnimeEndGet(int modelNo, int srcNo) const;  // clip 0 is the model's, 1 the file's
    void DrawModel(const Msg::DrawFrame& frame);

    Ref<GmoInfo> FindModel(int modelNo, bool throwIfNotFound) const;

    // From recorded lists, which need no answers.
    void ResvMessage(const std::shared_ptr<const Msg::Message>& message);

    // An error for a type that is unknown.
    static bool IsOffscreenType(int offscreenType);
    static int GetLayerFromOffscreenType(int offscreenType);

private:
    using Entry = Msg::DrawFrame::Types::GmoInfo;

    Ref<GmoInfo> CreateModel(int modelNo, const GmoFile& file);
    void Remove(int modelNo);
    void Paint(GmoInfo& model, const Entry& entry) const;

    std::map<int, GmoFile> gmoFileList_;
    std::map<int, Ref<GmoInfo>> modelList_;
};

// Draws the story library's flat pictures. From list to list a sprite that has not changed costs next to nothing, and
// one that has only moved or faded keeps its material and its picture.
//
// Sprites of one status, hash and archive count as having the same picture and shader. A hash of -1 makes a sprite be
// set up anew in every list.
#pragma once

#include <set>

#include "native/render/render_manager.h"
#include "native/render/sprites/draw_state.h"
#include "native/render/sprites/sprite_pictures.h"
#include "native/render/sprites/sprite_pool.h"

class SpriteManager : public RenderManager<SpriteManager, Msg::SpriteList> {
public:
    static inline bool LogEnabled = false, UseDummyTexture = false;
    static inline bool Optimize = true;    // what UseOptimize begins as
    static inline std::string TestTarget;  // the same for testTarget

    bool UseOptimize = true;  // objects are used again as they are
    std::string testTarget;   // a pattern: only sprites whose file matches are drawn
    std::string useStencil_;  // a pattern: only sprites whose file or archive matches mask or are masked

    std::shared_ptr<Texture> FadeTexture;
    Ref<Object> ObjectPlaces;

    // Some sprites are drawn by a camera of their own, whose picture these show: whole, or once in each split view.
    Ref<Object> ObjectProjection;
    std::vector<Ref<Object>> ObjectProjectionSplit;
    Ref<Camera> CameraProjection;

    // The objects that stay hidden through the next list are destroyed, and let go of their pictures.
    void ClearCache() { cacheClearFlag = true; }
    void OptimizeToggle();

    const std::vector<Ref<SpriteInfo>>& Objects() const { return pool.All(); }
    size_t CachedMaterials() const { return cacheMaterials__.Size(); }

    void OnFirstWake() override;

protected:
    void doRender(const Msg::SpriteList& list) override;

private:
    // What one list has brought so far.
    struct ListState {
        StencilMasks masks;
        bool projects = false;
    };

    bool IsPassedOver(const ListedSprite& sprite) const;
    void Show(const ListedSprite& sprite);
    SpritePicture GiveNewLook(const ListedSprite& sprite, const std::string& shaderName, std::uint64_t key,
                              SpriteInfo& info);
    bool Update(const ListedSprite& sprite, SpritePicture picture, SpriteInfo& info);
    void SetDrawState(const ListedSprite& sprite, Material& material);
    std::shared_ptr<Material> GetCacheMaterial(const ListedSprite& sprite, std::uint64_t key);
    void SwitchProjection() const;
    void TellMissing(const ListedSprite& sprite);

    SpritePool pool;
    MaterialCache cacheMaterials__;
    ListState ofList;
    std::set<std::string> missingPictures;  // that the log has told of
    bool cacheClearFlag = false;
};

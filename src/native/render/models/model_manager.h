// Shows the story library's models: rooms, the people in them, and things to look into. A model is made when it is
// first listed; from then on it is only moved, shown and hidden.
#pragma once

#include <map>

#include "messages/models.h"
#include "native/render/models/model_info.h"
#include "native/render/models/model_looks.h"
#include "native/render/render_manager.h"

class TouchMaterialRender;
class UIPlayable;

class ModelManager : public RenderManager<ModelManager, Msg::ModelList> {
public:
    using Entry = Msg::ModelList::Types::ModelInfo;

    static inline bool LogEnabled = false;
    static constexpr size_t MostModels = 512;  // beyond these, those that a list has not named make room
    static constexpr size_t MostEntries = 4 * MostModels;

    Ref<Object> ObjectPlaces;
    Ref<Object> ObjSpotlight, ConcentrationParticle;  // to be copied
    std::shared_ptr<Material> ConcentrationMaterial;
    Ref<TouchMaterialRender> PickCamera;  // asleep until somebody investigates

    std::vector<ObservationInfo> ObsInfoList;  // of the last list
    int ObservationChangeWait = 0;             // for so many lists nothing is hidden

    // The character with this pick colour, each from 0 to 255. Without one, `type` and `no` stay as they are.
    bool HitCheck(float red, float green, float blue, int& type, int& no) const;
    // The next list destroys what it leaves hidden.
    void ClearCache() { cacheClearFlag = true; }
    // Nothing calls these.
    Ref<UIPlayable> GetKinkoModelAnimation() const;
    static bool checkReverseAnimation(const Object&, bool updated, bool noAction) { return false; }  // none ever is

    void OnStart() override;

protected:
    void doRender(const Msg::ModelList& list) override;

private:
    struct Cached {
        Ref<Object> model;
        bool isListed = false;  // by the current list
    };

    void Begin();
    void Animate(const Entry& entry) const;
    void Show(const Entry& entry);
    void End();
    void HideUnlisted();

    Ref<Object> Make(const Entry& entry, const std::string& key);
    Ref<Object> MakeProxy(const Entry& entry, const std::string& key);
    Ref<Object> FindHost(const std::string& name) const;
    Ref<Object> Adopt(const Ref<Object>& model, const Entry& entry, const std::string& key);
    void MakeRoom();
    void DestroyHidden();

    void ShowCharacter(Object& model, const Entry& entry);
    void ShowBackground(const Object& model, const Entry& entry);
    void Observe(int type, int no, Vector3 place);

    std::map<std::string, Cached> cacheModel_;  // by key
    std::vector<Entry> modelInfoList;           // the characters of the last list, seen or not
    Ref<Object> objectSpotlight;
    Ref<Object> KinkoModel;  // the safe in the laboratory
    ConcentrationLook concentration;
    bool nowConcentrationMode = false;
    bool cacheClearFlag = false;
};

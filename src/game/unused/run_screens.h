// Two screens of a run to which nothing leads.
#pragma once

#include "ui/pages/page.h"

class Image;

class TalentPlanResult : public Page {
public:
    void BackToTrainingTitle();
};

class ExploreMapModal : public Modal {
public:
    static inline Ref<ExploreMapModal> Instance;

    Ref<Image> CenterSelectMark;

    void OnActivateWidget(ModalOptionPtr option) override { Instance = this; }
    void SetMarkEnable(bool enable);
    void DoClose() { Close(); }
};

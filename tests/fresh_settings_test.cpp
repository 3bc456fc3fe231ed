// Every test begins with the settings of a program that has just started, whatever the tests before it did to them. So
// they pass in any order, and can be shared out among processes.
#include <gtest/gtest.h>

#include "engine/objects/type.h"
#include "ui/texts/common_text_manager.h"

namespace {

class FreshSettings : public testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest&) override {
        for (const Type* type : Type::All()) {
            for (const StaticField& setting : type->statics) Keep(*setting.type, setting.address);
        }
        Keep(CommonTextManager::CurrentUseLanguage);
    }

    void OnTestEnd(const testing::TestInfo&) override {
        for (const Kept& one : kept) one.type->copy(one.address, one.value.get());
    }

    template <class T>
    void Keep(T& setting) {
        Keep(ValueType::Of<T>(), &setting);
    }
    void Keep(const ValueType& type, void* address) {
        kept.push_back({&type, address, type.make()});
        type.copy(kept.back().value.get(), address);
    }

    struct Kept {
        const ValueType* type;
        void* address;
        std::shared_ptr<void> value;
    };
    std::vector<Kept> kept;
};

const bool listening = (testing::UnitTest::GetInstance()->listeners().Append(new FreshSettings), true);

}  // namespace

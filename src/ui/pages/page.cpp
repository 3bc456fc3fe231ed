#include "ui/pages/page.h"

#include "core/util/text.h"
#include "engine/objects/type.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/browser.h"

DESCRIBE(Page) { c.Base<Component>(); }
DESCRIBE(EmptyPage) { c.Base<Page>(); }
DESCRIBE(Modal) {
    c.Base<Component>();
    c.Field("LetsInputThrough", &Modal::LetsInputThrough);
    c.Operation("Close", &Modal::CloseByTemplate);
}

std::string ScreenName(const Object& screen) { return Replace(screen.Name, "(Clone)", ""); }

Routine Page::OnLoadPage(PageOptionPtr option) { co_await NextFrame(); }

void Modal::Close(ModalOptionPtr option) { Browser::CloseModal(ClassName(), std::move(option)); }

void Modal::CloseHighestModal(ModalOptionPtr option) { Browser::CloseHighestModal(ClassName(), std::move(option)); }

void EmptyPage::OnActivatePage(PageOptionPtr option) { AppBrowser::HideBackButton(); }

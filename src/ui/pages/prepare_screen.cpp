/*
 * Prepares the pictures of the template named like its bundle; without such a template nothing
 * happens.
 */
#include "ui/pages/prepare_screen.h"

#include "content/cache/resource_cache.h"
#include "engine/draw/image.h"

void PrepareScreen(const std::string& name) {
    if (const Object* screen = ResourceCache::GetBundle(name)->FindTemplate(name)) PreparePictures(*screen);
}

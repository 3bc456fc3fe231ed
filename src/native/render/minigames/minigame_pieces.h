// What the renderers of the library's small games have in common.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/mesh_renderer.h"

// In these states a game's objects go.
inline bool IsGameClosed(int state) { return state == 0 || state == 99; }

// A hidden object with a quad of its own, whose corners go row by row. It is drawn once with each material.
Ref<MeshRenderer> MakePiece(const Ref<Object>& parent, const char* tag, int layer,
                            std::vector<std::shared_ptr<Material>> materials);
void DestroyPieces(std::vector<Ref<MeshRenderer>>& pieces);

// Plain white when a name is empty or the picture is not there.
std::shared_ptr<Texture> LoadTextture(const std::string& qltPath, const std::string& filePath,
                                      bool logsMissing = false);

/*
 * Passes the values that clips drive on to a material and filters the camera's picture with it.
 * They are written anew for each picture, so a change to a field shows in the next one without any
 * notice.
 */
#include "native/render/cameras/crt.h"

#include "engine/draw/camera.h"

DESCRIBE(CRT) {
    c.Base<ImagePass>();
    c.Field("shader", &CRT::shader);
    c.Field("noiseX", &CRT::noiseX);
    c.Field("rgbNoise", &CRT::rgbNoise);
    c.Field("sinNoiseScale", &CRT::sinNoiseScale);
    c.Field("sinNoiseWidth", &CRT::sinNoiseWidth);
    c.Field("sinNoiseOffset", &CRT::sinNoiseOffset);
    c.Field("offset", &CRT::offset);
    c.Field("scanGridAlpha", &CRT::scanGridAlpha);
    c.Field("scanLineTail", &CRT::scanLineTail);
    c.Field("scanLineTailAlpha", &CRT::scanLineTailAlpha);
    c.Field("scanLineSpeed", &CRT::scanLineSpeed);
    c.Field("vignet", &CRT::vignet);
    c.Field("vignetRange", &CRT::vignetRange);
    c.Field("blackWhiteNoiseScale", &CRT::blackWhiteNoiseScale);
    c.Field("blackWhiteNoiseAmount", &CRT::blackWhiteNoiseAmount);
}

void CRT::OnImage(Camera& camera) {
    // The material is made in OnStart; until then the picture stays as it is.
    if (!material) return;
    material->Set("_NoiseX", noiseX);
    material->Set("_RGBNoise", rgbNoise);
    material->Set("_SinNoiseScale", sinNoiseScale);
    material->Set("_SinNoiseWidth", sinNoiseWidth);
    material->Set("_SinNoiseOffset", sinNoiseOffset);
    // The shader gets a vector of four, of which only the first two parts carry the offset.
    material->Set("_Offset", Vector4(offset, 0, 0));
    material->Set("_ScanGridAlpha", scanGridAlpha);
    material->Set("_ScanLineTail", scanLineTail);
    material->Set("_ScanLineTailAlpha", scanLineTailAlpha);
    material->Set("_ScanLineSpeed", scanLineSpeed);
    material->Set("_Vignet", vignet);
    material->Set("_VignetRange", vignetRange);
    // The last two values go by shorter names in the shader, so a search for the field's name will
    // not find them there.
    material->Set("_NoiseSize", blackWhiteNoiseScale);
    material->Set("_NoiseAmount", blackWhiteNoiseAmount);
    camera.Filter(*material);
}

// What stands on a map. It opens where it would hide whom the camera follows: leaves and glows thin out, walls get a hole.
#include "Surface"
#include "Noise"
#include "Veil"

#ifdef FRAGMENT

vec4 SceneryColor()
{
    vec4 color = SurfaceColor();
    float left = Veil(Place);
#ifndef VQ_CUTOUT
    // Whoever is followed stands on a floor, not behind it.
    if (Place.y < Eye.y + Forward.y * Subject.x - 0.7) return color;
    if (_DstBlend == 0.0) left = step(Random(gl_FragCoord.xy), Opening(Place));
#endif
    if (left <= 0.0) discard;
    color.a *= left;
    return color;
}

#endif

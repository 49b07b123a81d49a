// What stands on a map. Leaves that hide whom the camera follows thin out around them.
#include "Surface"
#include "Veil"

#ifdef FRAGMENT

vec4 SceneryColor()
{
    vec4 color = SurfaceColor();
#ifdef VQ_CUTOUT
    float left = Veil(Place);
    if (left <= 0.0) discard;
    color.a *= left;
#endif
    return color;
}

#endif

// What stands on a map. Leaves that hide whom the camera follows thin out around them.
#include "Surface"

#ifdef FRAGMENT

float Veil()
{
    vec3 way = Place - Eye.xyz;
    float near = dot(way, Forward.xyz) / max(Subject.x, 0.001);     // 1 where they stand
    float aside = length(cross(way, Forward.xyz)) / near;           // metres from the middle, as it looks there
    return max(smoothstep(1.2, 2.4, aside), smoothstep(0.85, 0.95, near));
}

vec4 SceneryColor()
{
    vec4 color = SurfaceColor();
#ifdef VQ_CUTOUT
    float left = Veil();
    if (left <= 0.0) discard;
    color.a *= left;
#endif
    return color;
}

#endif

// Snow on what faces the sky, and the lanterns under the eaves of the festival town.
#include "Noise"

uniform float _CitySnow = 0.0;
uniform vec4 _EaveLights[40];
uniform float _EaveCount = 0.0;

#ifdef FRAGMENT

// Surfaces carry no normals here; how the place changes from pixel to pixel tells which way they face.
vec3 Snowed(vec3 color, vec3 place, float cover)
{
    if (cover <= 0.0) return color;
    vec3 facing = cross(dFdx(place), dFdy(place));
    facing = normalize(facing * sign(dot(facing, Eye.xyz - place)) + vec3(0.0, 1e-9, 0.0));
    float drift = RoughHills(place.xz * 0.7);
    float snow = smoothstep(0.25, 0.8, facing.y) * smoothstep(1.0 - cover, 1.35 - cover, drift + 0.25);
    // Painted light stays: snow in the shade is darker too.
    float light = 0.45 + 0.55 * clamp(dot(color, vec3(0.5, 0.8, 0.3)), 0.0, 1.0);
    return mix(color, vec3(0.87, 0.91, 0.98) * light, snow);
}

vec3 EaveLight(vec3 place)
{
    float sum = 0.0;
    for (int i = 0; i < int(_EaveCount); i++)
    {
        vec3 way = _EaveLights[i].xyz - place;
        float near = max(0.0, 1.0 - dot(way, way) / 36.0);      // 6 m
        sum += near * near;
    }
    return vec3(1.0, 0.62, 0.28) * sum;
}

#endif

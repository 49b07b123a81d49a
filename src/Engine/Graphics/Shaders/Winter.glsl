// Snow on what faces the sky, and the lanterns under the eaves of the festival town.
#include "Noise"

uniform float _CitySnow = 0.0;
uniform vec4 _EaveLights[40];
uniform float _EaveCount = 0.0;
uniform vec4 _EaveArea = vec4(0.0);     // least and greatest x and z that those lights reach
uniform vec4 _PlazaSnow = vec4(0.0);    // the same for the snow on the festival town's ground
uniform vec4 _Swept = vec4(0.0);        // middle x and z of a floor that is kept free of snow, and its radius
uniform sampler2D _RererHouseLights;    // a texel for each square metre: glow, and glow times height by 64 m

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
    float light = 0.62 + 0.38 * clamp(dot(color, vec3(0.5, 0.8, 0.3)), 0.0, 1.0);
    return mix(color, vec3(0.76, 0.82, 1.0) * light, snow);
}

// Metres from an area to a place, less than 0 inside it.
float Beyond(vec4 area, vec3 place)
{
    vec2 away = max(area.xy - place.xz, place.xz - area.zw);
    return max(away.x, away.y);
}

// Level ground under snow: it fills the joints first, and leaves the stones bare where the wind has swept. The fourth
// number tells how much of the place is snow.
vec4 SnowedGround(vec3 color, vec3 place)
{
    float plaza = _PlazaSnow.z > _PlazaSnow.x ? mix(0.84, 0.25, smoothstep(-4.0, 25.0, Beyond(_PlazaSnow, place))) : 0.0;
    float cover = max(plaza, _CitySnow * 0.9);
    if (_Swept.z > 0.0) cover = mix(min(cover, 0.25), cover, smoothstep(_Swept.z, _Swept.z + 3.5, distance(place.xz, _Swept.xy)));
    vec2 wind = vec2(place.x + 0.5 * place.z, 1.9 * place.z - 0.6 * place.x);
    float banks = Hills(wind * 0.13);
    float ripples = Hills(wind * 0.8 + banks * 3.0);
    float grain = (Hills(place.xz * 31.0) - 0.5) / (1.0 + 30.0 * length(fwidth(place.xz)));
    color *= 1.0 + grain * 0.3;     // bare stones have it too
    float grass = smoothstep(0.04, 0.14, color.g - color.b);
    float depth = cover + banks * 0.66 + ripples * 0.26 + grain * (0.12 + 0.1 * grass) - 0.96 + (0.55 - color.g) * 0.8 + grass * 0.14;
    vec3 snow = vec3(1.0, 1.03, 1.04) * (0.86 + 0.1 * banks + 0.08 * ripples + 0.07 * grain);
    float thin = smoothstep(-0.3, 0.1, depth) * mix(0.3, 0.08, grass);     // blades stand out of it
    // On grass the edge is long: a short one would end in hard crumbs.
    float share = mix(thin, 1.0, smoothstep(0.02, mix(0.2, 0.3, grass), depth)) * step(0.01, cover);
    return vec4(mix(color, snow, share), share);
}

vec3 HouseLight(vec3 place)
{
    vec3 texel = textureLod(_RererHouseLights, place.xz / 512.0, 0.0).rgb;
    float below = place.y - 64.0 * texel.g / max(texel.r, 0.004);
    // Its blue is 0; without a light map the texel is white.
    return vec3(1.0, 0.55, 0.2) * texel.r * (1.0 - texel.b) * exp(-0.16 * below * below);
}

vec3 EaveLight(vec3 place)
{
    float sum = 0.0;
    int count = Beyond(_EaveArea, place) > 0.0 ? 0 : int(_EaveCount);
    for (int i = 0; i < count; i++)
    {
        vec3 way = _EaveLights[i].xyz - place;
        float near = max(0.0, 1.0 - dot(way, way) / 36.0);      // 6 m
        sum += near * near;
    }
    return vec3(1.0, 0.52, 0.08) * sum;
}

// Ground under a lantern turns golden, not white: the brighter it gets, the more blue it loses. Snow keeps more of it, and
// stays lighter, or it would look like sand.
vec3 LitGround(vec3 color, vec3 painted, vec3 place)
{
    vec3 warm = EaveLight(place) + HouseLight(place);
    // What is painted into the ground's corners tints grass too; on snow that would look green.
    painted.g = min(painted.g, 0.62 * painted.r + 0.3 * painted.b);
    vec4 ground = SnowedGround(color, place);
    vec3 light = painted * (1.0 + warm + LampLight(place));
    light = mix(light, vec3(dot(light, vec3(0.45, 0.45, 0.1))), 0.5 * ground.a * smoothstep(-0.15, 0.1, light.r - light.b));
    vec3 lit = ground.rgb * light;
    lit /= 1.0 + max(0.0, lit.r - 0.5) * mix(vec3(0.5, 0.78, 1.25), vec3(0.4, 0.5, 0.75), ground.a);
    return Fogged(lit, place, 1.0);
}

#endif

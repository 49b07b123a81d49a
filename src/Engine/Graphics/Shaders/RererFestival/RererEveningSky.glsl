// Dusk over the festival town: the last glow, three ridges in the mist, a moon, and the first stars.
#include "Dome"
#include "Noise"

#ifdef FRAGMENT

const vec3 Mist = vec3(0.16, 0.17, 0.27);       // the town's fog: the ground must end in the sky's own colour
const vec3 MoonWay = vec3(-0.30, 0.27, 0.90);

// How high a ridge stands in a direction; the noise runs in a circle, so that it closes.
float Ridge(vec2 way, float peaks, float seed) { return RoughHills(way * peaks + seed); }

float Stars(vec3 way)
{
    vec3 side = abs(way);
    vec2 at = side.y > max(side.x, side.z) ? way.xz / way.y : side.x > side.z ? way.yz / way.x : way.xy / way.z;
    at *= 90.0;
    vec2 cell = floor(at);
    float luck = Random(cell + side.y);
    vec2 middle = vec2(0.3) + 0.4 * vec2(Random(cell + 7.0), Random(cell + 19.0));
    float spark = 1.0 - smoothstep(0.0, 0.16, distance(fract(at), middle));
    return luck > 0.965 ? spark * (0.55 + 0.35 * sin(Eye.w * 1.3 + luck * 900.0)) : 0.0;
}

// A wide view, as on an upright phone, draws out what stands near its edge: the moon is measured on the picture, and stays round.
vec2 OnPicture(vec3 way) { return vec2(dot(way, Right.xyz), dot(way, Up.xyz)) / max(dot(way, Forward.xyz), 0.01); }

void main()
{
    vec3 way = normalize(Direction);
    vec2 flat_ = normalize(way.xz + vec2(1e-6));
    float height = way.y;

    vec3 color = mix(vec3(0.23, 0.19, 0.33), vec3(0.03, 0.05, 0.13), smoothstep(0.0, 0.55, height));
    float west = 0.5 + 0.5 * dot(flat_, vec2(0.8, 0.6));
    color += vec3(0.62, 0.30, 0.16) * pow(west, 3.0) * exp(-max(0.0, height) * 7.0) * 0.75;
    color += vec3(0.85, 0.9, 1.0) * Stars(way) * smoothstep(0.12, 0.4, height);

    vec3 moonWay = normalize(MoonWay);
    float moon = dot(way, moonWay);
    color += vec3(0.5, 0.55, 0.7) * (exp((moon - 1.0) * 260.0) * 0.35 + exp((moon - 1.0) * 22.0) * 0.12);
    float mark = Hills(way.xy * 70.0) * 0.10;
    color = mix(color, vec3(0.98, 0.95, 0.86) - mark, dot(moonWay, Forward.xyz) > 0.1
        ? smoothstep(0.037, 0.034, distance(OnPicture(way), OnPicture(moonWay))) : 0.0);

    for (int i = 0; i < 3; i++)
    {
        float layer = float(i);
        float top = 0.13 - layer * 0.04 + (Ridge(flat_, 3.0 + layer * 1.7, 11.0 + layer * 31.0) - 0.5) * (0.20 - layer * 0.04);
        vec3 rock = mix(vec3(0.17, 0.17, 0.30), vec3(0.07, 0.08, 0.16), layer / 2.0);
        // Each ridge stands in mist that thickens towards its foot.
        rock = mix(Mist, rock, smoothstep(-0.03, max(top, 0.02), height));
        color = mix(color, rock, 1.0 - smoothstep(-0.0015, 0.0015, height - top));
    }
    Pixel = vec4(mix(Mist, color, smoothstep(-0.02, 0.03, height)), 1.0);
}

#endif

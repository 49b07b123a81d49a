// A seal on the ground with ribbons, shafts of light and embers above it. All come as the same flat strip:
// Uv runs along and across it, Uv1 tells its kind and which one of that kind it is.
#pragma queue 3050
#include "Blended"
#include "Noise"

uniform sampler2D _MainTex;
uniform vec4 _Tint = vec4(1.0);
uniform float _SoftRibbon = 0.0;
uniform float _SampleTime = -1.0;   // below 0 it follows the clock

flat VARYING int Kind;

const int Seal = 0, Ribbon = 1, Shaft = 2;
const float Pi = 3.14159265;

float Now() { return _SampleTime < 0.0 ? Eye.w : _SampleTime; }

#ifdef VERTEX

vec3 Around(float angle, float radius, float height) { return vec3(cos(angle) * radius, height, sin(angle) * radius); }

void main()
{
    Kind = int(Uv1.x + 0.5);
    float seed = Uv1.y;
    float luck = Random(vec2(seed * 7.0, 3.0));
    vec2 edge = Uv.xy * 2.0 - 1.0;
    float strength = 1.0;
    vec3 place = ToScene(Position);
    if (Kind == Ribbon)
    {
        float angle = Now() * 1.1 + seed * 2.0 * Pi / 3.0 + Uv.x * 5.2;
        float height = 0.15 + Uv.x * (1.5 + 0.35 * seed) + 0.14 * sin(angle * 2.0 + seed);
        place = ToScene(Around(angle, 1.55 - 0.6 * Uv.x, height)) + Up.xyz * edge.y * 0.14 * sin(Uv.x * Pi);
    }
    else if (Kind == Shaft)
    {
        vec3 foot = Around(seed * 2.0 * Pi / 14.0 + Now() * 0.2, 1.72, 0.05 + Uv.x * (1.3 + 1.5 * luck));
        place = ToScene(foot) + Right.xyz * edge.y * 0.16;
        strength = 0.55 + 0.45 * sin(Now() * 1.4 + seed * 2.4);
    }
    else if (Kind != Seal)
    {
        float age = fract(Now() * (0.16 + 0.16 * luck) + seed * 0.618);
        vec3 ember = Around(seed * 2.4 + age * 1.6, 0.5 + 1.4 * Random(vec2(seed * 5.0, 11.0)), 0.1 + age * 3.0);
        place = ToScene(ember) + (Right.xyz * edge.x + Up.xyz * edge.y) * (0.04 + 0.05 * luck);
        strength = sin(age * Pi);
    }
    PutCorner(place);
    Tint = vec4(_Tint.rgb, strength);
}

#else

vec2 Turned(vec2 at, float angle) { return mat2(cos(angle), sin(angle), -sin(angle), cos(angle)) * at; }

void main()
{
    vec2 edge = Coord * 2.0 - 1.0;
    vec4 seal = texture(_MainTex, Turned(edge, Now() * 0.2) * 0.5 + 0.5);
    float across = 1.0 - edge.y * edge.y;
    vec3 light;
    if (Kind == Seal)
    {
        float line = seal.a * step(length(edge), 1.0);
        light = Tint.rgb * (line + 0.2 * (1.0 - smoothstep(0.3, 0.95, length(edge)))) + line * line * line * 0.35;
    }
    else if (Kind == Ribbon)
    {
        float body = mix(1.0, across * across, _SoftRibbon);
        light = (Tint.rgb * body * 0.7 + exp(-edge.y * edge.y * 45.0) * 0.55) * smoothstep(0.0, 0.7, Coord.x);
    }
    else if (Kind == Shaft) light = Tint.rgb * across * across * (1.0 - Coord.x) * (1.0 - Coord.x) * 0.6;
    else light = Glow(Tint.rgb, length(edge), 0.35).rgb;
    // It dims what lies behind it, so that it keeps its colour on snow.
    Pixel = vec4(light, min(1.0, max(light.r, max(light.g, light.b))) * 0.8) * Tint.a * Clearness();
}

#endif

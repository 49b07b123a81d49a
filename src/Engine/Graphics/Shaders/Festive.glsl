// What the festival builds by code has colours but no normals. Dusk dims it, lamps warm it, and the colours of flame shine.
#include "Common"
#include "Winter"
#include "Veil"

VARYING vec3 Place;
VARYING vec3 Tint;
VARYING float Left;

#ifdef VERTEX

void PutCorner()
{
    Place = ToScene(Position);
    Tint = VertexColor.rgb;
    Left = RemainingPart(Uv1.x);
    gl_Position = ViewProjection * vec4(Place, 1.0);
}

#else

const vec3 Dusk = vec3(0.62, 0.66, 0.8);

// 1 for lantern silk and candle glass: full red, some green, little blue.
float Flame(vec3 color)
{
    return smoothstep(0.7, 0.85, color.r) * smoothstep(0.28, 0.36, color.g) * (1.0 - smoothstep(0.42, 0.5, color.b));
}

void Finish(vec3 color, vec3 moreLight)
{
    float left = Left < 0.0 ? FestiveVeil(Place) : Left;
    if (left < 1.0 && left <= Sieve(gl_FragCoord.xy)) discard;
    vec3 light = Dusk + min(EaveLight(Place) * 0.3, vec3(0.34, 0.24, 0.08)) + LampLight(Place) + moreLight;
    Pixel = vec4(Fogged(color * mix(light, vec3(1.15), Flame(Tint)), Place, 1.0), 1.0);
}

#endif

// What is laid over the scene without hiding it. Its colour is added, and its alpha dims what lies behind.
#include "Common"

uniform float _SrcBlend = 1.0;
uniform float _DstBlend = 10.0;
uniform float _ZWrite = 0.0;

VARYING vec3 Place;
VARYING vec2 Coord;
VARYING vec4 Tint;

#ifdef VERTEX

void PutCorner(vec3 place)
{
    Place = place;
    Coord = Uv.xy;
    Tint = VertexColor;
    gl_Position = ViewProjection * vec4(place, 1.0);
}

#else

// The share of a light that comes through the fog.
float Clearness() { return 1.0 - clamp((distance(Place, Eye.xyz) - FogRange.x) * FogRange.y, 0.0, 1.0) * FogColor.a; }

// A colour that covers so much of what lies behind it.
vec4 Covering(vec3 color, float alpha) { return vec4(color * alpha, alpha); }

// A hot core in a halo of its colour; "away" is 1 at the halo's rim. It covers a little, or over snow it would be white.
vec4 Glow(vec3 color, float away, float core)
{
    float halo = max(0.0, 1.0 - away * away);
    float heart = exp(-away * away / (core * core));
    float body = min(1.0, halo * halo * halo * 0.36 + heart * 0.8);
    return vec4(color * body + vec3(heart * heart * heart * 0.5), body * 0.7);
}

#endif

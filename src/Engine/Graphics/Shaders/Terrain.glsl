// Ground: solid, lit by the colours of its corners. It comes after what stands on it, which hides a good part of it.
#pragma queue 2400
#include "Common"
#include "Noise"

uniform float _Cull = 2.0;

VARYING vec3 Place;
VARYING vec3 Coord;
VARYING vec3 Tint;

#ifdef VERTEX
void main()
{
    Place = ToScene(Position);
    Coord = Uv;
    Tint = VertexColor.rgb;
    gl_Position = ViewProjection * vec4(Place, 1.0);
}
#else

// Right before the camera a tile's pixels are as large as pebbles. A finer grain lies over them, and ends where it would flicker.
vec3 Grained(vec3 color, vec3 place)
{
    float texel = length(fwidth(place.xz)) * 64.0;
    if (texel > 2.0) return color;
    return color * (1.0 + (Hills(place.xz * 47.0) - 0.5) * 0.3 * (1.0 - smoothstep(0.7, 2.0, texel)));
}

void Finish(vec3 color)
{
    Pixel = vec4(Fogged(color * Tint * (1.0 + LampLight(Place)), Place, 1.0), 1.0);
}
#endif

// Ground: solid, lit by the colours of its corners.
#include "Common"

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
void Finish(vec3 color)
{
    Pixel = vec4(Fogged(color * Tint * (1.0 + LampLight(Place)), Place, 1.0), 1.0);
}
#endif

// The map's surfaces: their light is painted into texture and corners.
#include "Scenery"

uniform float _Cull = 2.0;

#ifdef VERTEX
void main() { PutScenery(ToScene(Position)); }
#else
void main()
{
    vec4 color = SceneryColor();
    color.rgb *= 1.0 + LampLight(Place);
    Finish(color);
}
#endif

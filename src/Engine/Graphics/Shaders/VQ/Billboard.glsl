// Pictures that turn to the camera. All corners lie at the pivot; the second texture coordinate says how far off, in metres.
#include "Scenery"

#ifdef VERTEX
void main() { PutScenery(ToScene(Position) + Right.xyz * Uv1.x + Up.xyz * Uv1.y); }
#else
void main()
{
    vec4 color = SceneryColor();
    color.rgb *= 1.0 + LampLight(Place);
    Finish(color);
}
#endif

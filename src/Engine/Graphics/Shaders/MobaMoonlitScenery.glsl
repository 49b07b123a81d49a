// What stands on the night arena: blue in the moon, warm beside a lamp. Crystal shines by itself.
#include "Scenery"
#include "Moonlight"

uniform float _Cull = 2.0;
uniform float _Crystal = 0.0;

#ifdef VERTEX
void main() { PutScenery(ToScene(Position)); }
#else
void main()
{
    vec4 color = SceneryColor();
    vec3 light = vec3(0.30, 0.45, 0.64) + PoolLight(Place) * 0.8 + LampLight(Place);
    color.rgb *= mix(light, vec3(1.1 + 0.1 * sin(Eye.w * 1.745 + Place.y)), _Crystal);
    Finish(color);
}
#endif

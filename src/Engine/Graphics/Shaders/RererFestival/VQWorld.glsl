// The map's surfaces in a winter town.
#include "Scenery"
#include "Winter"

uniform float _Cull = 2.0;
uniform float _WinterRoof = 0.0;    // 1 a surface that snow settles on, 2 a roof under thick snow

#ifdef VERTEX
void main() { PutScenery(ToScene(Position)); }
#else
void main()
{
    vec4 color = SceneryColor();
    color.rgb = Snowed(color.rgb, Place, _WinterRoof > 1.5 ? 0.95 : _CitySnow * (_WinterRoof > 0.5 ? 0.78 : 0.45));
    // Windows that shine already gain little.
    color.rgb *= 1.0 + LampLight(Place) + (EaveLight(Place) + HouseLight(Place) * 2.0) * (1.0 - 0.9 * color.r);
    Finish(color);
}
#endif

// The map's surfaces in a winter town.
#include "Scenery"
#include "Winter"

uniform float _Cull = 2.0;
uniform float _WinterRoof = 0.0;    // 1 a surface that snow settles on, 2 a roof under thick snow

#ifdef VERTEX
void main() { PutCorner(ToScene(Position)); }
#else
void main()
{
    vec4 color = SceneryColor();
    color.rgb = Snowed(color.rgb, Place, _WinterRoof > 1.5 ? 0.95 : _CitySnow * 0.45);
    color.rgb *= 1.0 + LampLight(Place) + EaveLight(Place);
    Finish(color);
}
#endif

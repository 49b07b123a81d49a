// The ground of a winter town, until its tiles have come.
#include "Terrain"
#include "Winter"

uniform sampler2D _MainTex;
uniform vec4 _TerrainRect = vec4(0.0, 0.0, 0.01, 0.01);

#ifdef FRAGMENT
void main()
{
    vec3 color = texture(_MainTex, (Place.xz - _TerrainRect.xy) * _TerrainRect.zw, Forward.w).rgb;
    Finish(Snowed(color, Place, _CitySnow * 0.6) * (1.0 + EaveLight(Place)));
}
#endif

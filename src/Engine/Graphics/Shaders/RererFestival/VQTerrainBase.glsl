// The ground of a winter town, until its tiles have come.
#include "Terrain"
#include "Winter"

uniform sampler2D _MainTex;
uniform vec4 _TerrainRect = vec4(0.0, 0.0, 0.01, 0.01);

#ifdef FRAGMENT
void main()
{
    vec3 color = texture(_MainTex, (Place.xz - _TerrainRect.xy) * _TerrainRect.zw, Forward.w).rgb;
    Pixel = vec4(LitGround(color, Tint, Place), 1.0);
}
#endif

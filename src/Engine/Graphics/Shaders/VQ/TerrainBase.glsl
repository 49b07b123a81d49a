// One picture over the whole terrain, until the tiles have come.
#include "Terrain"

uniform sampler2D _MainTex;
uniform vec4 _TerrainRect = vec4(0.0, 0.0, 0.01, 0.01);    // least x and z in metres, then one by the width and the depth

#ifdef FRAGMENT
void main() { Finish(texture(_MainTex, (Place.xz - _TerrainRect.xy) * _TerrainRect.zw, Forward.w).rgb); }
#endif

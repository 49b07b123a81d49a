// Texture times the colours of the corners, blended and seen from both sides. Neither light nor fog touches it.
#pragma queue 3000
#include "Blended"

uniform sampler2D _MainTex;

#ifdef VERTEX
void main() { PutCorner(ToScene(Position)); }
#else
void main()
{
    vec4 color = texture(_MainTex, Coord, Forward.w) * Tint;
    // Where depth is written, what is all but clear must not hide anything.
    if (color.a < 0.3 * _ZWrite) discard;
    Pixel = Covering(color.rgb, color.a);
}
#endif

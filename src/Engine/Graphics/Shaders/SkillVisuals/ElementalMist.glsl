// Coloured mist that shines a little and is never quite even.
#pragma queue 3050
#include "Blended"
#include "Noise"

#ifdef VERTEX
void main() { PutCorner(ToScene(Position)); }
#else
void main()
{
    float wisps = Hills(vec2(Place.x + Place.z, Place.y) * 7.0 - vec2(0.0, Eye.w * 1.5));
    float thick = Tint.a * Tint.a;
    Pixel = Covering(Tint.rgb + thick * thick * 0.55, thick * mix(0.6 + 0.6 * wisps, 1.0, thick) * Clearness());
}
#endif

// The glow of a bulb. Its four corners lie at the bulb, and are spread here to a disc that faces the camera.
#pragma queue 3050
#include "Blended"
#include "Veil"

uniform float _Radius = 0.3;

#ifdef VERTEX
void main()
{
    vec3 bulb = ToScene(Position);
    float radius = _Radius * length(TurnToScene(vec3(1.0, 0.0, 0.0)));
    // Towards the eye, or the bulb's own body would hide the middle of its glow.
    PutCorner(bulb + (Right.xyz * Uv.x + Up.xyz * Uv.y) * radius + normalize(Eye.xyz - bulb) * radius * 0.45);
    float left = RemainingPart(Uv1.x);
    Tint.a = (left < 0.0 ? FestiveVeil(bulb) : left) * (0.88 + 0.12 * sin(Eye.w * 1.745 + dot(bulb, vec3(3.1, 5.3, 4.7))));
}
#else
void main() { Pixel = Glow(Tint.rgb, length(Coord), 0.24) * Tint.a * Clearness(); }
#endif

// What stands on a map. It gives way where it would hide whom the camera follows: a thing as a whole, the land with a hole.
#include "Surface"
#include "Noise"
#include "Veil"

VARYING float Left;

#ifdef VERTEX

void PutScenery(vec3 place)
{
    PutCorner(place);
    Left = Remaining(Uv.z);
    if (Left <= 0.0) gl_Position = vec4(2.0, 2.0, 2.0, 1.0);     // outside the picture, with all of its thing
}

#else

vec4 SceneryColor()
{
    vec4 color = SurfaceColor();
    if (Left < 1.0 && Left < Sieve(gl_FragCoord.xy)) discard;
    if (Coord.z > 0.5 && _DstBlend == 0.0) return color;
    float left = Veil(Place);
#ifdef VQ_CUTOUT
    if (Coord.z > 0.5) return color;
#else
    // Whoever is followed stands on a floor, not behind it.
    if (Place.y < Eye.y + Forward.y * Subject.x - 0.7) return color;
    if (_DstBlend == 0.0) left = step(Random(gl_FragCoord.xy), Opening(Place));
#endif
    if (left <= 0.0) discard;
    color.a *= left;
    return color;
}

#endif

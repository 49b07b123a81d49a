// What stands on a map. It gives way where it would hide whom the camera follows: a thing as a whole, the land with a hole.
#include "Surface"
#include "Noise"
#include "Veil"

VARYING float Left;

// Height in metres up to which a surface may be the floor under the player whom the camera follows.
float HighestFloor() { return Subject.y + 0.15; }

#ifdef VERTEX

void PutScenery(vec3 place)
{
    PutCorner(place);
    Left = Remaining(Uv.z);
    gl_ClipDistance[0] = Left <= 0.0 ? HighestFloor() - place.y : 1.0;     // saves work on pixels that are hidden anyway
}

#else

// A level surface down there hides no player, and stays.
bool IsFloor()
{
    vec3 across = cross(dFdx(Place), dFdy(Place));
    return Place.y < HighestFloor() && abs(across.y) > 0.7 * length(across);
}

vec4 SceneryColor()
{
    bool stays = _YieldingCount < 0.5 || IsFloor();
    vec4 color = SurfaceColor();
    if (!stays && Left < 1.0 && Left <= Sieve(gl_FragCoord.xy)) discard;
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

// How much is left of something that stands between the camera and whom it follows.

uniform vec4 _Yielding[24];             // things that give way as a whole: number, and what is left
uniform float _YieldingCount = 0.0;

// Of a thing by its number; 0 is none.
float Remaining(float thing)
{
    for (int i = 0; i < int(_YieldingCount) && thing > 0.5; i++)
        if (abs(_Yielding[i].x - thing) < 0.5) return _Yielding[i].y;
    return 1.0;
}

uniform float _Thing = 0.0;             // the number of what is one thing with all its meshes

// The same for what is built by code; -1 for what belongs to nothing, and has to thin out pixel by pixel.
float RemainingPart(float thing)
{
    float number = max(thing, _Thing);
    return number > 0.5 ? Remaining(number) : -1.0;
}

// Between 0 and 1, and evenly spread over neighbouring pixels: what fades shows through as a fine mesh.
float Sieve(vec2 pixel) { return fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715)))); }

float Veil(vec3 place)
{
    vec3 way = place - Eye.xyz;
    float near = dot(way, Forward.xyz) / max(Subject.x, 0.001);     // 1 where they stand
    float aside = length(cross(way, Forward.xyz)) / near;           // metres from the middle, as it looks there
    return max(smoothstep(1.2, 2.4, aside), smoothstep(0.85, 0.95, near));
}

// The same for walls and roofs. What stands right beside somebody opens only as far as it hides them.
float Opening(vec3 place)
{
    vec3 way = place - Eye.xyz;
    float depth = dot(way, Forward.xyz);
    vec2 seen = vec2(dot(way, Right.xyz), dot(way, Up.xyz)) * Subject.x / depth;
    vec2 hole = vec2(mix(1.9, 0.9, smoothstep(0.7, 0.9, depth / max(Subject.x, 0.001))), 1.8);
    return max(smoothstep(0.96, 1.04, length(seen / hole)), smoothstep(-0.5, -0.35, depth - Subject.x));
}

// The same for the festival, whose cables hang as high as the camera goes: right before it they are gone, wherever they cross.
float FestiveVeil(vec3 place)
{
    float away = distance(place, Eye.xyz);
    float clear = clamp(Subject.x * 0.42, 0.001, 4.5);
    float between = max(smoothstep(0.5, 0.62, Veil(place)), step(Subject.x - 1.6, away));
    return smoothstep(clear * 0.88, clear, away) * between;
}

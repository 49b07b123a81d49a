// Soft random hills between 0 and 1, the same on every machine.

float Random(vec2 cell)
{
    vec3 p = fract(vec3(cell.xyx) * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

float Hills(vec2 at)
{
    vec2 cell = floor(at);
    vec2 part = fract(at);
    part = part * part * (3.0 - 2.0 * part);
    return mix(
        mix(Random(cell), Random(cell + vec2(1.0, 0.0)), part.x),
        mix(Random(cell + vec2(0.0, 1.0)), Random(cell + vec2(1.0, 1.0)), part.x), part.y);
}

float RoughHills(vec2 at)
{
    return (Hills(at) * 4.0 + Hills(at * 2.03) * 2.0 + Hills(at * 4.01)) / 7.0;
}

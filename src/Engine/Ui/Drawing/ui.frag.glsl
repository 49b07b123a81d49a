#version 330 core
in vec4 tint;
in vec2 at;
flat in uint picture;

uniform sampler2D pictures[8];
uniform float cutoff;   // above 0 while a mask's shape is marked

out vec4 color;

// Samplers take constant numbers only. The slopes are measured first: inside a branch they have no meaning.
vec4 sampled(vec2 dx, vec2 dy)
{
    switch (picture)
    {
        case 0u: return textureGrad(pictures[0], at, dx, dy);
        case 1u: return textureGrad(pictures[1], at, dx, dy);
        case 2u: return textureGrad(pictures[2], at, dx, dy);
        case 3u: return textureGrad(pictures[3], at, dx, dy);
        case 4u: return textureGrad(pictures[4], at, dx, dy);
        case 5u: return textureGrad(pictures[5], at, dx, dy);
        case 6u: return textureGrad(pictures[6], at, dx, dy);
        default: return textureGrad(pictures[7], at, dx, dy);
    }
}

void main()
{
    color = sampled(dFdx(at), dFdy(at)) * tint;
    if (color.a < cutoff) discard;
}

// Flakes that fall through the scene. The cloud goes with the camera: what leaves it at one side comes back at the other.
#pragma queue 3040
#include "Blended"

#ifdef VERTEX
void main()
{
    const vec3 Cloud = vec3(28.0, 19.0, 28.0);
    vec3 luck = VertexColor.rgb;
    vec3 middle = ToScene(vec3(0.0));
    float time = Eye.w;
    vec3 sway = vec3(sin(time * (0.5 + luck.g) + luck.b * 40.0), 0.0, cos(time * (0.4 + luck.b) + luck.r * 40.0)) * 0.35;
    vec3 fallen = Position + sway + vec3(0.28, -0.65 - 0.6 * luck.r, 0.1) * time;
    vec3 inCloud = fract((fallen - middle) / Cloud) - 0.5;
    vec3 flake = middle + inCloud * Cloud;
    PutCorner(flake + (Right.xyz * Uv.x + Up.xyz * Uv.y) * (0.03 + 0.035 * luck.g));
    vec3 toRim = 0.5 - abs(inCloud);
    float shown = smoothstep(0.0, 0.06, min(toRim.x, min(toRim.y, toRim.z))) * smoothstep(1.2, 3.0, distance(flake, Eye.xyz));
    Tint = vec4(0.93, 0.96, 1.0, (0.3 + 0.3 * luck.b) * shown);
}
#else
void main() { Pixel = Covering(Tint.rgb, Tint.a * (1.0 - smoothstep(0.0, 1.0, length(Coord)))); }
#endif

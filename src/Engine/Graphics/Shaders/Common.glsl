// What every shader shares: the camera and the scene around it, the parts of a vertex, fog and lamps.
// A file holds both stages, VERTEX and FRAGMENT. "uniform TYPE _Name = DEFAULT;" is a value that materials set.

layout(std140) uniform Frame
{
    mat4 ViewProjection;
    vec4 Eye;               // w: seconds, for what moves by itself
    vec4 Right;             // w: half the width seen at one metre, 0 for an orthographic camera
    vec4 Up;                // w: half the height
    vec4 Forward;           // w: how many mip levels smaller textures are read
    vec4 FogColor;          // a: how thick it may get
    vec4 FogRange;          // metres where it begins; one by its depth; bones that move a vertex; number of lights
    vec4 Subject;           // x: metres to whom the camera follows, 0 for nobody; y: height on which they stand
    vec4 LightPlaces[8];    // w: one by the squared range
    vec4 LightColors[8];
};

#ifdef VERTEX

#define VARYING out

layout(location = 0) in vec3 Position;
layout(location = 1) in vec3 Normal;
layout(location = 2) in vec4 VertexColor;
layout(location = 3) in vec3 Uv;
layout(location = 4) in vec2 Uv1;

#ifdef SKINNED

layout(location = 5) in uvec4 BoneIndices;
layout(location = 6) in vec4 BoneWeights;

uniform samplerBuffer Bones;
uniform int FirstBone;

mat3x4 Bone(uint index)
{
    int row = FirstBone + int(index) * 3;
    return mat3x4(texelFetch(Bones, row), texelFetch(Bones, row + 1), texelFetch(Bones, row + 2));
}

mat3x4 Pose()
{
    vec4 weights = BoneWeights;
    // The heaviest come first; where only two may act, they take over what the others had.
    if (FogRange.z < 4.0) weights = vec4(weights.xy * dot(weights, vec4(1.0)) / max(weights.x + weights.y, 1e-6), 0.0, 0.0);
    mat3x4 pose = Bone(BoneIndices.x) * weights.x;
    if (weights.y != 0.0) pose += Bone(BoneIndices.y) * weights.y;
    if (weights.z != 0.0) pose += Bone(BoneIndices.z) * weights.z;
    if (weights.w != 0.0) pose += Bone(BoneIndices.w) * weights.w;
    return pose;
}

vec3 ToScene(vec3 point) { return vec4(point, 1.0) * Pose(); }

vec3 TurnToScene(vec3 direction) { return vec4(direction, 0.0) * Pose(); }

#else

uniform mat4 World;

vec3 ToScene(vec3 point)
{
    vec3 place = (World * vec4(point, 1.0)).xyz;
#if defined(DOTS)
    // All corners of a particle lie at its middle; Uv1 says how far off each belongs, as the camera sees it.
    place += (Right.xyz * Uv1.x + Up.xyz * Uv1.y) * length(World[0].xyz);
#elif defined(STRIP)
    // Both edges of a line lie on it; Normal is its direction, and Uv1.x how far aside the edge belongs.
    vec3 aside = cross(mat3(World) * Normal, Eye.xyz - place);
    place += aside / max(length(aside), 1e-9) * Uv1.x * length(World[0].xyz);
#endif
    return place;
}

vec3 TurnToScene(vec3 direction) { return mat3(World) * direction; }

#endif
#else

#define VARYING in

out vec4 Pixel;

vec3 Fogged(vec3 color, vec3 place, float share)
{
    float thickness = clamp((distance(place, Eye.xyz) - FogRange.x) * FogRange.y, 0.0, 1.0);
    return mix(color, FogColor.rgb, thickness * FogColor.a * share);
}

// What the lamps add at a place, as a share of the surface's own colour.
vec3 LampLight(vec3 place)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < int(FogRange.w); i++)
    {
        vec3 way = LightPlaces[i].xyz - place;
        float near = max(0.0, 1.0 - dot(way, way) * LightPlaces[i].w);
        sum += LightColors[i].rgb * near * near;
    }
    return sum * 0.65;      // brighter, and pale surfaces lose their colour
}

#endif

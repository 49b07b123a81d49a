// The night arena's lamps: a texture of their pools of light, one texel for each square metre of the map.

uniform sampler2D _LampPools;

#ifdef FRAGMENT

vec2 OnArena(vec3 place) { return place.xz / 512.0; }

// As a share of the surface's own colour.
vec3 PoolLight(vec3 place) { return texture(_LampPools, OnArena(place)).rgb * 2.4; }

#endif

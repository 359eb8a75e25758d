// What falls on a surface beside the light of sun and sky: lamps near by, and the pattern through which the sun shines.
#ifdef Lamps
// The numbers of those that reach the mesh, counted from 1, in four bits each.
uniform uint lampsHere;

vec3 lampsAt(vec3 at, vec3 normal) {
    vec3 light = vec3(0.0);
    for (uint left = lampsHere; left != 0u; left >>= 4u) {
        int i = int(left & 15u) - 1;
        vec3 way = lampPlaces[i].xyz - at;
        float far = dot(way, way);
        way *= inversesqrt(far + 0.01);
        float near = max(1.0 - far * lampPlaces[i].w, 0.0);
        float cone = clamp(lampWays[i].w - dot(way, lampWays[i].xyz) * lampColors[i].w, 0.0, 1.0);
        // Light from a lamp that is as big as a toy reaches round the edge.
        float facing = max(dot(normal, way) * 0.7 + 0.3, 0.0);
        light += lampColors[i].rgb * (near * near * cone * facing);
    }
    return light;
}
#endif

#ifdef Pattern
uniform sampler2D pattern;

// In the haze far away there is only its mean left.
float patternAt(vec4 places, float haze) {
    float light = min(texture(pattern, places.xy).r, texture(pattern, places.zw).r);
    return mix(patternLight.x + patternLight.y * light, 1.0, clamp(haze * 2.0, 0.0, 1.0));
}
#endif

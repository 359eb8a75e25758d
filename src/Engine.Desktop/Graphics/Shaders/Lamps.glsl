// What falls on a surface beside the light of sun and sky: lamps near by, and the pattern through which the sun shines.
#ifdef Lamps
// The numbers of those that reach the mesh, counted from 1, in four bits each.
uniform uint lampsHere;

vec3 lampsAt(vec3 at, vec3 normal) {
    vec3 light = vec3(0.0);
    uint left = lampsHere;
    if (left == 0u) return light;
    // Asked at its end whether to go on: a processor works through a loop once more than it is asked to at the beginning.
    do {
        int i = int(left & 15u) - 1;
        vec3 way = (lampPlaces[i].xyz - at) * lampPlaces[i].w;
        float far = dot(way, way);
        float near = max(1.0 - far, 0.0);
        near *= near;
#if QUALITY > 0 || defined(Cones)
        float stretch = inversesqrt(far + 0.0005);
        near *= clamp(lampWays[i].w - dot(way, lampWays[i].xyz) * (stretch * lampColors[i].w), 0.0, 1.0);
#else
        // Near enough, without a root.
        float stretch = 2.3 - 1.3 * far;
#endif
        // Light from a lamp that is as big as a toy reaches round the edge.
        light += lampColors[i].rgb * (near * clamp(dot(normal, way) * stretch * 0.7 + 0.3, 0.0, 1.0));
        left >>= 4u;
    } while (left != 0u);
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

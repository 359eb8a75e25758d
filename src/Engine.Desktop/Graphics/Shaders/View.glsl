layout(std140) uniform View {
    mat4 toClip;
    mat4 toSunMap;
    mat4 toCoverMap;
    vec4 eye;
    vec4 forward;
    vec4 toSun;
    vec4 sunColor;
    vec4 ambientTop;
    vec4 ambientBottom;
    vec4 fogColor;
    vec4 fogRange;
    vec4 skyTop;
    vec4 skyBottom;
    vec4 shadow;
    vec4 cover;
    vec4 glint;
    vec4 skyMiddle;
    vec4 skyGlow;
    vec4 skyGlowWay;
    vec4 frontLight;
    vec4 leftRim;
    vec4 rightRim;
    vec4 right;
    vec4 patternX;
    vec4 patternY;
    vec4 patternShift;
    vec4 patternLight;
    vec4 lampPlaces[8];
    vec4 lampColors[8];
    vec4 lampWays[8];
};

// Colours are authored as the eye sees them; light adds up in another measure, near enough their squares.
vec3 toLight(vec3 color) { return color * color; }
vec3 toEye(vec3 light) { return sqrt(light); }

// Beyond 1 all is fog. It grows evenly, so it can be worked out at corners and clamped later.
float fogGrowth(vec3 place) {
    return (dot(place - eye.xyz, forward.xyz) - fogRange.x) * fogRange.y;
}

float fogAt(vec3 place) { return clamp(fogGrowth(place), 0.0, 1.0); }

// Light from behind: a bright line around what one sees, in one colour at the left and in another at the right.
vec3 rimOf(vec3 normal, vec3 toViewer) {
    float edge = 2.0 * smoothstep(0.3, 0.9, 1.0 - dot(normal, toViewer));
    float side = dot(normal, right.xyz);
    return (leftRim.rgb * max(0.3 - side, 0.0) + rightRim.rgb * max(0.3 + side, 0.0)) * (edge * smoothstep(-0.7, 0.3, normal.y) * (1.0 - smoothstep(0.9, 0.99, normal.y)));
}

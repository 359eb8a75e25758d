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
};

// Colours are authored as the eye sees them; light adds up in another measure, near enough their squares.
vec3 toLight(vec3 color) { return color * color; }
vec3 toEye(vec3 light) { return sqrt(light); }

// Beyond 1 all is fog. It grows evenly, so it can be worked out at corners and clamped later.
float fogGrowth(vec3 place) {
    return (dot(place - eye.xyz, forward.xyz) - fogRange.x) * fogRange.y;
}

float fogAt(vec3 place) { return clamp(fogGrowth(place), 0.0, 1.0); }

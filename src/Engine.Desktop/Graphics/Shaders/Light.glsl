// Toy plastic, photographed: a warm sun with soft shadows, light from the whole sky that does not get under things,
// a bright panel as in a photographer's studio that round edges mirror, and a sheen where one looks along a surface.
uniform sampler2DShadow sunMap;
uniform sampler2D coverMap;

uniform vec4 specular;
uniform vec4 specular2;
uniform vec4 shine;
uniform vec4 direction2;

const vec3 panelWay = vec3(-0.48, 0.66, -0.58);
const vec3 panelRight = vec3(0.77, 0.0, -0.638);
const vec3 panelUp = vec3(0.421, 0.752, 0.508);

#if QUALITY == 2
const int taps = 16;
const vec2 tapPlaces[16] = vec2[](
    vec2(-0.94, -0.40), vec2(0.95, -0.77), vec2(-0.09, -0.93), vec2(0.34, 0.29), vec2(-0.92, 0.46), vec2(-0.82, -0.88),
    vec2(-0.38, 0.28), vec2(0.97, 0.76), vec2(0.44, -0.98), vec2(0.54, -0.47), vec2(-0.26, -0.42), vec2(0.79, 0.19),
    vec2(-0.24, 1.00), vec2(-0.81, 0.91), vec2(0.20, 0.79), vec2(0.14, -0.14));
#else
const int taps = 5;
const vec2 tapPlaces[5] = vec2[](vec2(0.0), vec2(-0.7, -0.35), vec2(0.35, -0.7), vec2(0.7, 0.35), vec2(-0.35, 0.7));
#endif

float sunReaches(vec3 at) {
    float reach = 0.0;
    for (int i = 0; i < taps; i++) reach += texture(sunMap, vec3(at.xy + tapPlaces[i] * shadow.y, at.z));
    return mix(1.0, reach / float(taps), shadow.x);
}

// The share of the sky that is open above a place, from the mean depth of what stands there and how much it varies.
// Things high above don't count, nor does anything for a surface that looks down.
float skyReaches(vec3 at, vec3 normal) {
    vec2 depths = texture(coverMap, at.xy).xy;
    float below = max(at.z - cover.w - depths.x, 0.0);
    float spread = max(depths.y * depths.y, cover.w * cover.w);
    float open = spread / (spread + below * below);
    float height = (below + spread / max(below, 1e-5)) * cover.y;
    float nearness = exp2(-height * height) * clamp(3.2 - 2.0 * height, 0.0, 1.0) * clamp(normal.y + 1.0, 0.0, 1.0);
    return 1.0 - (1.0 - open * open) * cover.x * nearness;
}

// Keeps what is well lit as it was authored and bends only what would glare.
vec3 soften(vec3 light) {
    const float knee = 0.75;
    vec3 above = max(light - knee, 0.0) / (1.0 - knee);
    return min(light, knee) + (1.0 - knee) * (1.0 - exp(-above));
}

vec3 plastic(vec3 base, vec3 normal, vec3 at, vec3 sunAt, vec3 coverAt) {
    vec3 toViewer = normalize(mix(-forward.xyz, eye.xyz - at, eye.w));
    float facingSun = max(dot(normal, toSun.xyz), 0.0);
#ifdef Far
    float sun = facingSun, open = 1.0;
#else
    float sun = facingSun * sunReaches(sunAt);
    float open = skyReaches(coverAt, normal);
#endif
#ifdef Pattern
    sun *= patternAt(patternPlaces, fogAt(at));
#endif
    vec3 ambient = mix(ambientBottom.rgb, ambientTop.rgb, normal.y * 0.5 + 0.5) * open;
    // The photographer's own lamp: no side that is seen lies in the dark.
    ambient += frontLight.rgb * max(dot(normal, toViewer), 0.0) * open;
#ifdef Lamps
    ambient += lampsAt(at, normal) * mix(0.5, 1.0, open);
#endif
    vec3 light = base * (ambient + sunColor.rgb * sun * mix(0.6, 1.0, open));

#ifndef Dull
    float smoothness = shine.x;
    vec3 halfway = normalize(toSun.xyz + toViewer);
    float highlight = pow(max(dot(normal, halfway), 0.0), shine.z) * smoothness * step(0.001, sun);
    light += specular.rgb * specular.a * sunColor.rgb * highlight;

    vec3 halfway2 = normalize(panelWay + direction2.xyz + toViewer);
    light += specular2.rgb * specular2.a * pow(max(dot(normal, halfway2), 0.0), shine.w) * open;

    float edge = 1.0 - max(dot(normal, toViewer), 0.0);
    float sheen = 0.04 + 0.22 * edge * edge * edge * edge;
    vec3 mirrored = reflect(-toViewer, normal);
    vec3 around = mix(ambientBottom.rgb, skyTop.rgb, smoothstep(-0.2, 0.6, mirrored.y));
    float towards = dot(mirrored, panelWay);
    vec2 onPanel = abs(vec2(dot(mirrored, panelRight), dot(mirrored, panelUp))) / max(towards, 0.01);
    float blur = mix(0.8, 0.06, smoothness);
    vec2 inside = 1.0 - smoothstep(vec2(0.42 - blur), vec2(0.42 + blur), onPanel);
    float panel = inside.x * inside.y * step(0.0, towards) * 3.5;
    light += (around + panel) * sheen * smoothness * open;
    light += rimOf(normal, toViewer) * (base + 0.25);
#endif
    return soften(light);
}

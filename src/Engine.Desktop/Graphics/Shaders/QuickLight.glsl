// The light of the lowest quality: as in Light.glsl, but worked out at the corners of a mesh wherever that will do.
// Lamps only for figures and small things: a floor's corners may lie far outside of their light.
#if defined(Lamps) && (defined(Skinned) || defined(Small))
#define LampsAtCorners
#endif

#if defined(VERTEX)
out vec3 around;
out float towardsSun;
out float underThings;
out float fog;
#ifndef Dull
out vec3 rim;
#endif

#ifdef LampsAtCorners
out vec3 lampLight;
#endif

void lightCorner(vec3 normal, vec3 at) {
#ifdef LampsAtCorners
    lampLight = lampsAt(at, normal);
#endif
    vec3 toViewer = normalize(mix(-forward.xyz, eye.xyz - at, eye.w));
    around = mix(ambientBottom.rgb, ambientTop.rgb, normal.y * 0.5 + 0.5) + frontLight.rgb * max(dot(normal, toViewer), 0.0);
#ifndef Dull
    rim = rimOf(normal, toViewer);
#endif
    towardsSun = dot(normal, toSun.xyz);
    underThings = cover.x * clamp(normal.y + 1.0, 0.0, 1.0);
#ifdef Unlit
    underThings *= step(0.9, normal.y);
#endif
    fog = fogGrowth(at);
}
#else
uniform sampler2DShadow sunMap;
uniform sampler2D coverMap;
uniform vec4 specular;
uniform vec4 shine;

in vec3 around;
in float towardsSun;
in float underThings;
in float fog;
#ifdef LampsAtCorners
in vec3 lampLight;
#endif
#ifndef Dull
in vec3 rim;
#endif

// As skyReaches, with a curve that needs only one division.
float skyIsOpen(vec3 at) {
    vec2 depths = texture(coverMap, at.xy).xy;
    float below = max(at.z - cover.w - depths.x, 0.0) * cover.y;
    float deviation = max(depths.y, cover.w) * cover.y;
    float height2 = below * below;
    float spread = deviation * deviation;
    float all = height2 + spread;
    float least = all * (height2 + 0.41 * all * all);
    return 1.0 - underThings * height2 * height2 * height2 * (all + spread) / (least * least);
}

vec3 soften(vec3 light) {
    vec3 left = max(1.0 - max(light - 0.75, 0.0), 0.0);
    left *= left;
    return min(light, 0.75) + 0.25 * (1.0 - left * left);
}

// Near enough to a power for values up to 1, with products alone.
float raised(float value, float power) {
    float root = max(1.0 + (value - 1.0) * power * 0.0625, 0.0);
    root *= root;
    root *= root;
    root *= root;
    return root * root;
}

vec3 quickPlastic(vec3 base, vec3 sunAt, vec3 coverAt) {
#ifdef Far
    float sun = 1.0, open = 1.0;
#else
    float sun = mix(1.0, texture(sunMap, sunAt), shadow.x);
    float open = skyIsOpen(coverAt);
#endif
#ifdef Pattern
    sun *= patternAt(patternPlaces, fog);
#endif
    vec3 near = around * open;
#if defined(LampsAtCorners)
    near += lampLight * (0.5 + 0.5 * open);
#elif defined(Lamps) && !defined(Far)
    near += lampsAt(place, facing) * (0.5 + 0.5 * open);
#endif
    vec3 light = base * (near + sunColor.rgb * (max(towardsSun, 0.0) * sun * (0.6 + 0.4 * open)));
#ifndef Dull
    light += specular.rgb * sunColor.rgb * (specular.a * shine.x * sun * raised(dot(normalize(facing), glint.xyz), shine.z));
    light += rim * (base + 0.25);
#endif
    return soften(light);
}
#endif

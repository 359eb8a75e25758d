// All meshes. The switches are those of MeshTraits: without any it is toy plastic under soft light.
#include "View.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 texturePlace;
layout(location = 3) in vec4 shade;
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
layout(location = 7) in vec4 textureShift;
layout(location = 8) in vec4 color;
layout(location = 9) in float cutoffHere;

out vec3 place;
out vec3 facing;
out vec4 surface;
out vec3 sunPlace;
out vec3 coverPlace;
out vec2 picturePlace;
#ifdef Pattern
out vec4 patternPlaces;
#endif
#ifdef Sky
flat out vec4 skyEnd;
#endif
#ifdef Dissolving
out vec3 ownPlace;
flat out float cutoff;
#endif

#ifdef Skinned
layout(location = 10) in vec2 bones;
layout(location = 11) in float otherShare;
layout(std140) uniform Bones { vec4 boneRows[384]; };

vec4 boneRow(int row) {
    return mix(boneRows[int(bones.x) * 3 + row], boneRows[int(bones.y) * 3 + row], otherShare);
}
#endif

#if QUALITY == 0 && !defined(Sky)
#define Quick
#include "Lamps.glsl"
#include "QuickLight.glsl"
#endif

void main() {
#ifdef Skinned
    vec4 x = boneRow(0), y = boneRow(1), z = boneRow(2);
#else
    vec4 x = rowX, y = rowY, z = rowZ;
#endif
    vec4 own = vec4(position, 1.0);
    place = vec3(dot(x, own), dot(y, own), dot(z, own));
    gl_Position = toClip * vec4(place, 1.0);
#ifndef DepthOnly
    // A stretched shape's normals lean the other way: divide by the squared stretch of each axis.
    vec3 stretch = x.xyz * x.xyz + y.xyz * y.xyz + z.xyz * z.xyz;
    vec3 leaning = normal / max(stretch, vec3(1e-12));
    facing = normalize(vec3(dot(x.xyz, leaning), dot(y.xyz, leaning), dot(z.xyz, leaning)));
    surface = vec4(toLight(color.rgb * shade.rgb), color.a * shade.a);
#ifdef Glass
    // Clear where one looks straight through it, and brighter towards its edge.
    float edge = 1.0 - abs(dot(facing, normalize(mix(-forward.xyz, eye.xyz - place, eye.w))));
    surface.a *= 0.5 + 2.0 * edge * edge;
#endif
    picturePlace = texturePlace * textureShift.xy + textureShift.zw;
    sunPlace = (toSunMap * vec4(place + facing * shadow.z, 1.0)).xyz;
    coverPlace = (toCoverMap * vec4(place + facing * vec3(cover.z, 0.0, cover.z), 1.0)).xyz;
#ifdef Pattern
    vec2 onPattern = vec2(dot(patternX.xyz, place), dot(patternY.xyz, place));
    patternPlaces = vec4(onPattern, onPattern.yx * vec2(0.83, -0.83)) + patternShift;
#endif
#ifdef Quick
    lightCorner(facing, place);
#endif
#ifdef Sky
    picturePlace = texturePlace;
    skyEnd = textureShift;
#endif
#ifdef Dissolving
    ownPlace = place;
    cutoff = cutoffHere;
#endif
#endif
}
#endif

#ifdef FRAGMENT
#ifdef DepthOnly
void main() { }
#else
in vec3 place;
in vec3 facing;
in vec4 surface;
in vec3 sunPlace;
in vec3 coverPlace;
in vec2 picturePlace;

uniform sampler2D picture;
uniform sampler2D bumps;
uniform sampler2D bakedShadow;

#ifdef Pattern
in vec4 patternPlaces;
#endif
out vec4 result;

#include "Lamps.glsl"
#if QUALITY > 0
#include "Light.glsl"
#elif !defined(Sky)
#define Quick
#include "QuickLight.glsl"
#endif

#ifdef Sky
flat in vec4 skyEnd;

void main() {
    result = vec4(mix(toEye(surface.rgb), skyEnd.rgb, clamp(picturePlace.y, 0.0, 1.0) * skyEnd.a), 1.0);
}
#else

#ifdef Dissolving
#include "Noise.glsl"
in vec3 ownPlace;
flat in float cutoff;
#endif

#ifdef Bumps
// Leans the normal as the bump texture says, with the texture's directions found from the picture itself.
vec3 bumped(vec3 normal) {
    vec3 alongX = dFdx(place), alongY = dFdy(place);
    vec2 textureX = dFdx(picturePlace), textureY = dFdy(picturePlace);
    vec3 tangent = alongX * textureY.y - alongY * textureX.y;
    vec3 other = alongY * textureX.x - alongX * textureY.x;
    float size = inversesqrt(max(max(dot(tangent, tangent), dot(other, other)), 1e-20));
    vec3 lean = texture(bumps, picturePlace).xyz * 2.0 - 1.0;
    return normalize(tangent * size * lean.x + other * size * lean.y + normal * max(lean.z, 0.2));
}
#endif

#ifdef Darkness
void main() {
    vec3 shining = texture(picture, picturePlace).rgb;
    float open = min(shining.r, min(shining.g, shining.b));
    float left = surface.a * (1.0 - open);
    result = vec4(toEye(surface.rgb) * left + (shining - open) * surface.a, left);
}
#else
void main() {
    vec4 base = surface;
#ifdef Picture
    // Colours come multiplied with their alpha.
    vec4 laid = texture(picture, picturePlace);
    vec3 laidLight = toLight(laid.rgb / max(laid.a, 0.004));
#ifdef Unlit
    base *= vec4(laidLight, laid.a);
#else
    base.rgb = mix(base.rgb, laidLight, laid.a);
#endif
#endif
#ifdef BakedShadow
    base.rgb *= toLight(texture(bakedShadow, picturePlace).rgb);
#endif
    vec3 glow = vec3(0.0);
#ifdef Dissolving
    // The cut-off runs from -9, all there, to 14, all gone.
    float left = noise(ownPlace * 7.0) * 20.0 - 8.0 - cutoff;
    if (left < 0.0) discard;
    glow = vec3(0.5, 0.8, 1.0) * (1.0 - smoothstep(0.0, 1.5, left));
#endif
#ifdef Unlit
    // What shines by itself takes no light, but a glowing floor still lies in the shade of those who stand on it.
#ifdef Quick
    vec3 light = base.rgb * skyIsOpen(coverPlace);
#else
    vec3 light = base.rgb * mix(1.0, skyReaches(coverPlace, facing), step(0.9, facing.y));
#endif
#elif defined(Quick)
    vec3 light = quickPlastic(base.rgb, sunPlace, coverPlace) + glow;
#else
    vec3 normal = normalize(facing);
#ifdef Bumps
    normal = bumped(normal);
#endif
    vec3 light = plastic(base.rgb, normal, place, sunPlace, coverPlace) + glow;
#endif
#ifdef Quick
    light = mix(light, fogColor.rgb, clamp(fog, 0.0, 1.0));
#else
    light = mix(light, fogColor.rgb, fogAt(place));
#endif
    result = vec4(toEye(light) * base.a, base.a);
#if defined(Glass) && !defined(Dull)
    result += smoothstep(0.955, 0.985, dot(normalize(facing), glint.xyz)) * 0.8 * (1.0 - result.a);
#endif
}
#endif
#endif
#endif
#endif

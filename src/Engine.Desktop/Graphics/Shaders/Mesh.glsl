// All meshes: toy plastic under soft light, or plain colour with UNLIT.
// DECAL lays a picture on the surface, SUNMAP draws only the depth that the sun sees.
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

out vec3 place;
out vec3 facing;
out vec4 surface;
out vec3 sunPlace;
#ifdef DECAL
out vec2 picturePlace;
#endif

void main() {
    vec4 own = vec4(position, 1.0);
    place = vec3(dot(rowX, own), dot(rowY, own), dot(rowZ, own));
    gl_Position = toClip * vec4(place, 1.0);
#ifndef SUNMAP
    // A stretched shape's normals lean the other way: divide by the squared stretch of each axis.
    vec3 stretch = rowX.xyz * rowX.xyz + rowY.xyz * rowY.xyz + rowZ.xyz * rowZ.xyz;
    vec3 leaning = normal / max(stretch, vec3(1e-12));
    facing = vec3(dot(rowX.xyz, leaning), dot(rowY.xyz, leaning), dot(rowZ.xyz, leaning));
    surface = vec4(toLight(color.rgb * shade.rgb), color.a * shade.a);
    sunPlace = (toSunMap * vec4(place + normalize(facing) * shadow.z, 1.0)).xyz;
#ifdef DECAL
    picturePlace = texturePlace * textureShift.xy + textureShift.zw;
#endif
#endif
}
#endif

#ifdef FRAGMENT
#ifdef SUNMAP
void main() { }
#else
#include "Light.glsl"

in vec3 place;
in vec3 facing;
in vec4 surface;
in vec3 sunPlace;
#ifdef DECAL
in vec2 picturePlace;
uniform sampler2D picture;
#endif

uniform vec4 specular;
uniform vec4 specular2;
uniform vec4 finish;

out vec4 result;

void main() {
    vec4 base = surface;
#ifdef DECAL
    vec4 laid = texture(picture, picturePlace);
#ifdef UNLIT
    base = vec4(base.rgb * toLight(laid.rgb), base.a * laid.a);
#else
    // Colours come multiplied with their alpha.
    base.rgb = base.rgb * (1.0 - laid.a) + toLight(laid.rgb / max(laid.a, 0.004)) * laid.a;
#endif
#endif
#ifdef UNLIT
    vec3 light = base.rgb;
#else
    vec3 light = plastic(base.rgb, normalize(facing), place, sunPlace, specular, specular2, finish);
#endif
    light = mix(light, fogColor.rgb, fogAt(place));
    result = vec4(toEye(light) * base.a, base.a);
}
#endif
#endif

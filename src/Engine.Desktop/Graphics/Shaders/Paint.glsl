// Sprites, lines, particles, texts and canvases.
#include "View.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 2) in vec2 texturePlace;
layout(location = 3) in vec4 color;

uniform vec4 pictureShift;

out vec2 picturePlace;
out vec4 paint;
out float haze;

void main() {
    gl_Position = toClip * vec4(position, 1.0);
    picturePlace = texturePlace * pictureShift.xy + pictureShift.zw;
    paint = vec4(color.rgb * color.a, color.a);
    haze = fogAt(position);
}
#endif

#ifdef FRAGMENT
uniform sampler2D picture;
uniform vec4 tint;
uniform float cutoff;

in vec2 picturePlace;
in vec4 paint;
in float haze;
out vec4 result;

void main() {
    vec4 laid = texture(picture, picturePlace) * paint;
    if (laid.a <= cutoff) discard;
    laid *= vec4(tint.rgb * tint.a, tint.a);
    result = vec4(mix(laid.rgb, toEye(fogColor.rgb) * laid.a, haze), laid.a);
}
#endif

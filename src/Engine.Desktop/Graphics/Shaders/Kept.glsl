// Parts of a picture that was drawn earlier and is as large as this one, before everything else.
#ifdef VERTEX
layout(location = 0) in vec2 position;

void main() {
    gl_Position = vec4(position, -1.0, 1.0);
}
#endif

#ifdef FRAGMENT
uniform sampler2D picture;

out vec4 result;

void main() {
    result = texelFetch(picture, ivec2(gl_FragCoord.xy), 0);
}
#endif

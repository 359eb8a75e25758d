// Smooths the steps of edges in a finished picture, by mixing its colours along them.
#ifdef VERTEX
void main() {
    gl_Position = vec4(gl_VertexID == 2 ? 3.0 : -1.0, gl_VertexID == 1 ? 3.0 : -1.0, 0.0, 1.0);
}
#endif

#ifdef FRAGMENT
// What differs less from its neighbours is no edge but a soft shade or a fine pattern.
const float faintest = 0.04;

// In dots. An edge that lies nearly level or upright has long steps.
const float farthest = 4.0;
const float levelEdge = 0.06;

uniform sampler2D picture;

// Where it is shown: its corner and its size.
uniform vec4 frame;

out vec4 result;

float brightness(vec3 color) {
    return dot(color, vec3(0.3, 0.6, 0.1));
}

void main() {
    vec2 dots = 1.0 / vec2(textureSize(picture, 0));
    vec2 place = (gl_FragCoord.xy - frame.xy) / frame.zw;
    vec3 here = texture(picture, place).rgb;

    // Between the dots, where each reading is the mean of four.
    float leftDown = brightness(texture(picture, place + vec2(-0.5, -0.5) * dots).rgb);
    float rightDown = brightness(texture(picture, place + vec2(0.5, -0.5) * dots).rgb);
    float leftUp = brightness(texture(picture, place + vec2(-0.5, 0.5) * dots).rgb);
    float rightUp = brightness(texture(picture, place + vec2(0.5, 0.5) * dots).rgb);
    float middle = brightness(here);
    float least = min(middle, min(min(leftDown, rightDown), min(leftUp, rightUp)));
    float most = max(middle, max(max(leftDown, rightDown), max(leftUp, rightUp)));
    result = vec4(here, 1.0);
    if (most - least > faintest) {
        vec2 along = vec2(leftDown + rightDown - leftUp - rightUp, rightDown + rightUp - leftDown - leftUp);
        along = clamp(along / (min(abs(along.x), abs(along.y)) + levelEdge), -farthest, farthest) * dots;
        vec3 near = (texture(picture, place + along * 0.17).rgb + texture(picture, place - along * 0.17).rgb) * 0.5;
        vec3 far = near * 0.5 + (texture(picture, place + along * 0.5).rgb + texture(picture, place - along * 0.5).rgb) * 0.25;
        float mixed = brightness(far);

        // Farther colours that are no longer those of this edge are left out.
        result.rgb = mixed < least || mixed > most ? near : far;
    }
}
#endif

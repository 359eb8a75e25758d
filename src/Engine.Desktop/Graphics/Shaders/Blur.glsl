// Spreads depths along one direction: their mean, and how much they vary, are what soft shade under things is read from.
#ifdef VERTEX
out vec2 place;

void main() {
    vec2 corner = vec2(gl_VertexID == 2 ? 3.0 : -1.0, gl_VertexID == 1 ? 3.0 : -1.0);
    place = corner * 0.5 + 0.5;
    gl_Position = vec4(corner, 0.0, 1.0);
}
#endif

#ifdef FRAGMENT
uniform sampler2D depths;

// How far across and up.
uniform vec4 reach;

in vec2 place;
out vec4 result;

// Their mean and that of their squares. What has not been spread yet doesn't vary.
vec2 depthsAt(vec2 at) {
    vec2 known = texture(depths, at).xy;
    return vec2(known.x, dot(known, known));
}

void main() {
    const float shares[5] = float[](0.20, 0.17, 0.12, 0.07, 0.04);
    vec2 sum = depthsAt(place) * shares[0];
    for (int i = 1; i < 5; i++) {
        vec2 way = reach.xy * float(i) * 0.25;
        sum += (depthsAt(place + way) + depthsAt(place - way)) * shares[i];
    }
    result = vec4(sum.x, sqrt(max(sum.y - sum.x * sum.x, 0.0)), 0.0, 1.0);
}
#endif

#include "View.glsl"

#ifdef VERTEX
uniform mat4 fromClip;
out vec3 way;

void main() {
    vec2 corner = vec2(gl_VertexID == 2 ? 3.0 : -1.0, gl_VertexID == 1 ? 3.0 : -1.0);
    vec4 near = fromClip * vec4(corner, -1.0, 1.0);
    vec4 far = fromClip * vec4(corner, 1.0, 1.0);
    way = far.xyz / far.w - near.xyz / near.w;
    gl_Position = vec4(corner, 1.0, 1.0);
}
#endif

#ifdef FRAGMENT
in vec3 way;
out vec4 result;

void main() {
    vec3 there = normalize(way);
    float height = smoothstep(-0.05, 0.45, there.y);
    vec3 color = height < 0.5 ? mix(skyBottom.rgb, skyMiddle.rgb, height * 2.0) : mix(skyMiddle.rgb, skyTop.rgb, height * 2.0 - 1.0);
    float glow = max(dot(there, skyGlowWay.xyz), 0.0);
    glow *= glow;
    glow *= glow;
    glow *= glow;
    color += skyGlow.rgb * (glow * glow * (1.0 - color));
    // A little grain hides the steps between the few blues that a screen has.
    float grain = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))) - 0.5;
    result = vec4(color + grain / 255.0, 1.0);
}
#endif

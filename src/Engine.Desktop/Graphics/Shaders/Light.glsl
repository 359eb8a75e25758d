uniform sampler2DShadow sunMap;

float sunReaches(vec3 at) {
    vec2 dot1 = vec2(shadow.x);
    float sum = 0.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            sum += texture(sunMap, vec3(at.xy + vec2(x, y) * dot1 * 1.5, at.z));
    vec2 border = abs(at.xy - 0.5) * 2.0;
    float outside = smoothstep(0.9, 1.0, max(border.x, border.y));
    return mix(1.0, max(sum / 9.0, outside), shadow.y);
}

// Keeps what is well lit as it was authored and bends only what would glare.
vec3 soften(vec3 light) {
    const float knee = 0.7;
    vec3 above = max(light - knee, 0.0) / (1.0 - knee);
    return min(light, knee) + (1.0 - knee) * (1.0 - exp(-above));
}

vec3 plastic(vec3 base, vec3 normal, vec3 at, vec3 sunAt, vec4 specular, vec4 specular2, vec4 finish) {
    vec3 toEyeway = normalize(mix(-forward.xyz, eye.xyz - at, eye.w));
    float facingSun = dot(normal, toSun.xyz);
    float reach = sunReaches(sunAt);
    vec3 ambient = mix(ambientBottom.rgb, ambientTop.rgb, normal.y * 0.5 + 0.5);
    vec3 light = base * (ambient + sunColor.rgb * max(facingSun, 0.0) * reach);

    vec3 halfway = normalize(toSun.xyz + toEyeway);
    float gloss = exp2(finish.x * 9.0 + 1.0);
    light += specular.rgb * specular.a * sunColor.rgb * pow(max(dot(normal, halfway), 0.0), gloss) * finish.x * reach * 0.8;

    float edge = 1.0 - max(dot(normal, toEyeway), 0.0);
    edge *= edge;
    vec3 around = mix(skyBottom.rgb, skyTop.rgb, clamp(reflect(-toEyeway, normal).y, 0.0, 1.0));
    light += around * (0.03 + 0.35 * edge * edge) * finish.x;
    return soften(light);
}

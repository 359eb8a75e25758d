float lot(vec3 cell) {
    cell = fract(cell * vec3(0.1031, 0.1030, 0.0973));
    cell += dot(cell, cell.yzx + 33.33);
    return fract((cell.x + cell.y) * cell.z);
}

// Smooth random values from 0 to 1.
float noise(vec3 at) {
    vec3 cell = floor(at), part = fract(at);
    part = part * part * (3.0 - 2.0 * part);
    vec4 low = vec4(lot(cell), lot(cell + vec3(1, 0, 0)), lot(cell + vec3(0, 1, 0)), lot(cell + vec3(1, 1, 0)));
    vec4 high = vec4(lot(cell + vec3(0, 0, 1)), lot(cell + vec3(1, 0, 1)), lot(cell + vec3(0, 1, 1)), lot(cell + vec3(1, 1, 1)));
    vec4 near = mix(low, high, part.z);
    vec2 line = mix(near.xy, near.zw, part.y);
    return mix(line.x, line.y, part.x);
}

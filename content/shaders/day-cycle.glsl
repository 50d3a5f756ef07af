// An image effect: the light of one day. 0 is midnight, 0.5 is noon.

uniform float _CyclePosition;

vec4 shade(sampler2D picture, vec2 at) {
    vec3 seen = texture(picture, at).rgb;
    float sun = -cos(_CyclePosition * 6.2832);

    vec3 light = mix(vec3(0.36, 0.42, 0.78), vec3(1.08, 1.06, 1.0), smoothstep(-0.5, 0.6, sun));
    light += vec3(0.30, 0.02, -0.16) * (1.0 - smoothstep(0.0, 0.55, abs(sun)));      // dawn and dusk

    // What shines by itself is not dimmed.
    float glow = smoothstep(0.82, 1.0, dot(seen, vec3(0.45, 0.45, 0.1)));
    return vec4(seen * mix(light, max(light, vec3(1)), glow), 1);
}

// Copies the canvas to a picture of any size, with richer colours and darker corners.
// SOFTEN: smooths jagged edges. PLAIN: keeps the colours as they are.

between vec2 across;

#ifdef VERTEX
void main() {
    across = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(across * 2.0 - 1.0, 0, 1);
}
#else
uniform sampler2D canvas;
uniform vec2 point;
uniform float vignette;
out vec4 colour;

const vec3 brightness = vec3(0.3, 0.55, 0.15);

#ifdef SOFTEN
float grey(float x, float y) { return dot(texture(canvas, across + vec2(x, y) * point), vec4(brightness, 0.3)); }

// Averages along an edge, never across it.
vec4 seen() {
    float a = grey(-0.5, -0.5), b = grey(0.5, -0.5), c = grey(-0.5, 0.5), d = grey(0.5, 0.5);
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.04), -4.0, 4.0) * point * 0.2;
    vec4 near = texture(canvas, across - along) + texture(canvas, across + along);
    return (near + texture(canvas, across - along * 3.0) + texture(canvas, across + along * 3.0)) * 0.25;
}
#else
vec4 seen() { return texture(canvas, across); }
#endif

void main() {
    vec4 sum = seen();
#ifdef PLAIN
    colour = sum;
    return;
#endif

    // On an empty background, a halo has light but no alpha. It gets as much alpha as light, so that it doesn't darken what is behind.
    float cover = max(max(sum.a, 0.002), max(sum.r, max(sum.g, sum.b)));
    vec3 c = mix(sum.rgb / cover, vec3(1), 0.3 * (1.0 - sum.a / cover));

    c = clamp(mix(vec3(dot(c, brightness)), c, 1.12), 0.0, 1.0);
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.35);
    c = mix(c, c * vec3(0.44, 0.36, 0.60), smoothstep(0.30, 0.80, length((across - 0.5) * vec2(1.15, 1))) * vignette);
    colour = vec4(c, 1) * (cover > 0.003 ? cover : 0.0);
}
#endif

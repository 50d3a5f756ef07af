// Thin ink where two parts of a toy meet.

#ifdef VERTEX
void main() { gl_Position = vec4((gl_VertexID & 1) * 4 - 1, (gl_VertexID >> 1) * 4 - 1, 0, 1); }
#else
uniform sampler2D parts;
uniform float width;                     // in pixels of the canvas
out vec4 colour;

float own;

bool differs(int x, int y) {
    float other = texelFetch(parts, clamp(ivec2(gl_FragCoord.xy) + ivec2(x, y), ivec2(0), textureSize(parts, 0) - 1), 0).r;
    return other > 0.0 && other != own;
}

void main() {
    own = texelFetch(parts, ivec2(gl_FragCoord.xy), 0).r;
    int points = max(1, int(width + 0.5)), back = points / 2, ahead = points - back, slant = int(width * 0.35 + 0.3);
    bool found = differs(ahead, 0) || differs(0, ahead);
    if (points > 1) found = found || differs(-back, 0) || differs(0, -back);
    if (points > 3) found = found || differs(slant, slant) || differs(-slant, slant) || differs(slant, -slant) || differs(-slant, -slant);
    colour = found && own > 0.0 ? vec4(0.106, 0.071, 0.2, 1) * 0.85 * min(1.0, width) : vec4(0);
}
#endif

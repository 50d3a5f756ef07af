// The frame of an image effect. The effect's own source, which defines `shade`, is added after this.

between vec2 across;

vec4 shade(sampler2D picture, vec2 at);

#ifdef VERTEX
void main() {
    across = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(across * 2.0 - 1.0, 0, 1);
}
#else
uniform sampler2D canvas;
out vec4 colour;

void main() { colour = shade(canvas, across); }
#endif

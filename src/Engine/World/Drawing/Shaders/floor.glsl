// The baked floor: two triangles.

between vec2 across;

#ifdef VERTEX
uniform mat4 toClip;
uniform vec4 area;

void main() {
    across = vec2(gl_VertexID & 1, gl_VertexID > 1 && gl_VertexID < 5);
    vec2 place = area.xy + across * area.zw;
    gl_Position = toClip * vec4(place.x, 0, place.y, 1);
}
#else
uniform sampler2D baked;
out vec4 colour;

void main() { colour = vec4(texture(baked, across).rgb, 1); }
#endif

// Sprites and bands. The sheet says how much of a point is tint, white and ink.

between vec3 sheet;                      // and how much it covers: 0 only adds light
between vec4 tint;

#ifdef VERTEX
layout(location = 0) in vec3 place;
layout(location = 1) in vec3 onSheet;
layout(location = 2) in vec4 colour;
uniform mat4 toClip;

void main() {
    sheet = onSheet;
    tint = colour;
    gl_Position = toClip * vec4(place, 1);
}
#else
uniform sampler2D sprites;
out vec4 colour;

void main() {
    vec4 shares = texture(sprites, sheet.xy);
    colour = vec4(shares.r * tint.rgb + shares.g * vec3(1, 0.99, 0.92) + shares.b * vec3(0.106, 0.071, 0.2), shares.a * sheet.z) * tint.a;
}
#endif

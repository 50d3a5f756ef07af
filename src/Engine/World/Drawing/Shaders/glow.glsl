// Motifs and bands. The sheet says how much of a point is tint, hotter tint and white; the rest is ink.

between vec3 sheet;                      // x, y: place on the sheet; z: how much it covers, where 0 only adds light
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
uniform sampler2D motifs;
out vec4 colour;

void main() {
    vec4 shares = texture(motifs, sheet.xy);
    vec3 cold = max(1.0 - tint.rgb, 0.0);            // interpolation can bring a tint of 1 slightly above 1, and `sqrt` would fail
    vec3 ink = vec3(0.106, 0.071, 0.2) * max(0.0, shares.a - shares.r - shares.g - shares.b);
    vec3 c = shares.r * tint.rgb + shares.g * (1.0 - cold * cold * sqrt(cold)) + shares.b * vec3(1, 0.99, 0.92) + ink;
    colour = vec4(c, shares.a * sheet.z) * tint.a;
}
#endif

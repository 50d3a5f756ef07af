// Draws the UI. Colours are premultiplied.

noperspective between vec2 texel;
noperspective between vec4 tint;
flat between vec2 treatment;             // grey, flash

#ifdef VERTEX
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 material;   // grey, flash, glow
uniform vec2 window;

void main() {
    texel = uv;
    tint = vec4(colour.rgb, colour.a * (1.0 - material.z));
    treatment = material.xy;
    gl_Position = vec4(at / window * 2.0 - 1.0, 0.0, 1.0);
}
#else
uniform sampler2D page;
out vec4 result;

void main() {
    vec4 paint = textureLod(page, texel, 0.0);
    paint.rgb = mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.3, 0.59, 0.11))), treatment.x);
    result = vec4(mix(paint.rgb, paint.aaa, treatment.y), paint.a) * tint;
}
#endif

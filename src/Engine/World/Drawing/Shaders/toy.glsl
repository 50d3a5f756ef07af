// Draws everything solid. OUTLINE: draws only the back faces, a little larger and in ink, so that what sticks out looks like an outline.
// GROUND: the floor, while it is baked. SEE_THROUGH: leaves out pixels in a fine pattern. GHOST: in front of everything else.
// MASKED: leaves out what lies behind any of four planes.

flat between vec4 tint;
between vec4 paint;                      // rgb: colour; a: how open to the sky
flat between vec4 material;              // part, rim, lit, opacity
#ifndef OUTLINE
between vec4 at;                         // xyz: place in the world; w: height above the model's feet
between vec4 facing;                     // xyz: normal; w: glow
between vec4 lamplight;                  // rgb: light of all lamps; w: gloss
#endif
uniform vec3 eye;
#ifdef MASKED
between vec4 beforeMask;                 // distance in front of each plane
uniform vec4 _Plane1Position, _Plane1Normal, _Plane2Position, _Plane2Normal, _Plane3Position, _Plane3Normal, _Plane4Position, _Plane4Normal;
#endif

#ifdef VERTEX
layout(location = 0) in vec3 place;
layout(location = 1) in vec4 normal;     // w: how far it sways
layout(location = 2) in vec4 outward;    // xyz: direction in which the outline grows; w: strength of the outline
layout(location = 3) in vec4 colour;
layout(location = 4) in vec4 look;       // glow, gloss, part, and how much the corner follows the parent joint
layout(location = 5) in vec4 joints;     // x: the corner's joint; y: the parent joint

uniform mat4 toClip;
uniform sampler2D numbers;
uniform int first, stride, lampCount;
uniform float time, pixel;
uniform vec4 lamps[24];

vec4 row(int i) { return texelFetch(numbers, ivec2(i & 1023, i >> 10), 0); }
mat3x4 joint(int i) { return mat3x4(row(i), row(i + 1), row(i + 2)); }

// A joint may be scaled to 0. The tiny offset is there since drivers differ in how they normalise a vector without length.
vec3 way(vec3 own, mat3x4 placed) { return normalize(vec4(own, 0) * placed + 1e-9); }

void main() {
    int copy = first + gl_InstanceID * stride;
    mat3x4 placed = joint(copy + 2 + int(joints.x) * 3);
    if (look.w > 0.0) placed = placed * (1.0 - look.w) + joint(copy + 2 + int(joints.y) * 3) * look.w;

    vec3 here = vec4(place, 1) * placed;
    if (normal.w > 0.0) {
        float phase = time * (look.x > 0.5 ? 9.0 : 1.9) + place.x * 2.3 + place.z * 3.1 - place.y * 4.0;
        here += vec3(sin(phase), 0.6 * sin(phase * 1.31 + 2.0), 0.5 * sin(phase * 0.77)) * normal.w * 0.25;
    }
#ifdef MASKED
    beforeMask = vec4(
        dot(here - _Plane1Position.xyz, _Plane1Normal.xyz), dot(here - _Plane2Position.xyz, _Plane2Normal.xyz),
        dot(here - _Plane3Position.xyz, _Plane3Normal.xyz), dot(here - _Plane4Position.xyz, _Plane4Normal.xyz));
#endif
    tint = row(copy);
    paint = colour;
    vec4 own = row(copy + 1);
    material = vec4(look.z, own.yzw);

#ifdef OUTLINE
    if (own.z < 0.5) paint.rgb = vec3(0.4, 0.4, 0.6);
    here += way(outward.xyz, placed) * outward.w * own.x * pixel * distance(eye, here);
    gl_Position = toClip * vec4(here, 1);
    gl_Position.z += 0.003 * gl_Position.w;          // a little farther away; otherwise it looks frayed where parts touch
#else
    vec3 N = way(normal.xyz, placed), light = vec3(0);
    for (int i = 0; i < lampCount; i++) {
        vec3 to = (lamps[i * 2].xyz - here) * lamps[i * 2].w;
        float near = max(0.0, 1.0 - dot(to, to));
        light += lamps[i * 2 + 1].rgb * near * near * (0.45 + 0.55 * max(dot(N, normalize(to + 1e-5)), 0.0));
    }
    light /= max(1.0, max(light.r, max(light.g, light.b)) * 1.25);      // many lamps in one place are no brighter than a strong one
    at = vec4(here, place.y);
    facing = vec4(N, look.x);
    lamplight = vec4(light, look.y);
    gl_Position = toClip * vec4(here, 1);
#endif
#ifdef GHOST
    gl_Position.z = (gl_Position.z - gl_Position.w) * 0.5;
#endif
}

#else
layout(location = 0) out vec4 colour;
layout(location = 1) out vec4 seam;      // which part this is: ink is drawn where two meet

#ifdef MASKED
#define MASK if (any(lessThan(beforeMask, vec4(0)))) discard;
#else
#define MASK
#endif

#ifdef SEE_THROUGH
void thin() {
    ivec2 point = ivec2(gl_FragCoord.xy) & 1;
    if (float((point.x ^ point.y) * 2 + point.y) * 0.25 + 0.125 > material.w) discard;
}
#else
void thin() { }
#endif

#ifdef OUTLINE
void main() {
    MASK
    thin();
    colour = vec4(mix(vec3(0.106, 0.071, 0.2), mix(paint.rgb, tint.rgb, tint.a) * 0.32, 0.35), 1);
    seam = vec4(0);
}
#else
uniform vec3 sun, keyLight, skyLight, bounceLight;

#ifdef GROUND
uniform sampler2D shadeMap;
uniform vec4 area;

float grain(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p) {
    vec2 cell = floor(p), t = smoothstep(0.0, 1.0, p - cell);
    return mix(mix(grain(cell), grain(cell + vec2(1, 0)), t.x), mix(grain(cell + vec2(0, 1)), grain(cell + 1.0), t.x), t.y);
}
#endif

void main() {
    MASK
    thin();
    vec3 N = normalize(facing.xyz), V = normalize(eye - at.xyz), own = paint.rgb;
    float glow = facing.w, gloss = lamplight.w, open = paint.a, shade = 1.0, contact = open, warm = 1.0;
    if (material.z < 0.5) {
        own = mix(mix(vec3(0.31, 0.30, 0.45), vec3(0.76, 0.77, 0.92), dot(own, vec3(0.3, 0.5, 0.2))), vec3(0.15, 0.12, 0.27), glow);
        glow = 0.0;
        gloss *= 0.4;
    }

#ifdef GROUND
    vec2 lost = texture(shadeMap, (at.xz - area.xy) / area.zw).rg;
    shade = 1.0 - lost.r;
    contact *= 1.0 - lost.g * 0.85;
    warm = 0.0;

    // Worn patches, as if laid on with a broad brush.
    float wear = noise(at.xz * 1.7) * 0.65 + noise(at.zx * 5.3) * 0.35;
    own *= 0.985 + 0.035 * smoothstep(0.58, 0.61, wear) - 0.03 * (1.0 - smoothstep(0.33, 0.36, wear));
#else
    contact *= mix(0.62, 1.0, smoothstep(0.0, 0.8, at.w));
#endif

    float key = smoothstep(-0.12, 0.62, dot(N, sun)) * shade * smoothstep(0.0, 0.75, open);
    vec3 light = mix(bounceLight, skyLight, N.y * 0.5 + 0.5) * contact + keyLight * key;
    light += vec3(0.20, 0.02, 0.05) * key * (1.0 - key) * warm + lamplight.rgb;      // toys look warm where light turns into shadow

    vec3 base = own * own, c = base * light;
    float edge = 1.0 - max(dot(N, V), 0.0), shine = max(dot(N, normalize(sun + V)), 0.0);
    c += material.y * (0.08 + base) * vec3(0.60, 0.66, 0.95) * edge * edge * edge * smoothstep(-0.2, 0.7, N.y) * mix(0.4, 1.0, open);
    c += gloss * smoothstep(0.958, 0.992, shine) * vec3(0.50, 0.47, 0.41) * shade * open;

    c = sqrt(max(c, 0.0));
    vec3 over = max(c - 0.72, 0.0);
    c += over * inversesqrt(1.0 + over * over * 14.0) - over;                        // compresses bright colours instead of clipping them
    c = mix(c, own, glow);                                                           // what glows keeps the colour it was given
    float tinted = tint.a * mix(2.0 * smoothstep(0.2, 0.7, edge), 1.0, tint.a);      // a weak tint keeps to the edges, and off the face
    colour = vec4(mix(c, tint.rgb * (0.72 + 0.28 * key + 0.3 * edge), tinted), 1);
    seam = vec4(material.x, 0, 0, 0);
}
#endif
#endif

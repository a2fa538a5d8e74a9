// What materials can do besides their colour.
uniform vec4 effects;           // share dissolved, share grey, alpha
uniform vec4 emission;
uniform vec4 outlineColor;

float grainAt(vec3 p) { return fract(sin(dot(p, vec3(12.9898, 78.233, 37.719))) * 43758.5453); }

// Soft lumps from 0 to 1.
float lumps(vec3 p)
{
    vec3 c = floor(p), t = smoothstep(0, 1, p - c);
    vec2 e = vec2(0, 1);
    vec4 low = mix(vec4(grainAt(c), grainAt(c + e.xyx), grainAt(c + e.xxy), grainAt(c + e.xyy)),
        vec4(grainAt(c + e.yxx), grainAt(c + e.yyx), grainAt(c + e.yxy), grainAt(c + e.yyy)), t.x);
    vec2 side = mix(low.xz, low.yw, t.y);
    return mix(side.x, side.y, t.z);
}

// Fades in fine dots, needing no order; dissolves in lumps with a burning edge. Returns how much of it burns.
float vanish(vec3 grain)
{
    int x = int(gl_FragCoord.x) & 3, y = int(gl_FragCoord.y) & 3;
    int bayer = ((x ^ y) & 1) * 8 + (y & 1) * 4 + (((x ^ y) >> 1) & 1) * 2 + ((y >> 1) & 1);
    if (effects.z < (float(bayer) + .5) / 16)
        discard;
    if (effects.x <= 0)
        return 0.0;
    float rest = lumps(grain * 22) * .5 + lumps(grain * 9 + 7) * .5 - effects.x * 1.1 + .05;
    if (rest < 0)
        discard;
    return 1.0 - smoothstep(.05, .07, rest);
}

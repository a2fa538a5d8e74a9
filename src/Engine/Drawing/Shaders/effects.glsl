// What materials can do besides their colour.
uniform vec4 effects;           // share dissolved, share grey, alpha, share of the own outline colour
uniform vec4 emission;
uniform vec4 outlineColor;

float cell(vec3 p) { return fract(sin(dot(floor(p), vec3(12.9898, 78.233, 37.719))) * 43758.5453); }

// Fades in fine dots, needing no order; dissolves in grains with a burning edge. Returns how much of it burns.
float vanish(vec3 grain)
{
    int x = int(gl_FragCoord.x) & 3, y = int(gl_FragCoord.y) & 3;
    int bayer = ((x ^ y) & 1) * 8 + (y & 1) * 4 + (((x ^ y) >> 1) & 1) * 2 + ((y >> 1) & 1);
    if (effects.z < (float(bayer) + .5) / 16)
        discard;
    if (effects.x <= 0)
        return 0.0;
    float rest = cell(grain * 34) * .55 + cell(grain * 13 + 7) * .45 - effects.x * 1.12 + .06;
    if (rest < 0)
        discard;
    return 1.0 - smoothstep(.05, .07, rest);
}

in vec2 at;
flat in vec4 paint;
flat in vec4 is;
out vec4 result;

const float Pi = 3.14159265;

// Distance to the edge of a star, points outwards, the valleys at a share of its size.
float star(vec2 p, float points, float valley)
{
    float slice = Pi / points;
    float angle = abs(mod(atan(p.x, p.y) + slice, 2 * slice) - slice);
    vec2 q = length(p) * vec2(sin(angle), cos(angle));
    vec2 tip = vec2(0, 1), dent = valley * vec2(sin(slice), cos(slice));
    vec2 edge = dent - tip;
    return (edge.x * (q.y - tip.y) - edge.y * (q.x - tip.x)) / length(edge);
}

float segment(vec2 p, vec2 size) { vec2 d = abs(p) - size; return max(d.x, d.y); }

// Stands on its tip, 1.1 high; the right half of it.
float heart(vec2 p)
{
    if (p.x + p.y > 1)
        return length(p - vec2(.25, .75)) - .3536;
    vec2 dent = p - vec2(0, 1), side = p - .5 * max(p.x + p.y, 0);
    return sqrt(min(dot(dent, dent), dot(side, side))) * sign(p.x - p.y);
}

// Below 0 inside. The order is that of ParticleFigure.
float figure(int kind, vec2 p)
{
    switch (kind)
    {
        case 0: return length(p) - .95;                                                                 // disc
        case 2: return star(p * 1.03, 5, .48);                                                          // star
        case 3: return star(p * 1.03, 9, .55);                                                          // burst
        case 4: return abs(p.x) + abs(p.y) * .28 - .28;                                                 // spark
        case 5: return (abs(p.x) * 1.5 + abs(p.y) - .95) * .55;                                         // diamond
        case 6: return max(length(p - vec2(.75, 0)), length(p + vec2(.75, 0))) - 1.2;                   // leaf
        case 7: return min(segment(p, vec2(.9, .3)), segment(p, vec2(.3, .9)));                         // cross
        case 8: return abs(length(p) - .84) - .11;                                                      // ring
        case 9: return max(length(p) - .95, 1.02 - length(p - vec2(0, -.42)));                          // crescent
        case 10: return min(min(length(p - vec2(0, .28)) - .62, length(p - vec2(-.42, -.26)) - .5), length(p - vec2(.42, -.26)) - .5);    // puff
        case 11: return heart(vec2(abs(p.x), p.y + .88) * .6) / .6;                                     // heart
        case 12: return segment(p, vec2(.9, .55));                                                      // ribbon
        default: return (sqrt(abs(p.x)) + sqrt(abs(p.y)) - .98) * .38;                                  // twinkle
    }
}

void main()
{
    int kind = int(is.x + .5);
    vec3 color = paint.rgb;
    float alpha;
    if (kind == 1)
    {
        float near = max(0, 1 - length(at));
        alpha = near * near * (.55 + .45 * near);
    }
    else
    {
        float d = figure(kind, at);
        alpha = clamp(.5 - d / max(fwidth(d), 1e-4), 0, 1);
        // Three tones from the edge inwards, without a soft step between them.
        color = mix(color, vec3(1), d < -.30 ? .85 : d < -.14 ? .4 : 0);
    }
    alpha *= paint.a;
    result = vec4(color * alpha, is.z > .5 ? 0 : alpha);
}

// Follows the steps of an edge to both sides and mixes the pixels there as if it were straight: for pictures drawn with one sample a pixel.
in vec2 at;
out vec4 result;
uniform sampler2D picture;
uniform vec2 pixel;

const float Farthest = 16;      // pixels

float brightness(vec3 c) { return dot(c, vec3(.30, .59, .11)); }
float near(ivec2 p) { return brightness(texelFetch(picture, p, 0).rgb); }
float between(vec2 p) { return brightness(textureLod(picture, p, 0).rgb); }

// How many pixels the edge goes on into one direction, and how much brighter than its mean it is there.
vec2 follow(vec2 from, vec2 along, float mean, float change)
{
    float far = 0, differs = 0;
    for (float step = 0; abs(differs) < change && far < Farthest; step += 1)        // ever longer ones
    {
        far += max(1, step);
        differs = between(from + along * far) - mean;
    }
    return vec2(far, differs);
}

void main()
{
    ivec2 p = ivec2(at / pixel);
    float m = near(p);
    float s = near(p - ivec2(0, 1)), n = near(p + ivec2(0, 1)), w = near(p - ivec2(1, 0)), e = near(p + ivec2(1, 0));
    float high = max(max(max(s, n), max(w, e)), m), contrast = high - min(min(min(s, n), min(w, e)), m);

    // The edge lies to the side on which the brightness changes most.
    float down = abs(s - m), up = abs(n - m), left = abs(w - m), right = abs(e - m);
    bool isFlat = max(down, up) >= max(left, right), isBefore = isFlat ? down >= up : left >= right;
    float other = isFlat ? isBefore ? s : n : isBefore ? w : e, mean = (other + m) / 2;
    bool isEdge = contrast > max(.05, high * .12);
    float change = isEdge ? abs(other - m) / 4 : 0;             // nobody follows what is none
    vec2 across = (isFlat ? vec2(0, pixel.y) : vec2(pixel.x, 0)) * (isBefore ? -1. : 1.), along = isFlat ? vec2(pixel.x, 0) : vec2(0, pixel.y);
    vec2 back = follow(at + across / 2, -along, mean, change), forth = follow(at + across / 2, along, mean, change);
    vec2 end = back.x < forth.x ? back : forth;

    // It crosses this pixel only where it steps towards it. What stands out by itself, as on slanting edges, is softened a little.
    float share = (end.y < 0) != (m < mean) ? .5 - end.x / max(1, back.x + forth.x) : 0;
    float alone = min(1, abs((s + n + w + e) / 4 - m) / max(contrast, .001));
    share = max(share, alone * alone * .6);
    result = vec4(textureLod(picture, at + across * (isEdge ? share : 0), 0).rgb, 1);
}

// Follows the steps of an edge to both sides and mixes the pixels there as if it were straight: for pictures drawn with one sample a pixel.
in vec2 at;
out vec4 result;
uniform sampler2D picture;
uniform vec2 pixel;

const float Farthest = 16;      // pixels

float brightness(vec3 c) { return dot(c, vec3(.30, .59, .11)); }
float near(ivec2 p) { return brightness(texelFetch(picture, p, 0).rgb); }

// How many pixels the edge goes on into one direction, and how much brighter than its mean it is there.
vec2 follow(ivec2 from, ivec2 across, ivec2 along, float mean, float change)
{
    float far = 0, differs = 0;
    for (float step = 0; abs(differs) < change && far < Farthest; step += 1)        // ever longer ones
    {
        far += max(1, step);
        ivec2 there = from + along * int(far);
        differs = (near(there) + near(there + across)) / 2 - mean;
    }
    return vec2(far, differs);
}

void main()
{
    ivec2 p = ivec2(at / pixel);
    vec3 own = texelFetch(picture, p, 0).rgb;
    float m = brightness(own);
    float s = near(p - ivec2(0, 1)), n = near(p + ivec2(0, 1)), w = near(p - ivec2(1, 0)), e = near(p + ivec2(1, 0));
    float high = max(max(max(s, n), max(w, e)), m), contrast = high - min(min(min(s, n), min(w, e)), m);

    // The edge lies to the side on which the brightness changes most.
    float down = abs(s - m), up = abs(n - m), left = abs(w - m), right = abs(e - m);
    bool isFlat = max(down, up) >= max(left, right), isBefore = isFlat ? down >= up : left >= right;
    float other = isFlat ? isBefore ? s : n : isBefore ? w : e, mean = (other + m) / 2;
    bool isEdge = contrast > max(.05, high * .12);
    float change = isEdge ? abs(other - m) / 4 : 0;             // nobody follows what is none
    ivec2 across = (isFlat ? ivec2(0, 1) : ivec2(1, 0)) * (isBefore ? -1 : 1), along = isFlat ? ivec2(1, 0) : ivec2(0, 1);
    vec2 back = follow(p, across, -along, mean, change), forth = follow(p, across, along, mean, change);
    vec2 end = back.x < forth.x ? back : forth;

    // It crosses this pixel only where it steps towards it. What stands out by itself, as on slanting edges, is softened a little.
    float share = (end.y < 0) != (m < mean) ? .5 - end.x / max(1, back.x + forth.x) : 0;
    float alone = min(1, abs((s + n + w + e) / 4 - m) / max(contrast, .001));
    share = max(share, alone * alone * .6);
    result = vec4(texture(picture, at + vec2(across) * pixel * (isEdge ? share : 0)).rgb, 1);     // a smaller picture is stretched softly, too
}

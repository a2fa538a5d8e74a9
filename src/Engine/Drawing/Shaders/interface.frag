// Everything of the interface: pictures, letters and frames. Colours are display values; what comes out is multiplied with alpha.
struct Layer {
    vec4 inset;         // left, top, right, bottom
    vec4 form;          // corner, width of a line, softness, drop
    vec4 place;         // shares of the height, like the insets; for a thing in its own place: share and offset, x and y
    uvec4 paint;        // top, bottom, kinds, size
};
layout(std140) uniform Layers { Layer layers[LAYERS]; };
uniform sampler2D picture;
uniform sampler2D letters;
in vec2 at;
in vec4 shape;
in vec4 tint;
flat in vec4 state;
flat in vec2 rest;
out vec4 result;

vec4 bytes(uint c) { return vec4(c & 255u, c >> 8 & 255u, c >> 16 & 255u, c >> 24) / 255.; }

float side(vec2 p, vec2 a, vec2 b) {                // left of the way from a to b
    vec2 way = b - a, to = p - a;
    return (way.x * to.y - way.y * to.x) / length(way);
}

float triangle(vec2 p, vec2 a, vec2 b, vec2 c) { return min(min(side(p, a, b), side(p, b, c)), side(p, c, a)); }

// How far a point is inside a shape of half size h.
float inside(uint kind, vec2 p, vec2 h, float r) {
    vec2 c = abs(p);
    float box = min(h.x - c.x, h.y - c.y);
    if (kind == 0u || kind == 3u && p.y > 0.) return min(box, length(h - c) - r);         // ticket, tab
    if (kind == 1u) {
        r = min(r, min(h.x, h.y));
        vec2 q = c - h + r;
        return r - length(max(q, 0.)) - min(max(q.x, q.y), 0.);
    }
    if (kind == 2u) return (1. - c.x / h.x - c.y / h.y) * h.x * h.y / length(h);
    if (kind == 4u) return triangle(p, h * vec2(-.55, -1.), h, vec2(-h.x, h.y));          // the tail of a bubble
    if (kind == 5u) return triangle(p, -h, vec2(h.x, -h.y), vec2(0., h.y));
    return min(box, h.x - p.x - (h.y - c.y) * .42);                    // flag, notched on the right
}

vec4 frame() {
    vec2 whole = shape.xy;
    int first = int(shape.z + .5), count = int(rest.x + .5);
    float pixel = length(vec2(dFdx(at.x), dFdy(at.x)));
    vec4 sum = vec4(0.);
    for (int i = count - 1; i >= 0 && sum.a < .996; i--) {
        Layer layer = layers[first + i];
        float size = uintBitsToFloat(layer.paint.w) * shape.w, soft = layer.form.z;
        vec2 p = at, h = vec2(size);
        p.y += layer.form.w * state.y * shape.w;
        if (size > 0.)
            p = abs(p) - layer.place.xz * whole - layer.place.yw * shape.w;
        else {
            vec4 inset = layer.inset * shape.w + layer.place * 2. * whole.y;
            h = whole - (inset.xw + inset.zy) / 2.;
            p -= (inset.xw - inset.zy) / 2.;
            if (h.x <= 0. || h.y <= 0.) continue;
        }
        uint kinds = layer.paint.z, paint = kinds >> 4 & 15u;
        if (kinds >> 8 == 1u && state.y == 0.) continue;
        float d = inside(kinds & 15u, p, h, layer.form.x * shape.w);
        float cover = soft > 0. ? smoothstep(-soft, soft, d) : clamp(d / pixel + .5, 0., 1.);
        if (layer.form.y > 0.)
            cover *= clamp((layer.form.y - d) / pixel + .5, 0., 1.);
        float t = paint == 1u ? .5 + p.x / h.x / 2.
            : paint == 2u ? length((p / h - vec2(0., .16)) / 1.44)
            : paint == 3u ? clamp((abs(mod(p.x * .82 + p.y * .57, 18.) - 9.) - 4.5) / pixel + .5, 0., 1.)
            : paint == 5u ? abs(p.x) / h.x
            : .5 - p.y / h.y / 2.;
        if (paint == 4u)
            cover *= step(mod(h.x - abs(p.x) < h.y - abs(p.y) ? p.y : p.x, 14.), 7.);
        vec4 color = mix(bytes(layer.paint.x), bytes(layer.paint.y), clamp(t, 0., 1.));
        if (layer.form.w > 0.)
            color.rgb = mix(color.rgb * (1. - .12 * state.y), vec3(1.), .12 * state.z);
        if (kinds >> 8 == 1u)
            cover *= state.y;
        sum += vec4(color.rgb, 1.) * color.a * cover * (1. - sum.a);
    }
    return sum;
}

float letter() {
    float pixel = length(vec2(dFdx(at.x), dFdy(at.x)));
    float d = (texture(letters, at / vec2(textureSize(letters, 0))).r * 255. - 128.) / 127. * REACH;
    return clamp((d + shape.x) / pixel + .5, 0., 1.);
}

void main() {
    vec4 whole = vec4(tint.rgb, 1.) * tint.a;
    if (state.x == 0.) {
        result = texture(picture, at) * whole;
        if (shape.w > 0. && fract(atan(shape.x, shape.y) / 6.2831853) > shape.z) result = vec4(0.);
    } else if (state.x == 1.) result = whole * letter();
    else if (state.x == 2.) result = frame() * whole;
    else result = whole;
    result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(.3, .59, .11))), state.w);
    result.a *= 1. - rest.y;
}

// The interface: plain areas, pictures, letters or frames. Colours are display values; what comes out is multiplied with alpha.
in vec2 at;
in vec4 shape;
in vec4 tint;
flat in vec4 state;
out vec4 result;

#ifdef PICTURE
uniform sampler2D picture;

vec4 seen() {
    if (shape.w > 0. && fract(atan(shape.x, shape.y) / 6.2831853) > shape.z) return vec4(0.);      // beyond the hand of a clock
    return texture(picture, at);
}
#endif

#ifdef LETTER
uniform sampler2D letters;

vec4 seen() {
    float pixel = length(vec2(dFdx(at.x), dFdy(at.x)));
    float d = (texture(letters, at / vec2(textureSize(letters, 0))).r * 255. - 128.) / 127. * REACH;
    return vec4(clamp((d + shape.x) / pixel + .62, 0., 1.));          // a little more than half: small letters stay dark
}
#endif

#ifdef FRAME
struct Layer {
    vec4 inset;         // left, top, right, bottom
    vec4 form;          // corner, width of a line, softness, drop
    vec4 place;         // shares of the height, like the insets; for a thing in its own place: share and offset, x and y
    uvec4 paint;        // top, bottom, kinds, size
};
uniform usamplerBuffer layers;          // four texels for each

Layer layerAt(int i) {
    vec4 inset = uintBitsToFloat(texelFetch(layers, i * 4)), form = uintBitsToFloat(texelFetch(layers, i * 4 + 1));
    return Layer(inset, form, uintBitsToFloat(texelFetch(layers, i * 4 + 2)), texelFetch(layers, i * 4 + 3));
}

vec4 bytes(uint c) { return vec4(c & 255u, c >> 8 & 255u, c >> 16 & 255u, c >> 24) / 255.; }

// How far a point is inside a shape of half size h with corners of radius r.
float inside(uint kind, vec2 p, vec2 h, float r) {
    vec2 c = abs(p), away = h - c;
    if (kind == 1u) {                                                                       // round
        r = min(r, min(h.x, h.y));
        vec2 q = r - away;
        return r - length(max(q, 0.)) - min(max(q.x, q.y), 0.);
    }
    if (kind == 2u) return (1. - c.x / h.x - c.y / h.y) * h.x * h.y / length(h);            // diamond
    float box = min(away.x, away.y);
    return kind == 3u && p.y < 0. ? box : min(box, length(away) - r);                       // tab, ticket
}

vec4 seen() {
    vec2 whole = shape.xy;
    int first = int(shape.z + .5);
    float pixel = length(vec2(dFdx(at.x), dFdy(at.x)));
    vec4 sum = vec4(0.);
    for (int i = first + int(state.x + .5) - 1; i >= first && sum.a < .996; i--) {
        Layer layer = layerAt(i);
        uint kinds = layer.paint.z, paint = kinds >> 4 & 15u;
        float size = uintBitsToFloat(layer.paint.w) * shape.w;
        vec2 p = at, h = vec2(size);
        p.y += layer.form.w * state.y * shape.w;
        if (size > 0.)
            p = abs(p) - layer.place.xz * whole - layer.place.yw * shape.w;
        else {
            vec4 inset = layer.inset * shape.w + layer.place * 2. * whole.y;
            h = max(whole - (inset.xw + inset.zy) / 2., .001);
            p -= (inset.xw - inset.zy) / 2.;
        }
        float d = inside(kinds & 15u, p, h, layer.form.x * shape.w);
        float cover = clamp(d / max(pixel, layer.form.z * shape.w) + .5, 0., 1.);
        if (layer.form.z > 0.) cover *= cover * (3. - 2. * cover);
        if (layer.form.y > 0.)
            cover *= clamp((layer.form.y - d) / pixel + .5, 0., 1.);
        float t = .5 - p.y / h.y / 2.;
        if (paint == 1u) t = .5 + p.x / h.x / 2.;
        if (paint == 2u) t = length((p / h - vec2(0., .16)) / 1.44);
        if (paint == 3u) t = clamp((abs(mod(p.x * .82 + p.y * .57, 18.) - 9.) - 4.5) / pixel + .5, 0., 1.);
        if (paint == 4u) cover *= step(mod(h.x - abs(p.x) < h.y - abs(p.y) ? p.y : p.x, 14.), 7.);
        if (paint == 5u) t = abs(p.x) / h.x;
        if (kinds >> 8 == 1u) cover *= state.y;
        vec4 color = mix(bytes(layer.paint.x), bytes(layer.paint.y), clamp(t, 0., 1.));
        if (layer.form.w > 0.)
            color.rgb = mix(color.rgb * (1. - vec3(.07, .13, .15) * state.y), vec3(1.), .12 * state.z);
        sum += vec4(color.rgb, 1.) * color.a * cover * (1. - sum.a);
    }
    return sum;
}
#endif

#ifdef PLAIN
vec4 seen() { return vec4(1.); }
#endif

void main() {
    result = seen() * vec4(tint.rgb, 1.) * tint.a;
    result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(.3, .59, .11))), state.w);
#ifdef SHINES
    result.a = 0.;
#endif
}

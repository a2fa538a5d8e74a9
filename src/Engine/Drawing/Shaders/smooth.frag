// Blends along edges that the brightness shows, for pictures drawn with one sample a pixel.
in vec2 at;
out vec4 result;
uniform sampler2D picture;
uniform vec2 pixel;

float brightness(vec3 c) { return dot(c, vec3(.30, .59, .11)); }

void main()
{
    vec3 here = texture(picture, at).rgb;
    float m = brightness(here);
    float a = brightness(texture(picture, at + vec2(-.5, -.5) * pixel).rgb);
    float b = brightness(texture(picture, at + vec2(.5, -.5) * pixel).rgb);
    float c = brightness(texture(picture, at + vec2(-.5, .5) * pixel).rgb);
    float d = brightness(texture(picture, at + vec2(.5, .5) * pixel).rgb);
    float low = min(min(min(a, b), min(c, d)), m), high = max(max(max(a, b), max(c, d)), m);
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along /= min(abs(along.x), abs(along.y)) + .03;
    along = clamp(along, -4, 4) * pixel;
    vec3 mixed = (texture(picture, at - along * .17).rgb + texture(picture, at + along * .17).rgb) * .5;
    result = vec4(high - low > max(.05, high * .12) ? mixed : here, 1);
}

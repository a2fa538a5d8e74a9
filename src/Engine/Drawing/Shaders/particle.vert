layout(location = 0) in vec4 place;     // middle in the world, half size
layout(location = 1) in vec4 way;       // where a long one points, as far as it reaches; turn in radians
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 kind;      // figure, 1 lies on the ground, 1 adds light, centimetres nearer than it is

uniform mat4 toScreen;
uniform vec2 reach;                     // half picture sizes that a metre takes at distance 1

out vec2 at;
flat out vec4 paint;
flat out vec4 is;

void main()
{
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2 - 1;
    at = corner;
    paint = color;
    is = kind;
    vec2 turn = vec2(cos(way.w), sin(way.w));
    vec2 turned = vec2(turn.x * corner.x - turn.y * corner.y, turn.y * corner.x + turn.x * corner.y) * place.w;
    if (kind.y > .5)
    {
        gl_Position = toScreen * vec4(place.xyz + vec3(turned.x, 0, -turned.y), 1);
        return;
    }
    vec4 middle = toScreen * vec4(place.xyz, 1);
    vec4 end = toScreen * vec4(place.xyz + way.xyz, 1);
    vec2 along = (end.xy / end.w - middle.xy / middle.w) * middle.w / reach;
    float far = length(along);
    if (far > 1e-5)
    {
        vec2 up = along / far;
        turned = vec2(up.y, -up.x) * corner.x * place.w + up * corner.y * (place.w + far);
    }
    gl_Position = middle + vec4(turned * reach, 0, 0);
    // The same place on the screen, with the depth of a nearer one.
    float nearer = min(kind.w * .01, middle.w * .5);
    gl_Position.z = (middle.z - nearer) / (middle.w - nearer) * middle.w;
}

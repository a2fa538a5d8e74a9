layout(location = 0) in vec2 position;
layout(location = 1) in vec2 local;
layout(location = 2) in vec4 form;
layout(location = 3) in vec4 color;
layout(location = 4) in vec4 look;          // bytes: kind, press, hover, grey
layout(location = 5) in vec4 more;          // bytes: layers, shine
uniform vec2 halfCanvas;
out vec2 at;
out vec4 shape;
out vec4 tint;
flat out vec4 state;
flat out vec2 rest;

void main() {
    at = local;
    shape = form;
    tint = color;
    state = vec4(look.x, look.yzw / 255.);
    rest = vec2(more.x, more.y / 255.);
    gl_Position = vec4(position / halfCanvas, 0., 1.);
}

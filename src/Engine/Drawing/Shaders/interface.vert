layout(location = 0) in vec2 position;
layout(location = 1) in vec2 local;
layout(location = 2) in vec4 form;
layout(location = 3) in vec4 color;
layout(location = 4) in vec4 look;          // layers as a whole number; pressed, lit, grey
uniform vec2 halfCanvas;
out vec2 at;
out vec4 shape;
out vec4 tint;
flat out vec4 state;

void main() {
    at = local;
    shape = form;
    tint = color;
    state = vec4(look.x, look.yzw / 255.);
    gl_Position = vec4(position / halfCanvas, 0., 1.);
}

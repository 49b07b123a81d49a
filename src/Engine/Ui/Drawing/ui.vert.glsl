#version 330 core
layout(location = 0) in vec2 position;   // pixels of the screen, from the lower left
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in uint slot;

uniform vec2 screen;

out vec4 tint;
out vec2 at;
flat out uint picture;

void main()
{
    gl_Position = vec4(position / screen * 2.0 - 1.0, 0.0, 1.0);
    tint = color;
    at = uv;
    picture = slot;
}

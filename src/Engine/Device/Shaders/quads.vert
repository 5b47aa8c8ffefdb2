#version 330

layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 kind;

uniform mat4 projection;

out vec2 place;
out vec4 tint;
flat out vec4 treatment;

void main()
{
    gl_Position = projection * vec4(position, 1.0);
    place = uv;
    tint = vec4(color.rgb * color.a, color.a);
    treatment = kind;
}

#version 330

// Each pixel is the mean of the sixteen that it stands for.

in vec2 place;

uniform sampler2D picture;

out vec4 color;

void main()
{
    vec2 pixel = 1.0 / vec2(textureSize(picture, 0));
    color = (texture(picture, place + pixel * vec2(-1.0, -1.0))
        + texture(picture, place + pixel * vec2(1.0, -1.0))
        + texture(picture, place + pixel * vec2(-1.0, 1.0))
        + texture(picture, place + pixel * vec2(1.0, 1.0))) / 4.0;
}

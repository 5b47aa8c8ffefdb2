#version 330

// A bell curve along one direction. Two neighbouring pixels are read at once, by reading between them.

in vec2 place;

uniform sampler2D picture;
uniform vec2 direction;
uniform float sigma;

out vec4 color;

float weight(float distance)
{
    return exp(-distance * distance / (2.0 * sigma * sigma));
}

void main()
{
    vec2 pixel = direction / vec2(textureSize(picture, 0));
    vec4 sum = texture(picture, place);
    float total = 1.0;
    int reach = int(ceil(sigma * 2.5));
    for (int i = 1; i <= reach; i += 2)
    {
        float near = weight(float(i));
        float far = weight(float(i + 1));
        float both = near + far;
        vec2 away = pixel * (float(i) + far / both);
        sum += both * (texture(picture, place + away) + texture(picture, place - away));
        total += 2.0 * both;
    }

    color = sum / total;
}

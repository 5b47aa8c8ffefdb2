#version 330

// Draws pictures, letters and plain colours together. All colours are multiplied by their alpha, so light
// that is added to what lies behind needs no other way of blending: it has colour, but no alpha.

const int Additive = 1;
const int Grey = 2;
const int Glyph = 4;
const int Plain = 8;

in vec2 place;
in vec4 tint;
flat in vec4 treatment;

uniform sampler2D pages[8];

out vec4 color;

vec4 pixel(int slot)
{
    switch (slot)
    {
        case 0: return texture(pages[0], place);
        case 1: return texture(pages[1], place);
        case 2: return texture(pages[2], place);
        case 3: return texture(pages[3], place);
        case 4: return texture(pages[4], place);
        case 5: return texture(pages[5], place);
        case 6: return texture(pages[6], place);
        default: return texture(pages[7], place);
    }
}

void main()
{
    int look = int(treatment.y);
    if ((look & Plain) != 0)
    {
        color = tint;
    }
    else
    {
        color = pixel(int(treatment.x));
        if ((look & Glyph) != 0)
        {
            float edge = treatment.z / 255.0;
            float softness = fwidth(color.r) + treatment.w / 255.0;
            color = vec4(clamp((color.r - edge) / max(softness, 0.001) + 0.5, 0.0, 1.0));
        }

        color *= tint;
    }

    if ((look & Grey) != 0)
    {
        color.rgb = vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11)));
    }

    if ((look & Additive) != 0)
    {
        color.a = 0.0;
    }
}

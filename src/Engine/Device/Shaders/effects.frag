#version 330

// Lays the picture of one camera over those of the cameras below it, with all its effects.

const int MaxWarps = 16;
const int RushSteps = 12;
const float RushReach = 0.75;
const float WaveWidth = 0.12;

// A harder jolt would throw a cell off the screen, and show its mirror image at the other edge.
const float HardestJolt = 0.028;

in vec2 place;

uniform sampler2D from;
uniform sampler2D to;
uniform float fade;
uniform vec2 size;
uniform float width;
uniform vec4 mask;
uniform vec2 shift;
uniform vec3 rush;
uniform float bars;
uniform vec4 twirls[MaxWarps];
uniform int twirlCount;
uniform vec4 waves[MaxWarps];
uniform int waveCount;

out vec4 color;

vec4 pixel(vec2 at)
{
    return mix(texture(from, at), texture(to, at), fade);
}

void main()
{
    // Counted from the middle and the same in both directions, so that round things are round. One is the
    // width of a narrow screen, so that an explosion is no larger in a wide one.
    vec2 screen = vec2(width, width * size.y / size.x);
    vec2 at = (place - 0.5) * screen + HardestJolt * tanh(0.5 * shift / HardestJolt);
    float light = 0.0;
    for (int i = 0; i < waveCount; i++)
    {
        vec2 away = at - (waves[i].xy - 0.5) * width;
        float distance = length(away);
        float across = (distance - waves[i].z) / WaveWidth;
        float ring = exp(-across * across * 4.0);
        at -= away / max(distance, 0.001) * min(waves[i].w * ring, distance * 0.5);
        light += waves[i].w * ring * ring * 5.0;
    }

    for (int i = 0; i < twirlCount; i++)
    {
        vec2 middle = (twirls[i].xy - 0.5) * screen;
        vec2 away = at - middle;
        float inside = max(0.0, 1.0 - length(away) / max(twirls[i].z, 0.0001));
        float turn = -twirls[i].w * inside * inside;
        at = middle + mat2(cos(turn), sin(turn), -sin(turn), cos(turn)) * away;
    }

    if (rush.z != 0.0)
    {
        vec2 towards = ((rush.xy - 0.5) * width - at) * rush.z;
        color = vec4(0.0);
        for (int i = 0; i < RushSteps; i++)
        {
            color += pixel((at + towards * float(i) / float(RushSteps)) / screen + 0.5);
        }

        // Only light streaks, over what is darker, and not as far as the bars: the picture itself stays sharp.
        vec4 still = pixel(at / screen + 0.5);
        float near = 1.0 - smoothstep(0.6 * RushReach, RushReach, length(towards / rush.z));
        color = mix(still, max(still, color / float(RushSteps)), 0.8 * near);
    }
    else
    {
        color = pixel(at / screen + 0.5);
    }

    color.rgb += light * color.a;
    color = color * (1.0 - mask.a) + mask;
    if (bars > 0.0)
    {
        float edge = min(place.y, 1.0 - place.y) - bars;
        float dark = clamp(0.5 - edge * size.y, 0.0, 1.0);
        color = color * (1.0 - dark) + vec4(0.0, 0.0, 0.0, dark);
    }
}

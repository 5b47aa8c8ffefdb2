using System.Numerics;

namespace Game.Map;

/// <summary>One effect of a line, with its parameters read, so that a bad one is found in the table and not in the scene.</summary>
/// <param name="Color">Red, green and blue from 0 to 1.</param>
/// <param name="Name">Of the music or the sound.</param>
public sealed record EffectData(DialogEffectCase m_effectCase, Vector3 Color = default, float Speed = 1, string Name = "")
{
    /// <param name="text">The effect's number and its parameters, with commas between.</param>
    public static EffectData Parse(string text)
    {
        string[] parts = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        var effect = (DialogEffectCase)parts[0].ToInt();
        return effect switch
        {
            DialogEffectCase.FlashFrontColorIn or DialogEffectCase.ChangeColorTo or DialogEffectCase.FlashColorIn =>
                new(effect, new Vector3(parts[1].ToSingle(), parts[2].ToSingle(), parts[3].ToSingle()) / 255, parts.Length > 4 ? parts[4].ToSingle() : 1),
            DialogEffectCase.ChangeMusic or DialogEffectCase.PlaySound => new(effect, Name: parts[1]),
            _ => new(effect),
        };
    }
}

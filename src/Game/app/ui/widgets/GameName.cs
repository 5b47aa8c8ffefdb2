using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Config;

namespace Game.App;

/// <summary>
/// Writes the edition's name. Each letter is an object of its own, so that it can jump, and stands where the painted board
/// has room for it.
/// </summary>
public sealed class GameName : Component
{
    /// <summary>As the board is painted, in content/Art/names: the gap between two letters, and how far their arch rises.</summary>
    private const float Gap = 3, Rise = 30;

    /// <summary>What the picture of a letter has on each side of it, and below.</summary>
    private const float Side = 12, Foot = 42;

    /// <summary>A longer name is made smaller.</summary>
    private const float MostWidth = 560;

    /// <summary>All that grows and shrinks with the name.</summary>
    public Node? Sign { get; set; }

    public Sprite? Board { get; set; }

    /// <summary>Holds the first letter, of which the others are copies.</summary>
    public Node? Letters { get; set; }

    protected override void OnCreate()
    {
        string name = GameEnviroment.Instance.CurSkin.ToString();
        Board!.Picture = $"NameBoard{name}";
        float[] widths = [.. name.Select(letter => Scene.Services.Pictures.Find($"NameLetter{letter}").Width - 2 * Side)];
        float whole = widths.Sum() + Gap * (widths.Length - 1);
        float left = -whole / 2;
        for (int i = 0; i < name.Length; i++)
        {
            Node letter = i == 0 ? Letters!.Children[0] : Letters!.Children[0].Copy();
            letter.Find<Sprite>("Jump")!.Picture = $"NameRim{name[i]}";
            letter.Find<Sprite>("Face")!.Picture = $"NameLetter{name[i]}";
            Place(letter, left + widths[i] / 2, whole / 2);
            left += widths[i] + Gap;
        }

        float scale = Math.Min(1, MostWidth / whole);
        Sign!.Scale = new Vector3(scale, scale, 1);
    }

    /// <summary>A letter is turned with the arch that it stands on.</summary>
    private static void Place(Node letter, float x, float end)
    {
        float share = x / end;
        float turn = MathF.Atan(-2 * Rise * share / end);
        letter.Position = new Vector3(x + Foot * MathF.Sin(turn), Rise * (1 - share * share) - Foot * MathF.Cos(turn), 0);
        letter.Angle = float.RadiansToDegrees(turn);
    }
}

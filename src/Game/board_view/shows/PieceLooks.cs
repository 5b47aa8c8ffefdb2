using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>The colour of what flies off a piece. It is lighter than the piece, to shine on the dark board.</summary>
public static class PieceLooks
{
    /// <summary>The light of what has no colour, or all of them.</summary>
    public static readonly Rgba Gold = Rgba.Parse("#ffb52e");

    private static readonly Rgba[] Colors = Array.ConvertAll(["#b86cff", "#6edc36", "#479cff", "#ffcd2e", "#ff4f45", "#36e4e0"], Rgba.Parse);

    public static Rgba ColorOf(TBlockColor color) => GameUitil.IsPlainColor(color) ? Colors[color - TBlockColor.Purple] : Gold;
}

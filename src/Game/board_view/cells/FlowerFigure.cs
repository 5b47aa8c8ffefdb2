using Engine.Scenes;
using Engine.Ui;

namespace Game.BoardView;

/// <summary>A bush with three places, each for a blossom or for the bud that is left of one.</summary>
public sealed class FlowerFigure : Component
{
    public Sprite Flower0 { get; set; } = null!;

    public Sprite Flower1 { get; set; } = null!;

    public Sprite Flower2 { get; set; } = null!;

    internal (string, string, string) Petals
    {
        get => (Flower0.Picture, Flower1.Picture, Flower2.Picture);
        set => (Flower0.Picture, Flower1.Picture, Flower2.Picture) = value;
    }

    /// <summary>The place of a petal, by its number among those of the board.</summary>
    internal Node PlaceOf(int petal) => (petal switch { 1 => Flower1, 2 => Flower2, _ => Flower0 }).Node;
}

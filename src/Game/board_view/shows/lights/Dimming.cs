using System.Numerics;
using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>Lets the board go dark for a combination, but for the cells that it takes.</summary>
internal sealed class Dimming(GameArea area, BoardGeometry geometry, int duration) : Light(duration + Dawn)
{
    private const int Dusk = 90;
    private const int Dawn = 260;
    private const float Darkness = 0.6f;

    private static readonly Rgba Night = Rgba.Parse("#0d0526");

    private readonly CellGrid<int?> _sparedFrom = new();

    public override int Layer => -1;

    /// <summary>The cell is bright again at that time of the board.</summary>
    public void Spare(Position cell, int time) => _sparedFrom[cell] = Math.Min(time - Start, _sparedFrom[cell] ?? int.MaxValue);

    /// <summary>It gets bright again from that time of the board on.</summary>
    public void EndAt(int time) => Duration = time - Start + Dawn;

    public override void Draw(Brush brush, float age)
    {
        float dark = Darkness * Part(age, 0, Dusk) * Part(age, Duration, Duration - Dawn);
        foreach (Position cell in area.Range)
        {
            if (area.IsUsed(cell))
            {
                float left = _sparedFrom[cell] is { } time ? Part(age, time, time - Dusk) : 1;
                brush.Fill(geometry.PlaceOf(cell).AsVector2(), GameArea.CellSize, Night.WithAlpha(dark * left));
            }
        }
    }
}

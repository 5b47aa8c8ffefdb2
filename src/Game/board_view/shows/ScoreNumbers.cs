using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// Points rise from where they were made. The board scores cell by cell; neighbours that score together show one
/// sum, so that a match has one number and a whole board a handful.
/// </summary>
internal sealed class ScoreNumbers(GameBlockArea view) : BoardShow(view)
{
    /// <summary>Squared: cells within two and a half of the richest share its number.</summary>
    private const int Near = 6;

    /// <summary>The same when more than <see cref="Crowd"/> cells score.</summary>
    private const int NearInCrowd = 10;
    private const int Crowd = 24;

    private const int Much = 800;
    private const int VeryMuch = 3000;
    private const int LargeFont = 32;
    private const int LargestFont = 38;

    /// <summary>Milliseconds in which a piece swells and pops; its number comes out of that.</summary>
    private const int Pop = 100;
    private const float OverSpecial = 44;

    private readonly FloatingNumbers _numbers = view.NumberPanel.Get<FloatingNumbers>()!;
    private readonly List<Gain> _gains = [];

    public override bool IsAtRest => _gains.Count == 0 && !_numbers.IsBusy;

    public override void Clear()
    {
        _gains.Clear();
        _numbers.Clear();
    }

    public override void ScoreAdded(int points, Position cell)
    {
        if (cell.IsAvailable())
        {
            _gains.Add(new Gain(points, cell, Area.GetBlock(cell) switch
            {
                { special: TSpecialBlock.Bee or TSpecialBlock.WenXiang } piece => GameUitil.GetBlockColor(piece.special),
                var piece => piece?.color ?? TBlockColor.None,
            }));
        }
    }

    public override void Tick()
    {
        // No number stands on the face of a giant.
        if (_gains.Count == 0 || View.Effects.Lights.Any(static light => light is Giant))
        {
            return;
        }

        int near = _gains.Count > Crowd ? NearInCrowd : Near;
        while (_gains.Count > 0)
        {
            ShowAround(_gains.MaxBy(static gain => gain.Points), near);
        }
    }

    private void ShowAround(Gain richest, int near)
    {
        int points = 0;
        Vector3 weighted = Vector3.Zero;
        for (int i = _gains.Count - 1; i >= 0; i--)
        {
            if (Position.GetSqrtDistance(_gains[i].Cell, richest.Cell) <= near)
            {
                points += _gains[i].Points;
                weighted += PlaceOf(_gains[i].Cell) * _gains[i].Points;
                _gains.RemoveAt(i);
            }
        }

        // It leaves a special that was just born in sight, and the many rewards of the end stay small.
        bool onSpecial = Area.GetBlock(richest.Cell) is { } piece && GameUitil.IsBomb(piece.special) && !piece.IsEating();
        Vector2 place = onSpecial ? PlaceOf(richest.Cell).AsVector2() + new Vector2(0, OverSpecial) : weighted.AsVector2() / Math.Max(1, points);
        int size = points < Much || Area.Flow == TGameFlow.EGameState_EndStepRewarding ? ShowingNumberEffect.UsualFontSize
            : points < VeryMuch ? LargeFont
            : LargestFont;

        // A full board reaches to the edges of the screen.
        float reach = Math.Max(0, (View.Geometry.Size.X - ShowingNumberEffect.SizeOf(points, size).X) / 2);
        place.X = Math.Clamp(place.X, -reach, reach);
        After(Pop, () => _numbers.AddNumber(points, place, richest.Color, size));
    }

    private readonly record struct Gain(int Points, Position Cell, TBlockColor Color);
}

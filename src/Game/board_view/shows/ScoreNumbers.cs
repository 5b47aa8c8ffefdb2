using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// Points rise when and where they are made. The board scores cell by cell; neighbours that score within a moment
/// show one sum, so that a match has one number, a line two or three and a whole board a handful.
/// </summary>
internal sealed class ScoreNumbers(GameBlockArea view) : BoardShow(view)
{
    /// <summary>Squared: cells within two and a half of the richest share its number.</summary>
    private const int Near = 6;

    /// <summary>The same while more than <see cref="Crowd"/> pieces go, whose points also wait longer for each other.</summary>
    private const int NearInCrowd = 18;
    private const int Crowd = 12;

    private const int Much = 800;
    private const int VeryMuch = 3000;
    private const int LargeFont = 32;
    private const int LargestFont = 38;

    /// <summary>Milliseconds in which a piece swells and pops; its number comes out of that, with what was made nearby meanwhile.</summary>
    private const int Pop = 100;
    private const int PopInCrowd = 260;
    private const float OverSpecial = 44;
    private const float OverFlyer = 92;

    private readonly FloatingNumbers _numbers = view.NumberPanel.Get<FloatingNumbers>()!;
    private readonly List<Gain> _gains = [];

    public override bool IsAtRest => _gains.Count == 0 && !_numbers.IsBusy;

    public override void Clear()
    {
        _gains.Clear();
        _numbers.Clear();
    }

    public override void PointsEarned(int points, Position cell)
    {
        if (_gains.Find(gain => gain.Cell == cell) is { } known)
        {
            known.Points += points;
            return;
        }

        TBlockColor color = Area.GetBlock(cell) switch
        {
            { special: TSpecialBlock.Bee or TSpecialBlock.WenXiang } piece => GameUitil.GetBlockColor(piece.special),
            var piece => piece?.color ?? TBlockColor.None,
        };
        _gains.Add(new Gain(cell, color) { Points = points, Due = Now + Pop });
    }

    public override void Tick()
    {
        // No number stands on the face of a giant: its points join those of what it takes.
        foreach (Gain gain in _gains)
        {
            gain.Due = IsUnderGiant(gain) ? Now + Pop : gain.Due;
        }

        bool isCrowd = Area.EatingBlockCount > Crowd;
        while (FindRichestDue(isCrowd ? Now + Pop - PopInCrowd : Now) is { } richest)
        {
            ShowAround(richest, isCrowd ? NearInCrowd : Near);
        }
    }

    private bool IsUnderGiant(Gain gain) => View.Effects.IsUnder<Giant>(gain.Cell);

    private Gain? FindRichestDue(int time)
    {
        Gain? richest = null;
        foreach (Gain gain in _gains)
        {
            if (gain.Due <= time && (richest is null || gain.Points > richest.Points))
            {
                richest = gain;
            }
        }

        return richest;
    }

    private void ShowAround(Gain richest, int near)
    {
        int points = 0;
        Vector3 weighted = Vector3.Zero;
        foreach (Gain gain in _gains.FindAll(gain => Position.GetSqrtDistance(gain.Cell, richest.Cell) <= near && !IsUnderGiant(gain)))
        {
            points += gain.Points;
            weighted += PlaceOf(gain.Cell) * gain.Points;
            _gains.Remove(gain);
        }

        // It leaves a special in sight that was just born or takes off, and the many rewards of the end stay small.
        float over = View.Effects.IsUnder<FlyingBomb>(richest.Cell) ? OverFlyer
            : Area.GetBlock(richest.Cell) is { } piece && GameUitil.IsBomb(piece.special) && !piece.IsEating() ? OverSpecial
            : 0;
        Vector2 place = over > 0 ? PlaceOf(richest.Cell).AsVector2() + new Vector2(0, over) : weighted.AsVector2() / Math.Max(1, points);
        int size = points < Much || Area.Flow == TGameFlow.EGameState_EndStepRewarding ? ShowingNumberEffect.UsualFontSize
            : points < VeryMuch ? LargeFont
            : LargestFont;

        // A full board reaches to the edges of the screen.
        float reach = Math.Max(0, (View.Geometry.Size.X - ShowingNumberEffect.SizeOf(points, size).X) / 2);
        place.X = Math.Clamp(place.X, -reach, reach);
        _numbers.AddNumber(points, place, richest.Color, size);
    }

    /// <summary>What a cell has earned and not yet shown.</summary>
    private sealed record Gain(Position Cell, TBlockColor Color)
    {
        public int Points { get; set; }

        public int Due { get; set; }
    }
}

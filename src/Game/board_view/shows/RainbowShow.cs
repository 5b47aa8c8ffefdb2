/*
 * Shows a special that takes many pieces at once. EffectStarted stores the running sweep in
 * _sweep, puts a giant on its cell and plans the impact for the end; ColorBeam then sends a beam
 * to each piece through Shoot, which reads _sweep to learn how long to hold it. PieceEatStarted
 * covers a rainbow that goes without a sweep, so EffectStarted has to come first for one that has
 * it.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Game.Board;

namespace Game.BoardView;

/// <summary>A rainbow sends a beam to each piece, which trembles until it goes. A flame on its torch does the same in fire.</summary>
internal sealed class RainbowShow(GameBlockArea view) : BoardShow(view)
{
    private const string Picture = "Rainbow";
    private const string ImpactEffect = "EatColorImpactEffect";
    private const string FireEffect = "FlameImpactEffect";
    private const string ShotSound = "BombRainbowShot";
    private const string ImpactSound = "Bomb";

    /// <summary>Under the other, when everything goes.</summary>
    private const string GreatImpactSound = "BigBomb";

    private static readonly Curve Swells = Curve.Parse("0,1,5 0.16,1.55,0 0.3,1.4,0 1.05,1.7,0 1.2,1.2,-6");
    private static readonly Curve SwellsForAll = Curve.Parse("0,1,8 0.2,2.1,0 0.36,1.9,0 1.22,2.7,0 1.4,1.6,-9");
    private static readonly Curve Whirls = Curve.Parse("0,0,-120 1.4,-900,-1200");
    private static readonly Rgba[] Fire = [Rgba.Parse("#ff5a1e"), Rgba.Parse("#ff9420"), Rgba.Parse("#ffc21a")];

    /// <summary>The sweep that holds the board: where it comes from, what it takes, and when.</summary>
    private (Position Cell, TBlockColor Color, int End) _sweep;

    public override void Clear() => _sweep = default;

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([Picture, Giant.Rays, ColorBeamLight.Star, ColorBeamLight.Halo]);
        names.Effects.AddRange([ImpactEffect, FireEffect]);
        names.Sounds.AddRange([ShotSound, ImpactSound, GreatImpactSound]);
    }

    public override void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration)
    {
        if (effect is not (TSpecialEffect.EEatAColor or TSpecialEffect.EEatAllByFlame))
        {
            return;
        }

        // There is room for one sweep, and the next replaces it. Its End is the moment of the
        // impact below; beams that leave later no longer count as part of it.
        _sweep = (cell, color, Now + duration);
        bool all = color == TBlockColor.None;
        bool fire = effect == TSpecialEffect.EEatAllByFlame;
        View.Effects.AddLight(fire
            ? new Giant(BoardNames.GetSpecialImgStr(TSpecialBlock.Flame), PlaceOf(cell).AsVector2(), duration, Fire[1]) { Size = Swells }
            : new Giant(Picture, PlaceOf(cell).AsVector2(), duration, PieceLooks.ColorOf(color)) { Size = all ? SwellsForAll : Swells, Turn = Whirls });
        After(duration, () =>
        {
            View.Effects.AddGridParticleEffect(fire ? FireEffect : ImpactEffect, ImpactSound, cell, scale: all ? 1.4f : 0.85f);
            View.Sounds.Play(all ? GreatImpactSound : "");
            View.Effects.Camera?.AddForcusEffect(View.Effects.PointOf(cell), all ? 0.4f : 0.3f, all ? 0.4f : 0.3f, all ? 0.15f : 0.12f);
        });
    }

    public override void ColorBeam(Position from, Position to, int delay, int flight, int life)
    {
        // Looked up now and handed to the delayed call, since the piece at the start may be gone
        // when the beam leaves.
        bool fire = Area.GetBlock(from) is { special: TSpecialBlock.Flame };
        if (from != to)
        {
            After(delay, () => Shoot(from, to, flight, fire));
        }
    }

    /// <summary>One that was hit by another special has no sweep, and is quick about it.</summary>
    public override void PieceEatStarted(LogicBlock piece)
    {
        // A rainbow that PairShow has hidden is invisible, and one that sweeps has its giant
        // already; neither gets another here.
        if (piece.special == TSpecialBlock.Rainbow && View.Pieces.Of(piece).Visible && !IsSweeping(piece.Cell))
        {
            const int Duration = EffectTimes.Rainbow_EffectFlyDuration + 120;
            View.Effects.AddLight(new Giant(Picture, PlaceOf(piece.Cell).AsVector2(), Duration, PieceLooks.Gold) { Size = Swells, Turn = Whirls });
            View.Effects.AddGridParticleEffect(ImpactEffect, ImpactSound, piece.Cell, EffectTimes.Rainbow_EffectFlyDuration, scale: 0.5f);
        }
    }

    private bool IsSweeping(Position cell) => _sweep.Cell == cell && Now <= _sweep.End;

    private void Shoot(Position from, Position to, int flight, bool fire)
    {
        Vector2 start = PlaceOf(from).AsVector2();
        Vector2 end = PlaceOf(to).AsVector2();
        bool sweeping = IsSweeping(from);
        // Time from now until the piece goes: in a sweep the rest of it plus a share for each cell
        // of distance, so that far pieces go later. With 600 left and a piece three cells away it
        // is 600 + 3 * RainbowEatPerCell. Outside a sweep it equals the flight, which leaves no
        // time for the tremble below.
        int goes = sweeping ? _sweep.End - Now + (int)(Vector2.Distance(start, end) / GameArea.CellSize * EffectTimes.RainbowEatPerCell) : flight;

        // Eighty beams that stay would be one blot.
        bool all = sweeping && _sweep.Color == TBlockColor.None;
        GameBlock? block = View.Pieces.At(to);
        // Neighbours along a row or column get different fires: (2, 3) gives 5 % 3 = 2, the last
        // one. Without fire, an empty cell gets Gold by way of None.
        Rgba color = fire ? Fire[(to.x + to.y) % Fire.Length] : PieceLooks.ColorOf(block?.Piece!.color ?? TBlockColor.None);
        View.Effects.AddLight(new ColorBeamLight(start, end, flight, all ? 0 : goes, color));
        View.Sounds.Play(ShotSound);
        if (block is not null)
        {
            // The piece is kept from the moment of the shot, so this one glints even if another is
            // at the cell by then.
            After(flight, block, () =>
            {
                block.Glint();
                block.Tremble(goes - flight);
                View.Sounds.Play(sweeping ? ShotSound : "");
            });
        }
    }
}

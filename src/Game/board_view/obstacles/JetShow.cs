/*
 * Plays a bottle's hits and its final shot. JetFired divides the duration that the board gives:
 * first the bottle shakes, then the jets leave one shortly after another, and Jet schedules the
 * flight and the landing of one of them. All of it is set up in one call through After, with
 * delays counted from the start of the shaking.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>A bottle fizzes at each hit. Full, it shakes, loses its cap and sends a jet to each piece, which takes the colour when that lands.</summary>
internal sealed class JetShow(GameBlockArea view) : ObstacleShow(view)
{
    // Parts of the time that the board gives.
    private const float Shaking = 0.45f;
    private const float Flight = 0.42f;
    /// <summary>
    /// Shared by all jets together. Shaking, stagger and flight add up to 0.97, so the last jet
    /// lands before the time is over.
    /// </summary>
    private const float Stagger = 0.1f;

    /// <summary>The part of its clip after which the bottle shoots.</summary>
    private const float Shot = 0.83f;
    private const string Curve = "JetBottle";

    private static readonly Vector3 Neck = new(0, 30, 0);
    private static readonly Reaction Fizzes = new("BottleFizzEffect", "Fizz", "HitBottle");
    private static readonly Reaction Shoots = new("BottlePopEffect", "BottlePop", "JetBottle");
    private static readonly Reaction Drenched = new("SplashEffect", "CreateBombLineX", "Jiggle");

    public override void NameContent(ContentNames names)
    {
        names.AddForLayers(Fizzes, Shoots);
        names.AddForPieces(Drenched);
        names.Curves.Add(Curve);
    }

    public override void LayerHit(Position cell, GridFlag layer, int left)
    {
        if (layer == GridFlag.JetBottle)
        {
            Cells.ProcessGridSprites(cell);
            React(cell, layer, Fizzes);
        }
    }

    public override void JetFired(Position bottle, IReadOnlyList<Position> targets, int duration)
    {
        TBlockColor color = Area.GetGridData(bottle).gridColor;
        int shot = (int)(duration * Shaking);
        Cells.KeepLook(bottle, shot);
        // The clip is stretched so that its shot falls on the end of the shaking: for a duration
        // of 1000, shot is 450 and the clip lasts 542, of which 0.83 is about 450.
        Cells[bottle].Play(GridFlag.JetBottle, Shoots.Clip, (int)(shot / Shot));
        View.Sounds.Play(Fizzes.Sound);
        After(shot, () => Burst(Shoots, PlaceOf(bottle) + Neck, PieceLooks.ColorOf(color)));
        for (int i = 0; i < targets.Count; i++)
        {
            // For a duration of 1000 and 4 targets the jets start at 450, 475, 500 and 525 and fly
            // for 420 each.
            Jet(bottle, targets[i], color, shot + (int)(duration * Stagger * i / targets.Count), (int)(duration * Flight));
        }
    }

    private void Jet(Position bottle, Position target, TBlockColor color, int start, int flight)
    {
        GameBlock block = View.Pieces.At(target)!;
        Rgba splash = PieceLooks.ColorOf(color);
        // The piece holds its look until the jet lands, when the splash covers the change. There
        // must be a piece at the target.
        block.KeepLook(start + flight);
        After(start, () => Throw(new PieceFace(TSpecialBlock.Normal, color).Picture, Curve, PlaceOf(bottle) + Neck, target, flight));
        After(start + flight, block, () =>
        {
            React(block, Drenched, splash);
            View.Effects.BombExplodeEffect(target, 1, 1, needFlash: false);
        });
    }
}

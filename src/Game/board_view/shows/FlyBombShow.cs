/*
 * Shows the flight of a bomb from take-off to landing. FlyBombLaunched works out the colour and
 * the side to which the path bends, adds one light for the whole flight, and schedules the
 * take-off sound and the landing around it. Through BlastColors it also hands its colour to what
 * the bomb sets off at the target.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>Flying bombs take off and land. What they carry is shown by its own show, in the colour that they bring.</summary>
internal sealed class FlyBombShow(GameBlockArea view) : BoardShow(view)
{
    private const string TakeOffSound = "FlyBombStart";
    private const string LandingSound = "BlockBomb";

    /// <summary>Where neither side is nearer to the middle, they take turns.</summary>
    private int _side = 1;

    public override void Clear() => _side = 1;

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([FlyingBomb.Mark, FlyingBomb.Shadow]);
        names.Effects.Add(CapsConfig.PlaneBomb);
        names.Sounds.AddRange([TakeOffSound, LandingSound]);
    }

    public override void FlyBombLaunched(Position from, Position to, TSpecialBlock carried, TBlockColor color, int delay, int flight)
    {
        bool carries = carried != TSpecialBlock.Normal;
        TBlockColor own = Area.GetBlock(from)?.color ?? TBlockColor.None;
        Rgba light = PieceLooks.ColorOf(carries ? color : own);
        int wait = carries ? EffectTimes.FlyBombCarryShow : 0;
        string load = carries ? new PieceFace(carried, color).Picture : "";
        Vector2 start = PlaceOf(from).AsVector2();
        Vector2 end = PlaceOf(to).AsVector2();

        var bomb = new FlyingBomb(new PieceFace(TSpecialBlock.FlyBomb, own).Picture, load, start, end, wait, flight, light) { Side = SideFor(start, end) };
        // The load is shown before take-off, so the light starts earlier by that wait, while sound
        // and landing keep to the board's delay.
        View.Effects.AddLight(bomb, delay - wait);
        After(delay, () => View.Sounds.Play(TakeOffSound));
        if (carries)
        {
            // Without a duration the colour holds only until Now moves on, so it reaches what is
            // set off at the target in this same moment.
            View.Get<BlastColors>().Bring(to, light);
        }

        // A carried bomb gets no landing here, since Land would add a second burst and push to its
        // blast.
        if (carried != TSpecialBlock.Bomb)
        {
            After(delay + flight, () => Land(to, light));
        }
    }

    /// <summary>Toward the middle of the board, so that it stays in sight.</summary>
    private int SideFor(Vector2 start, Vector2 end)
    {
        Vector2 way = end - start;
        // The sign tells on which side of the path the origin lies: from (100, 0) to (100, 100)
        // the product is 10000, so 1. It is 0 when the path's line runs through the origin or has
        // no length.
        float toMiddle = Vector2.Dot(new Vector2(-way.Y, way.X), -start);
        return toMiddle != 0 ? Math.Sign(toMiddle) : _side = -_side;
    }

    private void Land(Position cell, Rgba color)
    {
        View.Effects.AddGridParticleEffect(CapsConfig.PlaneBomb, LandingSound, cell, color: color);
        // Only the landing cell flashes; pieces one step away are pushed with force 50, those at
        // two steps with 25.
        View.Effects.BombExplodeEffect(cell, 0, 2, needFlash: true);
    }
}

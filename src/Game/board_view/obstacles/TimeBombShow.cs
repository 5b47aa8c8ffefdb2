using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Game.Board;

namespace Game.BoardView;

/// <summary>The end of a stage by a time bomb. Whoever tells the player of the loss asks for it first.</summary>
public sealed class TimeBombShow(GameBlockArea view) : BoardShow(view)
{
    private const float SecondsToWait = 2;
    private const int Fuse = 500;
    private const string Zero = "Number0";

    private static readonly Reaction Explodes = new("TimeBombFinalExplode", "BigBomb");
    private static readonly Rgba Alarm = Rgba.Parse("#ff4020");
    private static readonly Curve Heaves = Curve.Parse("0,1,8 0.1,1.7,0 0.18,1.45,0 0.3,2.2,0 0.37,2,0 0.5,2.9,8");
    private static readonly Curve Rattles = Curve.Parse("0,0 0.1,7,0 0.2,-9,0 0.28,11,0 0.35,-13,0 0.42,14,0 0.5,0");

    public override void NameContent(ContentNames names)
    {
        names.Pictures.Add(Zero);
        names.AddForPieces(Explodes);
    }

    /// <summary>The first bomb that has run out swells and explodes. Nobody can buy it time any more.</summary>
    /// <returns>The seconds to wait, also when there is none.</returns>
    public float PlayTimeBombBombedAnimation()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: TSpecialBlock.TimeBomb, TimeBombCountDown: <= 0 } bomb)
            {
                Explode(View.Pieces.Of(bomb), cell);
                break;
            }
        }

        return SecondsToWait;
    }

    private void Explode(GameBlock bomb, Position cell)
    {
        BoardEffects effects = View.Effects;
        bomb.Visible = false;
        effects.AddLight(new Dimming(Area, View.Geometry, Fuse));
        effects.AddLight(new Giant(bomb.Picture, PlaceOf(cell).AsVector2(), Fuse + 60, Alarm) { Size = Heaves, Turn = Rattles, Dial = Zero });
        After(Fuse, () =>
        {
            effects.AddGridParticleEffect(Explodes.Effect, Explodes.Sound, cell);
            effects.BombExplodeEffect(cell, 3, 4, needFlash: false);
            effects.Camera?.AddShockWavesEffect(effects.PointOf(cell));
            effects.Camera?.AddShakeCameraEffect(0.15f, 0.15f, 15, 0.7f);
        });
    }
}

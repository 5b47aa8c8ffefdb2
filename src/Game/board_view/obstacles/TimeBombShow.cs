using Game.Board;

namespace Game.BoardView;

/// <summary>The end of a stage by a time bomb. Whoever tells the player of the loss asks for it first.</summary>
public sealed class TimeBombShow(GameBlockArea view) : BoardShow(view)
{
    private const float SecondsToWait = 2;
    private const int Fuse = 500;

    private static readonly Reaction Explodes = new("TimeBombFinalExplode", "BigBomb", "Shiver");

    public override void NameContent(ContentNames names)
    {
        names.Effects.Add(Explodes.Effect);
        names.Sounds.Add(Explodes.Sound);
        names.Clips.Add(Explodes.Clip);
    }

    /// <summary>The first bomb that has run out swells and explodes. It stays, as the player may still buy it time.</summary>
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
        bomb.Tremble(Fuse);
        bomb.EnableAndPlayAnim(Explodes.Clip, Fuse);
        After(Fuse, () =>
        {
            bomb.StopAnim();
            View.Effects.AddGridParticleEffect(Explodes.Effect, Explodes.Sound, cell);
            View.Effects.BombExplodeEffect(cell, 3, 4, needFlash: false);
        });
    }
}

using Foundation;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>What the hammer and the colour item do to the board. The items themselves are shown by their bar.</summary>
internal sealed class ItemShow(GameBlockArea view) : BoardShow(view)
{
    private const string Drawn = "ItemAColor";
    private const string BlowSound = "BlockBomb";
    private const string LeaveSound = "BombRainbowShot";

    /// <summary>How long a piece resists the colour item.</summary>
    private const int Tug = 200;

    private readonly List<GameBlock> _away = [];

    public override bool IsAtRest => _away.Count == 0;

    public override void Clear() => _away.Clear();

    public override void NameContent(ContentNames names)
    {
        names.Curves.Add(Drawn);
        names.Sounds.AddRange([BlowSound, LeaveSound]);
    }

    public override void HammerHit(Position cell)
    {
        View.Sounds.Play(BlowSound);
        View.Effects.BombExplodeEffect(cell, 0, 3, needFlash: true);
        View.Effects.Camera?.AddShakeCameraEffect(0.02f, 0.1f, 15, 0.25f);
    }

    public override void ColorItemTook(LogicBlock piece, int duration)
    {
        GameBlock block = View.Pieces.Of(piece);
        block.Glint();
        block.Tremble(Tug);
        After(Tug, block, () =>
        {
            // What is locked in stays; only its cage breaks.
            if (piece.CurState == BlockState.Normal)
            {
                Draw(block, duration - Tug);
            }
        });
    }

    public override void Tick()
    {
        // A piece that is drawn in may live through it: a box changes in place, and what falls is not hit.
        for (int i = _away.Count - 1; i >= 0; i--)
        {
            if (_away[i].Piece is not { } piece || !piece.IsEating())
            {
                _away[i].Visible = true;
                _away.RemoveAt(i);
            }
        }
    }

    private void Draw(GameBlock block, int flight)
    {
        block.Visible = false;
        View.Effects.AddGridParticleEffect(CapsConfig.RainbowEatEffect, LeaveSound, block.Piece!.Cell, color: PieceLooks.ColorOf(block.Piece.color));
        View.Effects.Fly(block.Picture, Drawn, new FlyPoint(View.EffectPanel, block.Node.Position), View.Host.ColorItemPlace?.Invoke() ?? View.EffectPanel, flight);

        // The board eats it in the tick after its arrival.
        After(flight + Ticks.Milliseconds, block, () => _away.Add(block));
    }
}

using System.Numerics;
using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>What the shows of obstacles share: letting a layer or a piece react, and throwing something from cell to cell.</summary>
internal abstract class ObstacleShow(GameBlockArea view) : BoardShow(view)
{
    /// <summary>A tint darkens the shaded pictures of debris, which would sink into the dark board.</summary>
    private const float Lighter = 0.2f;

    protected BoardCells Cells => field ??= View.Get<BoardCells>();

    /// <summary>Effect and sound alone.</summary>
    protected void Burst(Reaction reaction, Vector3 place, Rgba? color = null)
    {
        View.Effects.OnBoard.AddEffect(reaction.Effect, place, color: Rgba.Lerp(color ?? Rgba.White, Rgba.White, Lighter));
        View.Sounds.Play(reaction.Sound);
    }

    protected void React(Position cell, GridFlag layer, Reaction reaction, Rgba? color = null)
    {
        Burst(reaction, PlaceOf(cell), color);
        Cells[cell].Play(layer, reaction.Clip);
    }

    /// <param name="color">Without one, that of the piece.</param>
    /// <param name="duration">Milliseconds into which the clip is fitted.</param>
    protected void React(GameBlock block, Reaction reaction, Rgba? color = null, int duration = 0)
    {
        Burst(reaction, block.Node.Position, color ?? PieceLooks.ColorOf(block.Face.Color));
        block.EnableAndPlayAnim(reaction.Clip, duration);
    }

    /// <summary>A picture flies along a curve of StartObjects/CurvesManager.</summary>
    protected void Throw(string picture, string curve, Vector3 from, Position to, int duration, Rgba? color = null) =>
        View.Effects.OnBoard.AddFlyEffect(new AnimParameter
        {
            imgName = picture,
            effectName = curve,
            color = color ?? Rgba.White,
            posFrom = from,
            posTo = PlaceOf(to),
            duration = duration / 1000f,
        });
}

using System.Numerics;
using Engine.Scenes;

namespace Game.IngameUi;

/// <summary>Keeps the boards below its object in a line without gaps. When one comes or goes, the others glide to their new places.</summary>
public sealed class BoardRow : Component
{
    /// <summary>Of what is left of the way, this part is gone in each tick.</summary>
    private const float Ease = 0.22f;

    public Vector2 First { get; set; }

    public Vector2 Step { get; set; }

    /// <summary>A board that is hidden waits this far from its place, and comes in from there.</summary>
    public Vector2 Away { get; set; }

    public override TickPhase Phase => TickPhase.Motion;

    public void PlaceAtOnce() => Move(1);

    protected override void OnStart() => PlaceAtOnce();

    protected override void OnTick() => Move(Ease);

    private void Move(float part)
    {
        Vector2 slot = First;
        for (int i = 0; i < Node.Children.Count; i++)
        {
            Node board = Node.Children[i];
            var place = new Vector3(board.Active ? slot : slot + Away, 0);
            bool glides = board.Active && Vector3.DistanceSquared(board.Position, place) > 0.1f;
            board.Position = glides ? Vector3.Lerp(board.Position, place, part) : place;
            slot += board.Active ? Step : Vector2.Zero;
        }
    }
}

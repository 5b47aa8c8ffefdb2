using System.Numerics;
using Engine.Scenes;

namespace Game.IngameUi;

/// <summary>Keeps the boards below its object in a line without gaps. When one comes or goes in sight, the others glide to their new places.</summary>
public sealed class BoardRow : Component
{
    /// <summary>Of what is left of the way, this part is gone in each tick.</summary>
    private const float Ease = 0.22f;

    /// <summary>A board that is as near as this to its place looks as if it had arrived.</summary>
    private const float Near = 4;

    [NotCopied]
    private BoardReach[] _reaches = [];

    /// <summary>The row has stood in sight since the last tick. What changes before that is placed at once.</summary>
    [NotCopied]
    private bool _isSeen;

    public Vector2 First { get; set; }

    public Vector2 Step { get; set; }

    /// <summary>A board that is hidden waits this far from its place, and comes in from there.</summary>
    public Vector2 Away { get; set; }

    public override TickPhase Phase => TickPhase.Motion;

    protected override void OnEnable() => _isSeen = false;

    protected override void OnStart() => _reaches = [.. Node.Children.Select(static board => new BoardReach(board))];

    protected override void OnTick()
    {
        bool haveArrived = Move(_isSeen ? Ease : 1);
        bool isFound = !_isSeen || (haveArrived && !Scene.Touches.InProgress);
        _isSeen = true;
        foreach (BoardReach reach in _reaches)
        {
            reach.Update(isFound);
        }
    }

    private bool Move(float part)
    {
        bool haveArrived = true;
        Vector2 slot = First;
        for (int i = 0; i < Node.Children.Count; i++)
        {
            Node board = Node.Children[i];
            var place = new Vector3(board.Active ? slot : slot + Away, 0);
            bool glides = board.Active && Vector3.DistanceSquared(board.Position, place) > 0.1f;
            board.Position = glides ? Vector3.Lerp(board.Position, place, part) : place;
            haveArrived &= Vector3.Distance(board.Position, place) < Near;
            slot += board.Active ? Step : Vector2.Zero;
        }

        return haveArrived;
    }
}

using System.Numerics;
using Engine.Scenes;
using Game.Board;

namespace Game.BoardView;

/// <summary>The scores that rise over one board. They are copies of its first child, and are used again.</summary>
public sealed class FloatingNumbers : Component
{
    /// <summary>Where a number may stand, in its own heights from its place.</summary>
    private static readonly float[] Lines = [0, -1.3f, 1.3f];

    [NotCopied]
    private readonly List<ShowingNumberEffect> _numbers = [];

    public bool IsBusy => _numbers.Exists(static number => !number.IsFree);

    public override TickPhase Phase => TickPhase.Layout;

    /// <summary>One that would cover another stands below or above it; where there is no room, the older ones go.</summary>
    /// <param name="at">Seen from its object.</param>
    public void AddNumber(int number, Vector2 at, TBlockColor color, int fontSize = ShowingNumberEffect.UsualFontSize)
    {
        at = MakeRoom(at, ShowingNumberEffect.SizeOf(number, fontSize));
        ShowingNumberEffect? free = _numbers.Find(static one => one.IsFree);
        if (free is null)
        {
            free = new ShowingNumberEffect(Node.Children[0]);
            _numbers.Add(free);
        }

        free.SetFontSize(fontSize);
        free.SetNumber(number, at.X, -at.Y, color);
    }

    public void Clear() => _numbers.ForEach(static number => number.SetFree());

    protected override void OnDisable() => Clear();

    protected override void OnTick()
    {
        foreach (ShowingNumberEffect number in _numbers)
        {
            if (!number.IsFree && number.IsEnd())
            {
                number.SetFree();
            }
        }
    }

    private Vector2 MakeRoom(Vector2 wanted, Vector2 size)
    {
        foreach (float line in Lines)
        {
            Vector2 place = wanted + new Vector2(0, line * size.Y);
            if (!_numbers.Exists(other => other.IsInTheWay(place, size)))
            {
                return place;
            }
        }

        _numbers.FindAll(other => other.IsInTheWay(wanted, size)).ForEach(static other => other.SetFree());
        return wanted;
    }
}

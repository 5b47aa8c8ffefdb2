using System.Numerics;
using Engine.Scenes;
using Game.Board;

namespace Game.BoardView;

/// <summary>The scores that rise over one board. They are copies of its first child, and are used again.</summary>
public sealed class FloatingNumbers : Component
{
    /// <summary>What a number covers.</summary>
    private static readonly Vector2 Room = new(44, 24);

    [NotCopied]
    private readonly List<ShowingNumberEffect> _numbers = [];

    public bool IsBusy => _numbers.Exists(static number => !number.IsFree);

    public override TickPhase Phase => TickPhase.Layout;

    /// <summary>One that would cover another begins below it.</summary>
    /// <param name="at">Seen from its object.</param>
    public void AddNumber(int number, Vector2 at, TBlockColor color, int fontSize = ShowingNumberEffect.UsualFontSize)
    {
        for (int lines = 0; lines < 2 && IsTaken(at); lines++)
        {
            at.Y -= Room.Y;
        }

        ShowingNumberEffect? free = _numbers.Find(static one => one.IsFree);
        if (free is null)
        {
            _numbers.Add(free = new ShowingNumberEffect(Node.Children[0]));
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

    private bool IsTaken(Vector2 place)
    {
        foreach (ShowingNumberEffect number in _numbers)
        {
            if (!number.IsFree && Vector2.LessThanAll(Vector2.Abs(number.Place - place), Room))
            {
                return true;
            }
        }

        return false;
    }
}

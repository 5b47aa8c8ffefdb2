using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>One part of a live board: hears what happens in the game, and shows its share of it.</summary>
public abstract class BoardShow(GameBlockArea view) : SilentListener
{
    /// <summary>Nothing of it moves, but what loops.</summary>
    public virtual bool IsAtRest => true;

    protected GameBlockArea View { get; } = view;

    /// <summary>The board of the game that is shown.</summary>
    protected GameArea Area => View.Game!.Area;

    /// <summary>The board's time in milliseconds. It stands still while the game does.</summary>
    protected int Now => Area.CurTime;

    /// <summary>A game is shown from now on. It is set up already, and nothing of that was heard.</summary>
    public virtual void Begin()
    {
    }

    /// <summary>Each tick while a game is shown, after the game's own.</summary>
    public virtual void Tick()
    {
    }

    /// <summary>The game is left, perhaps in the middle of something: all that was shown for it goes at once.</summary>
    public virtual void Clear()
    {
    }

    /// <summary>What it shows otherwise than the board holds it, once all rests; or nothing.</summary>
    public virtual string? FindFault() => null;

    /// <summary>Names all that it can ask of the content, so that the build refuses a gap.</summary>
    public virtual void NameContent(ContentNames names)
    {
    }

    /// <summary>The middle of a cell, in each of the board's panels.</summary>
    protected Vector3 PlaceOf(Position cell) => View.Geometry.PlaceOf(cell);

    /// <summary>Does something so many milliseconds from now, unless the game is left before.</summary>
    protected void After(int delay, Action action) => View.Delayed.Add(Now + delay, action);

    /// <summary>Does something to a piece later, unless it has left by then.</summary>
    protected void After(int delay, GameBlock block, Action action)
    {
        int id = block.ID;
        After(delay, () =>
        {
            if (block.ID == id && block.Piece is not null)
            {
                action();
            }
        });
    }
}

/*
 * Switches the window's Background, Blocker and Frame nodes between two states. Cover hides the
 * frame and keeps the blocker on; Frame shows it and drops the blocker only if the object below
 * may take a finger. PlaceFrame then moves the frame and, on a new size, lays four boards around
 * its opening.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>Darkens the screen: all of it, or all but a frame through which a finger reaches what lies below.</summary>
internal sealed class GuideMask(Node window)
{
    private readonly Node _whole = window.Find("Background")!;
    private readonly Node _blocker = window.Find("Blocker")!;
    private readonly Node _frame = window.Find("Frame")!;
    /// <summary>
    /// The size last laid out, zero at first, so calls that only move the frame skip Resize.
    /// </summary>
    private Vector2 _size;

    /// <param name="dark">Otherwise it only keeps fingers off.</param>
    public void Cover(bool dark)
    {
        _whole.Active = dark;
        _blocker.Active = true;
        _frame.Active = false;
    }

    /// <param name="open">Takes a finger.</param>
    public void Frame(bool open)
    {
        _whole.Active = false;
        _blocker.Active = !open;
        _frame.Active = true;
        _frame.Find<TweenAlpha>("Center")!.Restart();
    }

    /// <param name="middle">In the window.</param>
    public void PlaceFrame(Vector3 middle, Vector2 size)
    {
        _frame.Position = middle;
        _frame.Jump();
        if (size != _size)
        {
            _size = size;
            Resize(size);
        }
    }

    private void Resize(Vector2 size)
    {
        Place("Top", Vector2.UnitY, size);
        Place("Bottom", -Vector2.UnitY, size);
        Place("Left", -Vector2.UnitX, size).Height = size.Y;
        Place("Right", Vector2.UnitX, size).Height = size.Y;
        foreach (string name in (string[])["Corners", "Center", "Glow"])
        {
            Sprite sprite = _frame.Find<Sprite>(name)!;
            sprite.Width = size.X;
            sprite.Height = size.Y;
        }
    }

    private Sprite Place(string name, Vector2 side, Vector2 size)
    {
        Sprite board = _frame.Find<Sprite>(name)!;
        // Half the opening plus half the board: for an opening 200 high and a board 600 high, Top
        // sits at 400 and, if centred on its node, ends at 100, the opening's edge. The side
        // vector zeroes the other axis, so a Height set afterwards shifts nothing.
        board.Node.Position = new Vector3(side * (size + new Vector2(board.Width, board.Height)) / 2, 0);
        board.Node.Jump();
        return board;
    }
}

using Game.App;

namespace Tools.Soak;

/// <summary>One thing that the traveller does in a window.</summary>
/// <param name="Deed">None where it can't be done now; then the next habit has its turn.</param>
internal sealed record Habit(Func<UIWindow, string?> Deed)
{
    public Func<Mind, bool> Wish { get; private init; } = static _ => true;

    /// <summary>Once for each errand, where the window doesn't show that it is done.</summary>
    public bool IsOnce { get; private init; }

    /// <summary>A name stands for pressing that button.</summary>
    public static implicit operator Habit(string button) => Press(button);

    public static Habit Press(string button) => new(window => Finger.Press(window.UIObject.Find(button)));

    public Habit If(Func<Mind, bool> wish) => this with { Wish = wish };

    public Habit Once() => this with { IsOnce = true };
}

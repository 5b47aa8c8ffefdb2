using Engine.Ui;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>Coins or pet points: the number rolls up and down to what it should be.</summary>
internal sealed class RollingCounter(HudItem group, Sprite icon, Widget? addButton, NumberDrawer number, float rollSeconds, Func<int> owned)
    : HudCounter(group, icon, addButton)
{
    private const float HurriedRoll = 0.04f;

    private readonly Stick _place = number.Node.Get<Stick>()!;
    private int _target;
    private int _ownedBefore;

    protected override int Owned => owned();

    public void Jump()
    {
        _target = Value;
        number.Jump(_target);
    }

    public override void Update()
    {
        LeaveRoom(_place);
        if (Value < _target && Owned >= _ownedBefore)
        {
            // Nothing was spent: it only waits for what a window shows first.
            Jump();
        }
        else if (Value != _target)
        {
            _target = Value;
            number.SetNumber(_target, IsHurried ? HurriedRoll : rollSeconds);
            AnswerUnlessCatching();
        }

        _ownedBefore = Owned;

        if (IsCatching && !IsHurried && number.GetNumber() != _target)
        {
            // It doesn't leave in the middle of counting.
            StayFor(0);
        }
    }

    /// <summary>What it still counts, it counts in a moment.</summary>
    public override void Hurry()
    {
        base.Hurry();
        number.SetSpaceNumber(number.GetNumber(), _target, HurriedRoll);
    }

    /// <summary>A price leaves the number with the window that was paid in, and not when it is next seen. What was gained rolls in then.</summary>
    public override void Rest()
    {
        if (Value < _target)
        {
            Jump();
        }

        _ownedBefore = Owned;
    }
}

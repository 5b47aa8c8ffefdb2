using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.BoardView;

/// <summary>Shows a number of 0 or more in digit sprites or in a label, at once or rolling towards it.</summary>
public class NumberDrawer : GlyphRow
{
    private int _curNumber = -1;
    private int _targetNumber;
    private float _duration;
    private double _lastChangeTime;
    private bool _rolls;

    public NumberDrawer()
        : this(firstTarget: -1)
    {
    }

    protected NumberDrawer(int firstTarget) => _targetNumber = firstTarget;

    /// <summary>Takes the place of the sprites.</summary>
    public Label? AttachLabel { get; set; }

    /// <summary>The number of slots; higher digits are cut off.</summary>
    public int maxIntLenth { get; set; } = 3;

    public bool FilledWithZero { get; set; }

    /// <summary>What the names of the digits' pictures begin with.</summary>
    public string SurName { get; set; } = "";

    public int NumberInterval { get; set; } = 20;

    public NumberAlign Align { get; set; } = NumberAlign.Center;

    /// <summary>Is called once when a roll has arrived, and then forgotten.</summary>
    public Action? OnNumberChangeFinished { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override int SlotCount => maxIntLenth;

    public int GetNumber() => _curNumber;

    /// <summary>Shows it for good. A roll that was left when its window closed would go on to the old target.</summary>
    public void Jump(int number)
    {
        _targetNumber = number;
        _rolls = false;
        OnNumberChangeFinished = null;
        SetNumberRapid(number);
    }

    /// <summary>A roll that runs goes on from there.</summary>
    public void SetNumberRapid(int number)
    {
        if (number == _curNumber)
        {
            return;
        }

        _curNumber = number;
        if (AttachLabel is { } label)
        {
            label.Write($"{number}");
        }
        else
        {
            Draw(Math.Max(0, number));
        }
    }

    /// <summary>Rolls in shrinking steps, so it takes longer than the duration. The present target is no news, whatever is shown.</summary>
    public void SetNumber(int number, float duration)
    {
        if (number == _targetNumber)
        {
            return;
        }

        if (duration == 0)
        {
            SetNumberRapid(number);
        }
        else
        {
            Roll(number, duration);
        }
    }

    public void SetSpaceNumber(int numberFrom, int numberTo, float duration)
    {
        if (numberFrom != numberTo)
        {
            SetNumberRapid(numberFrom);
            Roll(numberTo, duration);
        }
    }

    /// <summary>Shows it behind a multiplication sign, which needs a slot too.</summary>
    public void SetNumberX(int number)
    {
        SetNumberRapid(number + (int)Math.Pow(10, DigitsOf(number)));
        if (Slots.Count > 0)
        {
            Put(Slots.Count - 1, SurName, Times, Slots[^1].Node.Position.X);
        }
    }

    public void SetEnable(bool enable)
    {
        foreach (Sprite slot in Slots)
        {
            slot.Node.Active = enable;
        }

        if (!enable)
        {
            AttachLabel?.Text = "";
        }
    }

    public void SetAlpha(float alpha)
    {
        foreach (Sprite slot in Slots)
        {
            slot.Alpha = alpha;
        }
    }

    protected override void OnTick()
    {
        if (!_rolls)
        {
            return;
        }

        Scene.Stir();

        // While it is hidden more than the whole duration can pass.
        double now = Scene.Clock.TickTime;
        double part = _duration > 0 ? Math.Min(1, (now - _lastChangeTime) / _duration) : 1;
        int shown = (int)(_curNumber + (part * ((double)_targetNumber - _curNumber)));
        if (shown != _curNumber)
        {
            _lastChangeTime = now;
            SetNumberRapid(shown);
        }

        if (shown == _targetNumber)
        {
            Action? finished = OnNumberChangeFinished;
            _rolls = false;
            OnNumberChangeFinished = null;
            Guard.Run("the end of a rolling number", finished);
        }
    }

    private void Roll(int number, float duration)
    {
        _targetNumber = number;
        _duration = duration;
        _lastChangeTime = Scene.Clock.TickTime;
        _rolls = true;
    }

    private void Draw(int number)
    {
        int count = FilledWithZero ? maxIntLenth : DigitsOf((int)(number % Math.Pow(10, maxIntLenth)));
        int units = Align switch
        {
            NumberAlign.Left => NumberInterval * (count - 1),
            NumberAlign.Right => 0,
            _ => NumberInterval * (count - 1) / 2,
        };
        Wipe();
        for (int place = 0; place < count; place++, number /= 10)
        {
            Put(maxIntLenth - count + place, SurName, number % 10, units - (NumberInterval * place));
        }
    }
}

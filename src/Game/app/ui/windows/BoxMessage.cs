namespace Game.App;

/// <summary>
/// One message of the <see cref="UIMessageBox"/>: what it says, what its buttons say and do, and what
/// happens when it is gone.
/// </summary>
internal sealed record BoxMessage
{
    public string Text { get; set; } = "";

    /// <summary>The key of a text.</summary>
    public string Title { get; set; } = UIMessageBox.UsualTitle;

    public UIMessageBox.ButtonMode Mode { get; set; } = UIMessageBox.ButtonMode.JustOK;

    public string LeftText { get; set; } = "";

    public string RightText { get; set; } = "";

    public float FontSize { get; set; }

    /// <summary>What it is about; empty for none.</summary>
    public string Picture { get; set; } = "";

    public Action? Left { get; set; }

    public Action? Right { get; set; }

    public Action? Mid { get; set; }

    public Action? Finished { get; set; }

    /// <summary>Who agrees loses something: that button is red, and the way back is the green one.</summary>
    public bool Warns { get; set; }

    /// <summary>Confetti rains over it.</summary>
    public bool Cheers { get; set; }

    /// <summary>Who agrees pays.</summary>
    public bool Costs { get; set; }

    /// <summary>Lies beside the pop-ups rather than among them.</summary>
    public bool IsWindow { get; set; }
}

using System.Globalization;
using Engine.Ui;
using Game.App;

namespace Game.Editor;

/// <summary>A text field of the developer's tools. What can't be used stays in it, marked until it is changed.</summary>
internal sealed class DevField
{
    private readonly TextInput _input;

    public DevField(UIWindow window, string name)
    {
        _input = window.GetChildComponent<TextInput>(name);
        _input.OnChange = _ => Mark(refused: false);
    }

    private string Text => _input.Value.Trim();

    /// <summary>Stands in the field, pale, for as long as that is empty.</summary>
    public void ShowPresent(FormattableString value) => _input.Hint!.Get<Label>()!.Text = value.ToString(CultureInfo.InvariantCulture);

    /// <summary>None for what is no whole number, or not one that fits.</summary>
    public int? ReadNumber(Func<int, bool> fits) =>
        Judge(int.TryParse(Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) && fits(number)) ? number : null;

    public DateTime? ReadDate() => Judge(DateTime.TryParse(Text, CultureInfo.InvariantCulture, out DateTime date)) ? date : null;

    /// <summary>Hands on a number that isn't negative, and is empty again.</summary>
    public void TakeCount(Action<int> use)
    {
        if (ReadNumber(static count => count >= 0) is { } count)
        {
            use(count);
            Clear();
        }
    }

    public void Clear()
    {
        _input.Value = "";
        Mark(refused: false);
    }

    private bool Judge(bool isUsable)
    {
        Mark(refused: !isUsable);
        if (!isUsable)
        {
            GlobalVars.Sounds?.PlaySound("MoveFailed");
        }

        return isUsable;
    }

    private void Mark(bool refused) => _input.Node.Find("Refused")!.Active = refused;
}

/*
 * Keeps the two callbacks given to ShowNotice until a button is clicked; both buttons go through
 * Answer, which closes the window and runs the chosen one.
 */
using Game.App;

namespace Game.OutOfReach;

/// <summary>Asks before one account is left for another.</summary>
public sealed class UIFacebookSwitchNotice : UIWindow
{
    private Action? _finishedFunc;
    private Action? _cancelback;

    /// <summary>At most one of the two runs, once.</summary>
    public static void ShowNotice(Action? okcallback, Action? cancelcallback) =>
        Windows.Open<UIFacebookSwitchNotice>(notice =>
        {
            notice._finishedFunc = okcallback;
            notice._cancelback = cancelcallback;
        });

    public override void OnCreate()
    {
        // The field is read at the click, not here, so it may be filled after OnCreate.
        AddButtonClick("OKBtn", () => Answer(_finishedFunc));
        AddButtonClick("CancelBtn", () => Answer(_cancelback));
    }

    private void Answer(Action? callback)
    {
        // Both are forgotten before the callback runs, so a second click finds null, and a
        // callback that opens the notice anew doesn't get its new callbacks wiped.
        _finishedFunc = null;
        _cancelback = null;
        Close();
        callback?.Invoke();
    }
}

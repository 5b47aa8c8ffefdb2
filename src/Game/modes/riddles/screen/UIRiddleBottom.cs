/*
 * Shows the rewards of the riddle in play through a RiddleShelf, and fades a shade in and out.
 * UIRiddle drives it: it opens and hides this window along with itself, and passes on status and
 * shade.
 */
using Engine.Motion;
using Game.App;

namespace Game.Modes;

/// <summary>The bar below a riddle, and the shade that lies over both while a pop-up is open.</summary>
public sealed class UIRiddleBottom : UIWindow
{
    private TweenAlpha DarkScreen => field ??= GetChildComponent<TweenAlpha>();

    private RiddleShelf _shelf = null!;
    private bool _isDark;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Bottom;

    public override void OnCreate() => _shelf = new RiddleShelf(UIObject);

    public override void OnScreenChanged() => UIRiddle.FitToHeight(this);

    public override void OnShow()
    {
        // Flag and tween go back together, because ShowDark goes by the flag alone.
        _isDark = false;
        DarkScreen.StopAtStart();
        if (RiddleManager.Instance is { } riddles)
        {
            Refresh(riddles.Current.Status);
        }
    }

    public override void OnHide() => ShowDark(false);

    public void Refresh(RiddleStatus status) => _shelf.Show(status);

    public void ShowDark(bool dark)
    {
        // UIRiddle calls this on each update, so only a change may start the tween.
        if (dark != _isDark)
        {
            _isDark = dark;
            DarkScreen.Play(forward: dark);
        }
    }
}

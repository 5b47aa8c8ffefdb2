using Engine.Ui;
using Foundation;

namespace Game.App;

/// <summary>Tells the player something.</summary>
public sealed class UIMessageBox : UIWindow
{
    private Action? _finished;

    /// <param name="msg">Ready to read.</param>
    /// <param name="issub">Lets the present pop-up come back.</param>
    /// <param name="func">What happens when the player has read it.</param>
    /// <param name="title">The key of a text.</param>
    public static void Show(string msg, bool issub, Action? func, string title)
    {
        UIMessageBox box = UIWindowManager.Singleton.GetUIWindow<UIMessageBox>();
        box._finished = func;
        box.GetChildComponent<Label>("MessageLabel").Text = msg;
        box.GetChildComponent<Label>("Title").Key = title;
        State state = BaseApplication.BaseSingleton.CurGameState!;
        if (issub)
        {
            state.PopUpSubWindow(box);
        }
        else
        {
            state.PopUpWindow(box);
        }
    }

    public override void OnCreate() => AddButtonClick("MidBtn", OnBackKey);

    public override void OnHide()
    {
        Action? finished = _finished;
        _finished = null;
        Guard.Run("the end of a message", finished);
    }
}

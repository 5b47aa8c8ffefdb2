using Engine.Ui;

namespace Game.App;

/// <summary>Darkens everything that lies less deep than the window in front asks for.</summary>
public sealed class UIMask : UIWindow
{
    /// <summary>Takes it away, if it is there.</summary>
    public static void Lift() => Windows.Existing<UIMask>()?.HideWindow(true);

    public void ShowMask(int depth)
    {
        UIObject.GetOrAdd<Panel>().Depth = depth;
        ShowWindow();
    }
}

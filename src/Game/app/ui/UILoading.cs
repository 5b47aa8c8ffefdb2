using System.Numerics;
using Foundation;

namespace Game.App;

/// <summary>Covers the screen while the game goes from one place to another.</summary>
public sealed class UILoading : UIWindow
{
    private const float DrawnHeight = 1136;

    /// <param name="finishEffectFunc">What happens behind it, once it covers everything.</param>
    public static void ShowLoading(Action? finishEffectFunc)
    {
        GlobalVars.IsLoading = true;
        UIWindowManager.Singleton.GetUIWindow<UILoading>().ShowWindow(finishEffectFunc);
    }

    /// <param name="finishEffectFunc">What happens when it has gone.</param>
    public static void HideLoading(Action? finishEffectFunc = null) => UIWindowManager.Singleton.GetUIWindow<UILoading>().HideWindow(() =>
    {
        GlobalVars.IsLoading = false;
        Guard.Run("the end of loading", finishEffectFunc);
    });

    public override void OnScreenChanged()
    {
        BaseApplication app = BaseApplication.BaseSingleton;
        float scale = app.Width > app.Height ? Math.Max(1, app.Width / DrawnHeight) : app.Height / DrawnHeight;
        UIObject.Scale = new Vector3(scale, scale, 1);
    }
}

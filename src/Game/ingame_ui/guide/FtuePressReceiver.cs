using Engine.Scenes;
using Engine.Touch;
using Foundation;
using Game.App;

namespace Game.IngameUi;

/// <summary>Tells the guided lesson of a click on the object that it points at, after the object has done its own work.</summary>
public sealed class FtuePressReceiver : Component, ITouchTarget
{
    /// <summary>Only from there does a click count. A lifted object is in the lesson's own window.</summary>
    internal static bool IsInWindow(Node? node) =>
        node is not null && (UIWindowManager.Singleton.Windows.Any(window => window.UIObject == node) || IsInWindow(node.Parent));

    void ITouchTarget.OnClick()
    {
        if (!Enabled)
        {
            return;
        }

        if (IsInWindow(Node))
        {
            FtueManager.Instance.OnPress();
        }
        else
        {
            Log.Info("Ftue 没有配置在Window上!");
        }
    }
}

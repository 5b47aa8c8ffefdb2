/*
 * MockADS puts the caller's text into the label and then opens the window, which the cancel button
 * closes.
 */
using Engine.Ui;
using Game.App;

namespace Game.OutOfReach;

/// <summary>Shows some words where an advertisement would be.</summary>
public sealed class UIMockADS : UIWindow
{
    private const float WideScale = 0.84f;

    public void MockADS(string ads)
    {
        GetChildComponent<Label>("MockMsg").Text = ads;
        ShowWindow();
    }

    public override void OnCreate() => AddButtonClick("CancelBtn", Close);

    public override void OnScreenChanged() => ShrinkWhenWide(WideScale);
}

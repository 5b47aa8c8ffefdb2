using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Says one of the game's tips.</summary>
public sealed class LoadingTips : Component
{
    private const int Tips = 7;

    protected override void OnCreate()
    {
        if (Node.Get<Label>() is { } label)
        {
            int tip = Scene.Services.LooksRandom.Next(1, Tips + 1);
            label.Text = Scene.Services.Texts.Get("TipsTxt") + Scene.Services.Texts.Get($"LoadingTip{tip}");
        }
    }
}

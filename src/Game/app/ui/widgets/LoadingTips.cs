using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.App;

/// <summary>Says one of the game's tips, so that loading isn't lost time.</summary>
public sealed class LoadingTips : Component
{
    private const int Tips = 7;

    /// <summary>Writes one of the first tips of all.</summary>
    public static void Write(Label? label, int tips)
    {
        if (label.Exists())
        {
            Texts texts = label.Scene.Services.Texts;
            int number = label.Scene.Services.LooksRandom.Next(1, tips + 1);
            label.Text = texts.Get("TipsTxt") + texts.Get($"LoadingTip{number}");
            label.Node.Active = true;
        }
    }

    protected override void OnCreate() => Write(Node.Get<Label>(), Tips);
}

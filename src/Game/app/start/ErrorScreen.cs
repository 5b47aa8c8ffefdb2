using Engine.Cameras;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>
/// Tells the player why the game can't go on. It is made of nothing but letters, since no window, template
/// or picture can be relied on by then.
/// </summary>
public static class ErrorScreen
{
    private const int InFrontOfAll = 1000;

    /// <param name="textKey">What has happened, in the player's language.</param>
    /// <param name="detail">For whoever is asked for help.</param>
    public static void Show(Scene scene, string textKey, string detail = "")
    {
        Node root = scene.Create("ErrorScreen");
        root.Add(new Camera { Order = InFrontOfAll, Background = Rgba.Parse("#1a1140") });
        Node message = root.AddChild("Message");
        message.Position = new(0, 60, 0);
        message.Add(new Label { Key = textKey, FontSize = 36, Width = 540, Height = 420, Pivot = Pivot.Center });
        Node reason = root.AddChild("Detail");
        reason.Position = new(0, -280, 0);
        reason.Add(new Label { Text = detail, Markup = false, FontSize = 20, Width = 540, Height = 200, Color = Rgba.Parse("#b9a8ff") });
    }
}

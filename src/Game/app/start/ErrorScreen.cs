using Engine.Cameras;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Text;
using Engine.Touch;
using Engine.Ui;

namespace Game.App;

/// <summary>
/// Tells the player why the game can't go on, and lets them leave. It is made without a window or a template, since none
/// can be relied on by then; without its picture the button is still a word.
/// </summary>
public static class ErrorScreen
{
    private const int InFrontOfAll = 1000;

    /// <param name="textKey">What has happened, in the player's language.</param>
    /// <param name="fault">None where the text says it all.</param>
    /// <param name="leave">Ends the game.</param>
    public static void Show(Scene scene, string textKey, Exception? fault, Action leave)
    {
        Node root = scene.Create("ErrorScreen");
        root.Add(new Camera { Order = InFrontOfAll, Background = Rgba.Parse("#1a1140") });
        Node message = root.AddChild("Message");
        message.Position = new(0, 120, 0);
        message.Add(new Label { Key = textKey, FontSize = 36, Width = 540, Height = 360, Pivot = Pivot.Center });
        Node reason = root.AddChild("Detail");
        reason.Position = new(0, -320, 0);
        reason.Add(new Label { Text = fault is null ? "" : InShort(fault), Markup = false, FontSize = 20, Width = 540, Height = 200, Color = Rgba.Parse("#b9a8ff") });
        Node button = root.AddChild("Leave");
        button.Position = new(0, -150, 0);
        button.Add(new Sprite { Picture = "ButtonGreen", Width = 300, Height = 96, Thickness = 12 });
        button.Add<BoxCollider>();
        button.Add(new Button { Main = true, Sound = "Button", OnClick = leave });
        button.AddChild("Word").Add(new Label
        {
            Key = "QuitBtn",
            Capitals = true,
            FontSize = 44,
            Width = 260,
            Height = 80,
            Depth = 1,
            EffectStyle = LabelEffect.Outline8,
            EffectColor = Rgba.Parse("#1f7a1a"),
            EffectDistance = new(2.4f, 2.4f),
        });
    }

    /// <summary>For whoever is asked for help: the first cause, without the advice and the lists of paths that may follow.</summary>
    public static string InShort(Exception fault) =>
        fault.InnerException is { } cause ? InShort(cause) : fault.Message.Split([". ", "\n"], StringSplitOptions.None)[0];
}

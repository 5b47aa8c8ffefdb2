using Engine.Scenes;
using Engine.Ui;

namespace Game.OutOfReach;

/// <summary>
/// An icon that is named together with the kind of page it comes from, as in "UISingle:BoxNoItem". Each kind
/// has a sprite of its own, so that each can have its own size and place.
/// </summary>
public sealed class UniIcon : Component
{
    /// <summary>What it was last told to show.</summary>
    public string iconString { get; private set; } = "";

    public Sprite? uiSingleIcon { get; set; }

    public Sprite? uiBoardIcon { get; set; }

    public Sprite? uiBackgroundIcon { get; set; }

    public Sprite? uiRiddle { get; set; }

    public Sprite? uiActivity { get; set; }

    /// <param name="makePixelPerfect">Shows the picture in its own size.</param>
    public void SetIcon(string str, bool makePixelPerfect)
    {
        iconString = str;
        Show(uiSingleIcon, "UISingle:", makePixelPerfect);
        Show(uiBoardIcon, "UIBoard:", makePixelPerfect);
        Show(uiBackgroundIcon, "UIBackground:", makePixelPerfect);
        Show(uiRiddle, "UIRiddle:", makePixelPerfect);
        Show(uiActivity, "UIActivity:", makePixelPerfect);
    }

    private void Show(Sprite? sprite, string kind, bool makePixelPerfect)
    {
        if (sprite is null)
        {
            return;
        }

        sprite.Node.Active = iconString.StartsWith(kind, StringComparison.Ordinal);
        if (sprite.Node.Active)
        {
            sprite.Picture = iconString[kind.Length..];
            if (makePixelPerfect)
            {
                sprite.UseNativeSize();
            }
        }
    }
}

using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The haze at the screen's far edge and the shade at its near one.</summary>
internal sealed class MapFog
{
    private const int TintedArea = 1;

    private readonly Node _mask = ResourceManager.Singleton.Create("StartObjects/MapMask", UIWindowManager.Singleton.UIAnchorObject(UIWindowManager.Anchor.Center))!;

    public void Tint(int area)
    {
        Sprite fog = _mask.Find<Sprite>("MapFog")!;
        Rgba color = area == TintedArea && CapsConfig.Map2FogColor is [float red, float green, float blue, ..]
            ? new Rgba((byte)(red * 255), (byte)(green * 255), (byte)(blue * 255))
            : Rgba.White;
        fog.Color = color.WithAlpha(fog.Alpha);
    }

    public void Open(bool open, bool playAnim)
    {
        foreach (Node veil in _mask.Children)
        {
            veil.Active = open || playAnim;
            TweenAlpha fade = veil.Get<TweenAlpha>()!;
            if (playAnim)
            {
                fade.Play(open);
            }
        }
    }
}

using Engine.Scenes;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>On the lowest screen both bars just fit around a full board. On a higher one they keep away from its edges.</summary>
internal static class BarMargin
{
    private const float SharePerBar = 0.3f;

    public static float Of(Node bar, float most) => Math.Min(most, (bar.Scene.Services.Screen.Height - DesignScreen.HeightWhenWide) * SharePerBar);
}

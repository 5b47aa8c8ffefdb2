using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// The top of an interface. Below it a unit is a design unit, the middle of the screen is its origin, and
/// nine objects stand at the middle, the corners and the edges, whatever the window's size.
/// </summary>
public sealed class UiRoot : Component
{
    public int Width => Scene.Services.Screen.Width;

    public int Height => Scene.Services.Screen.Height;

    /// <summary>The object that stands at that place of the screen, such as "TopLeftAnchor".</summary>
    public Node Anchor(Pivot place) => Node.Find(place + "Anchor") ?? Node.AddChild(place + "Anchor");

    protected override void OnCreate()
    {
        Scene.Services.Screen.Resized += Arrange;
        Arrange();
    }

    protected override void OnDestroy() => Scene.Services.Screen.Resized -= Arrange;

    private void Arrange()
    {
        foreach (Pivot place in Enum.GetValues<Pivot>())
        {
            float x = (((int)place % 3) - 1) * Width / 2f;
            float y = (1 - ((int)place / 3)) * Height / 2f;
            Anchor(place).Position = new Vector3(x, y, 0);
        }
    }
}

using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// The top of an interface. Below it a unit is a design unit, the middle of the screen is its origin, and
/// nine objects stand at the middle, the corners and the edges, whatever the window's size: "CenterAnchor",
/// "TopLeftAnchor" and so on.
/// </summary>
public sealed class UiRoot : Component
{
    public Node Anchor(Pivot place)
    {
        string name = $"{place}Anchor";
        return Node.Children.FirstOrDefault(child => child.Name == name) ?? Node.AddChild(name);
    }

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
            Vector2 at = Scene.Services.Screen.Size * (place.FromLeftTop() - new Vector2(0.5f));
            Node anchor = Anchor(place);
            anchor.Position = new Vector3(at.X, -at.Y, 0);
            anchor.Jump();
        }

        foreach (Arranged arranged in Node.AllBelow<Arranged>().Where(arranged => arranged.Enabled))
        {
            arranged.Arrange();
            arranged.Node.Jump();
        }
    }
}

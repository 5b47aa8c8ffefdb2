using System.Numerics;
using Engine.Cameras;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;

namespace Game.App;

/// <summary>
/// Where things of an interface are on the screen, in design units: (0, 0) is the left top corner and y
/// points up, so everything visible has a y below 0.
/// </summary>
public static class UIToolkits
{
    /// <summary>Like <see cref="Node.Find"/>, but passes over children that are switched off.</summary>
    public static Node? FindChildCheckActive(Node panelTransform, string name)
    {
        foreach (Node child in panelTransform.Children)
        {
            if (!child.Active)
            {
                continue;
            }

            if ((child.Name == name ? child : child.Find(name)) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Shows a picture that was fetched or made, in place of the sprite's own. Without one that comes back, and the answer is false.</summary>
    public static bool SetTexture(Sprite? ui, Picture? texture)
    {
        if (!ui.Exists())
        {
            return false;
        }

        ui.Loose = texture;
        return texture is not null;
    }

    /// <summary>The top object of the window to which something belongs.</summary>
    public static Node? FindWindow(Node trans)
    {
        for (Node? node = trans; node is not null; node = node.Parent)
        {
            if (node.Parent?.Parent?.Get<UiRoot>() is not null)
            {
                return node;
            }
        }

        return null;
    }

    /// <summary>Where an object stands in one of those above it, by the places alone: scales and turns don't count.</summary>
    public static Vector3 TransLocalPositionWitch(Node target, Node current) =>
        current == target ? default : (current.Position with { Z = 0 }) + TransLocalPositionWitch(target, current.Parent!);

    public static Vector2 GetUIObjectScreenPos(Node uiObjTrans, Camera camera) => GetUIObjectScreenPos(uiObjTrans.WorldPosition, camera);

    public static Vector2 GetUIObjectScreenPos(Vector3 position, Camera camera) => camera.ToScreen(position) * new Vector2(1, -1);

    /// <summary>What an object covers: its collider, or else its widget.</summary>
    public static ScreenRect GetUIObjectScreenRect(Node uiObjTrans, Camera camera)
    {
        (Vector2 min, Vector2 max) = uiObjTrans.Get<BoxCollider>() is { } collider
            ? (collider.Center - (collider.Size / 2), collider.Center + (collider.Size / 2))
            : uiObjTrans.Get<Widget>() is { } widget ? (widget.Min, widget.Max) : default;
        Vector2 from = GetUIObjectScreenPos(uiObjTrans.ToWorld(new Vector3(min, 0)), camera);
        Vector2 to = GetUIObjectScreenPos(uiObjTrans.ToWorld(new Vector3(max, 0)), camera);
        return new ScreenRect(Math.Min(from.X, to.X), Math.Max(from.Y, to.Y), Math.Abs(to.X - from.X), Math.Abs(to.Y - from.Y));
    }
}

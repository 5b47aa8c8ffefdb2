using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Short words for moving one coordinate of something or one edge of a widget, and for writing on a label.</summary>
public static class UI_Extensions
{
    private const int MostLettersOfTime = 32;

    public static void LocalPositionX(this Node node, float x) => node.Position = node.Position with { X = x };

    public static void LocalPositionY(this Node node, float y) => node.Position = node.Position with { Y = y };

    public static void LocalPositionZ(this Node node, float z) => node.Position = node.Position with { Z = z };

    public static void LocalScaleX(this Node node, float x) => node.Scale = node.Scale with { X = x };

    public static void LocalScaleY(this Node node, float y) => node.Scale = node.Scale with { Y = y };

    public static void LocalScaleZ(this Node node, float z) => node.Scale = node.Scale with { Z = z };

    public static float Left(this Widget widget) => widget.Node.Position.X + widget.Min.X;

    public static void Left(this Widget widget, float pos) => widget.Node.LocalPositionX(pos - widget.Min.X);

    public static float Right(this Widget widget) => widget.Node.Position.X + widget.Max.X;

    public static void Right(this Widget widget, float pos) => widget.Node.LocalPositionX(pos - widget.Max.X);

    public static float Top(this Widget widget) => widget.Node.Position.Y + widget.Max.Y;

    public static void Top(this Widget widget, float pos) => widget.Node.LocalPositionY(pos - widget.Max.Y);

    /// <summary>Makes no garbage, where an interpolated text would box until it is fully compiled.</summary>
    public static void WriteTo(this ClockTime time, Label? label)
    {
        Span<char> text = stackalloc char[MostLettersOfTime];
        time.TryFormat(text, out int length, default, null);
        label?.Write(text[..length]);
    }

    /// <summary>For what operators write: words that are no key are shown as they stand.</summary>
    public static void SetKeyOrText(this Label label, string words)
    {
        if (label.Scene.Services.Texts.Has(words))
        {
            label.Key = words;
        }
        else
        {
            label.Text = words;
        }
    }
}

using System.Numerics;
using System.Text.RegularExpressions;
using Engine.Scenes;
using Engine.Text;

namespace Engine.Ui;

/// <summary>
/// Reads the labels of a piece of interface as they stand, whoever wrote them, and tells what a player would
/// stumble over. Hidden ones need only fit their boxes: where they will stand is not known yet.
/// </summary>
public static partial class TextCheck
{
    /// <summary>In design units.</summary>
    private const float SmallestLetters = 14;

    /// <summary>The room of letters is a little larger than their ink.</summary>
    private const float Slack = 3;

    public static List<TextFault> FaultsBelow(Node top)
    {
        // What was never shown has not been given its size yet.
        top.AllBelow<Stick>().FindAll(stick => stick.Enabled && !stick.Running).ForEach(stick => stick.Arrange());

        List<Label> labels = top.AllBelow<Label>().FindAll(label => label.Text.Length > 0);
        List<Label> seen = labels.FindAll(IsSeen);
        return
        [
            .. labels.SelectMany(label => FaultsInBox(label).Select(what => new TextFault(label, what))),
            .. seen.SelectMany((label, i) => FaultsInSight(label, seen.Take(i), top).Select(what => new TextFault(label, what))),
        ];
    }

    private static IEnumerable<string> FaultsInBox(Label label)
    {
        if (label.Key.Length > 0 && !label.Scene.Services.Texts.Has(label.Key))
        {
            yield return "has a key without a text";
            yield break;
        }

        LabelFit fit = label.PresentFit;
        if (!fit.IsReadable)
        {
            yield return fit.Cut ? "is cut" : $"shrinks to {fit.Scale * 100:F0}%";
        }
        else if (label.FontSize * fit.Scale < SmallestLetters)
        {
            yield return $"is too small to read at size {label.FontSize * fit.Scale:F0}";
        }

        if (label.LacksLetters)
        {
            yield return "has letters that no font draws";
        }
    }

    private static IEnumerable<string> FaultsInSight(Label label, IEnumerable<Label> earlier, Node top)
    {
        if (PlaceForValue().Match(label.Text) is { Success: true } unfilled)
        {
            yield return $"shows {unfilled.Value} in place of a value";
        }

        if (PlateOf(label) is { } plate && Spill(label, plate) is > Slack and float spill)
        {
            yield return $"spills {spill:F0} units out of {plate.Node.Name}";
        }

        Bounds ink = InkOf(label, top);
        Bounds screen = Bounds.OfScreen(top);
        if (!Above<Panel>(label.Node).Any(panel => panel.Clip) && Meet(ink, screen) && Beyond(ink, screen).Length() > Slack)
        {
            yield return "is cut by the edge of the screen";
        }

        // The same text twice is an edge or a shadow, and another panel may cover this one on purpose.
        Panel? layer = label.Node.GetAbove<Panel>();
        foreach (Label other in earlier.Where(other => other.Text != label.Text && other.Node.GetAbove<Panel>() == layer && Meet(ink, InkOf(other, top))))
        {
            yield return $"runs into {other.Node.Parent!.Name}/{other.Node.Name}";
        }
    }

    /// <summary>The board, row or button on which a label stands, if any: a stretchable picture above it, with no list between them.</summary>
    private static Sprite? PlateOf(Label label)
    {
        for (Node? above = label.Node.Parent; above is not null && above.Get<Panel>() is not { Clip: true }; above = above.Parent)
        {
            if (above.Get<Sprite>() is { } sprite && label.Scene.Services.Pictures.Find(sprite.Picture).IsSliced && Meet(InkOf(label, above), Bounds.OfNode(above)))
            {
                return sprite;
            }
        }

        return null;
    }

    /// <summary>A single line may well be taller than a slim bar, or sit on the edge of a card.</summary>
    private static float Spill(Label label, Sprite plate)
    {
        Vector2 beyond = Beyond(InkOf(label, plate.Node), Bounds.OfNode(plate.Node));
        return label.LineCount > 1 ? Math.Max(beyond.X, beyond.Y) : beyond.X;
    }

    private static Bounds InkOf(Label label, Node seenFrom)
    {
        Bounds ink = label.Ink;
        for (Node node = label.Node; node != seenFrom; node = node.Parent!)
        {
            // Its shape counts as upright, but its place is where the turn puts it, as on a wheel.
            Vector2 turned = Vector2.Transform(ink.Center, Matrix3x2.CreateRotation(float.DegreesToRadians(node.Angle)));
            ink = ink.MovedBy(turned - ink.Center).Outside(node);
        }

        return ink;
    }

    private static Vector2 Beyond(Bounds inner, Bounds outer) => Vector2.Max(Vector2.Zero, Vector2.Max(outer.Min - inner.Min, inner.Max - outer.Max));

    private static bool Meet(Bounds one, Bounds other) =>
        Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) is { X: > 2 * Slack, Y: > 2 * Slack };

    private static bool IsSeen(Label label) =>
        label.Running && Above<Widget>(label.Node).All(widget => widget.Alpha > 0) && Above<Panel>(label.Node).All(panel => panel.Alpha > 0);

    private static IEnumerable<T> Above<T>(Node node)
        where T : Component
    {
        for (Node? above = node; above is not null; above = above.Parent)
        {
            if (above.Get<T>() is { } found)
            {
                yield return found;
            }
        }
    }

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex PlaceForValue();
}

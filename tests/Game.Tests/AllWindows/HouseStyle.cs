using Engine.Scenes;
using Engine.Ui;

namespace Game.Tests.AllWindows;

/// <summary>What makes windows by many hands one game: the words on a button or a ribbon stand in capitals.</summary>
internal static class HouseStyle
{
    public static IEnumerable<TextFault> FaultsBelow(Node window)
    {
        List<Label> labels = window.AllBelow<Label>();
        return labels
            .Where(label => !label.Capitals && label.Text.Count(char.IsLower) > 1 && IsButtonOrRibbon(label.Node.Parent!))
            .Select(label => new TextFault(label, "isn't in capitals"));
    }

    private static bool IsButtonOrRibbon(Node plate) => plate.Get<Sprite>()?.Picture is { } picture
        && (picture.StartsWith("Button", StringComparison.Ordinal) || picture.StartsWith("Ribbon", StringComparison.Ordinal));
}

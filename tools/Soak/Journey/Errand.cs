using Engine.Scenes;

namespace Tools.Soak;

/// <summary>Something that the traveller sets out to do from the map. The <see cref="Habits"/> of its windows do the rest.</summary>
/// <param name="Button">With which it begins.</param>
internal sealed record Errand(Func<Mind, bool> IsDue, Func<Node?> Button)
{
    /// <summary>What brings its button within reach.</summary>
    public Func<string?> Approach { get; init; } = static () => null;

    /// <summary>Where nothing else ends it.</summary>
    public int TimesAVisit { get; init; } = int.MaxValue;
}

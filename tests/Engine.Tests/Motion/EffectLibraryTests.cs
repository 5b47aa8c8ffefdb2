using Engine.Motion;
using Engine.Templates;

namespace Engine.Tests.Motion;

/// <summary>The effects under content/Templates/Effects.</summary>
public sealed class EffectLibraryTests
{
    /// <summary>These last until whoever shows them ends them. Nothing else may: the game keeps an effect until it has stopped.</summary>
    private static readonly string[] Lasting =
    [
        "BgDust", "CreamMaker", "Effect_HurryStep", "FlightTrail", "GoalTrail", "FoamTrail", "FruitExit", "Itemactivity", "JellyDropEffect", "LevelHelpEffect",
        "MilkDropEffect", "PortalEnd", "PortalStart", "PortalToNextAreaEffect", "Rainbow", "TorchExit", "itemwindmillEffect",
    ];

    public static TheoryData<string> Effects => [.. Store().Paths.Where(path => path.StartsWith("Effects/", StringComparison.Ordinal)).Select(path => path[8..])];

    [Theory]
    [MemberData(nameof(Effects))]
    public void EndsByItselfUnlessItIsToLast(string name)
    {
        var test = new TestScene();
        var parts = new List<ParticleEffect>();
        Store().Create("Effects/" + name, test.Root).CollectBelow(parts);
        parts.ForEach(part => part.Play());
        test.Tick(1);
        Assert.All(parts, part => Assert.False(part.HasStopped));

        test.Tick(5 * 50);
        Assert.Equal(Lasting.Contains(name), parts.Exists(part => !part.HasStopped));
    }

    private static TemplateStore Store() => new(Path.Combine(Repository.Root, "content", "Templates"), new ComponentTypes());
}

using Engine.Scenes;
using Game.App;

namespace Game.Social;

/// <summary>For the gallery: one form of the strip of ranks.</summary>
public sealed class RankSample : Component
{
    public override TickPhase Phase => TickPhase.Behaviour;

    public int Others { get; set; }

    public bool World { get; set; }

    public bool Loading { get; set; }

    /// <summary>The key of what is said if there are no others.</summary>
    public string Note { get; set; } = "RankNoFriends";

    protected override void OnStart()
    {
        RankEntry[] board = SamplePlayers.Board(Others + 1, own: World ? Others + 1 : Math.Min(2, Others + 1));
        RankEntry own = board.Single(entry => entry.IsOwn);
        RankStrip strip = Node.GetBelow<RankStrip>()!;
        Node.GetBelow<SlidingTabs>()!.Select(World ? 1 : 0, atOnce: true);
        strip.Show(World ? own with { Rank = RankBadge.Unranked } : own, [.. board.Where(entry => !entry.IsOwn)], Note);
        if (Loading)
        {
            strip.ShowLoading(own with { Rank = RankBadge.Unranked });
        }
    }
}

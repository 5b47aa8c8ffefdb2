/*
 * Fills a ladder with sample players at the start, then raises the player's score on each tick
 * until they lead.
 */
using Engine.Scenes;
using Game.Modes;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>For the gallery: a ladder on which the player keeps scoring.</summary>
public sealed class LadderSample : Component
{
    private const int Best = 480_000;
    private const int Gap = 17_000;
    private const int PointsOfTick = 100;

    [NotCopied]
    private RankLadder? _ladder;

    public int Rows { get; set; } = RankManager.ListedRanks;

    /// <summary>The player's; 0 without a result.</summary>
    public int Rank { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        _ladder = new RankLadder(Node);
        // Rank 1 scores 480,000 - 17,000 = 463,000. Rank 0 becomes index -1, for which the ladder
        // adds the player last with no points.
        _ladder.Init(SamplePlayers.Board(Rows, Rank).Select(player => (Best - (player.Rank * Gap), player.Head)), Rank - 1, "Head1");
    }

    protected override void OnTick()
    {
        // Index 0 is the lead, where scoring stops.
        if (_ladder?.MyRankIndex > 0)
        {
            _ladder.OnChangeProgress(PointsOfTick);
        }
    }
}

using Foundation;

namespace Backend;

/// <summary>The made-up players on a stage's board, the same on every day.</summary>
internal static class StageRivals
{
    private const int Fewest = 12, Most = 20;

    /// <summary>Best first. The first stages leave room, so that a beginner finds the own name there.</summary>
    public static IEnumerable<(MadeUpPlayer Player, int Stars, int Score)> On(string tag, int level, World world)
    {
        if (world.Stars.OfStage(tag, level) is not { Count: 3 } starScores)
        {
            return [];
        }

        // A riddle's number says nothing about where it stands on the map.
        int reach = tag == MadeUpPlayers.StageTag ? level : MadeUpPlayer.Veteran;
        MyRandom dice = Dice.For(level, reach);
        return dice.Draw(world.MadeUp.All.Where(player => player.Reach >= reach), dice.Next(Fewest, Math.Min(Most, Fewest + level) + 1))
            .Select(player => (player, Stars: player.StarsOn(level), Score: StarBand.Score(starScores, player.StarsOn(level), dice.Share())))
            .OrderByDescending(rival => Ranking.Of(rival.Stars, rival.Score));
    }
}

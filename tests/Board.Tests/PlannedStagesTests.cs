using BoardBot;
using Game.Board;
using Tools.Stages;

namespace Board.Tests;

/// <summary>The stages that players get. How hard each is takes too long to tell here: that is for ./stages table.</summary>
public class PlannedStagesTests
{
    /// <summary>The hardest stages are lost so often in a row once in a million times.</summary>
    private const int MostTries = 64;

    private static readonly Content Content = new(Repository.PathOf("content"));
    private static readonly Plan Plan = new(Content);

    /// <summary>Taught before the challenge opens, or plain to see. With these alone, every goal is in sight from the start.</summary>
    private static readonly string[] NeedNoLesson =
    [
        "colors", "jelly", "stone", "nut", "cage",
        "portal", "belt", "rope", "item-box", "color-bubble", "big-block", "big-house",
    ];

    [Fact]
    public void ThePlanIsSoundAndHasEveryFileThatTheLevelListNames()
    {
        Assert.Empty(new PlanRules(Plan).CheckLines());
        Assert.Empty(Plan.Faults.Values);
        Assert.Empty(Content.Table("LevelMap").Select(row => row[1]).Except(Plan.Lines.Select(line => line.Name.File)));
        Assert.Empty(StageName.All.Except(Plan.Stages.Keys));
    }

    [Fact]
    public void EveryStageIsSoundAndIsWonByTheBotAndByAScript() =>
        Assert.Empty(Plan.Stages.Values.AsParallel().SelectMany(input => FindFaults(input).Select(fault => $"{input.Name}: {fault}")).ToArray());

    /// <summary>The challenge has no lessons, and opens long before the map has taught everything.</summary>
    [Theory]
    [InlineData("ChallengeProgress1")]
    [InlineData("ChallengeProgress2")]
    public void TheChallengesSecondAndThirdRoundExplainThemselves(string round)
    {
        string numbers = Content.Table("GameConfig").Single(row => row[0] == round)[1];

        Assert.Empty(
            from number in numbers.Split(',')
            from thing in Things.Of(Plan.Stages[new StageName(Series.Map, int.Parse(number))].Stage).Except(NeedNoLesson)
            select $"{number} has {thing}");
    }

    private static IEnumerable<string> FindFaults(StageInput input)
    {
        StageData stage = input.Stage;
        if (Faults.Of(stage, Content.Settings) is { Count: > 0 } faults)
        {
            return faults;
        }

        Move[] taught = Content.TaughtSwaps(input.Name);
        if (!Enumerable.Range(1, MostTries).Any(seed => new Bot(seed) { Taught = taught, SkipsBonus = true }.Play(Open(seed)).IsWon))
        {
            return ["the bot never wins"];
        }

        BoardGame game = Open(1);
        game.Start();
        foreach (Move move in taught)
        {
            PlayCommand.Rest(game);
            game.Swap(move.From, move.To);
        }

        return new LookAhead(toWin: true).FindLine(game) is null ? ["a script finds no way to win"] : [];

        BoardGame Open(int seed) => new(stage, stage.Seed != 0 ? stage.Seed : seed, Content.Settings);
    }
}

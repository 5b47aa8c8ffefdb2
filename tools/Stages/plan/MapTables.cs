/*
 * Derives one table from the measured games and holds two others against them. RenewFailedTimes
 * overwrites its file, while the two comparisons write nothing and yield sentences as they are
 * enumerated. All of them tell stages apart by number alone, so the list must not mix the map with
 * another series.
 */
namespace Tools.Stages;

/// <summary>The game's tables that rest on how hard the stages of the map are.</summary>
internal sealed class MapTables(Content content, IReadOnlyList<(PlanLine Line, Figures Figures)> map)
{
    /// <summary>Before it, losses say nothing of a player's skill.</summary>
    private const int FirstExpected = 11;

    /// <summary>A peak is harder than so many stages on each side.</summary>
    private const int PeakWidth = 4;

    /// <summary>
    /// With a share w of wins, (1 - w) / w losses come before the first win on average: 0.4 gives
    /// 1.5. The floor of 0.01 avoids a division by zero, and a stage that was never won gets 100.0.
    /// </summary>
    public void RenewFailedTimes() => File.WriteAllText(content.TableFile("FailedTimesMap"), string.Concat(
    [
        "// stage\tfailures that are to be expected before it is won; written by ./stages table\n",
        .. map.Where(stage => stage.Line.Name.Number >= FirstExpected)
            .Select(stage => $"{stage.Line.Name.Number}\t{(1 - stage.Figures.Wins) / Math.Max(stage.Figures.Wins, 0.01):0.0}\n"),
    ]));

    public IEnumerable<string> CompareHardLevels()
    {
        int[] named = [.. content.Table("HardLevel").Select(row => int.Parse(row[0]))];
        // The range includes the stage itself, so only a strictly lower share nearby denies it the
        // peak; a tie doesn't.
        int[] noPeaks = [.. named.Where(number => Wins(number - PeakWidth, number + PeakWidth).DefaultIfEmpty().Min() < Wins(number, number).FirstOrDefault())];
        // The first row doesn't count here, so an easy first stage can't raise the limit for all
        // others.
        double easiest = named.Skip(1).SelectMany(number => Wins(number, number)).DefaultIfEmpty().Max();
        int[] unnamed = [.. map.Where(stage => stage.Figures.Wins <= easiest).Select(stage => stage.Line.Name.Number).Except(named)];
        yield return $"HardLevel: {named.Length - noPeaks.Length} of its {named.Length} stages are peaks" + (noPeaks.Length > 0 ? $"; not {string.Join(' ', noPeaks)}" : "");
        if (unnamed.Length > 0)
        {
            yield return $"HardLevel lacks stages that are as hard: {string.Join(' ', unnamed)}";
        }
    }

    /// <summary>
    /// The sum is compared before it is rounded for the text: 99.6 stars are shown as 100 and are
    /// still too few for a gate of 100.
    /// </summary>
    public IEnumerable<string> CompareGates() =>
        from row in content.Table("Blocker")
        let stars = map.Where(stage => stage.Line.Name.Number <= int.Parse(row[1])).Sum(stage => stage.Figures.MeanStars)
        select $"Gate after {row[1]}: wants {row[3]} stars, the bot's first wins bring {stars:0}{(stars < int.Parse(row[3]) ? ": TOO FEW" : "")}";

    private IEnumerable<double> Wins(int first, int last) =>
        map.Where(stage => stage.Line.Name.Number >= first && stage.Line.Name.Number <= last).Select(stage => stage.Figures.Wins);
}

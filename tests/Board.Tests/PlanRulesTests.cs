/*
 * Tests the stage planning tools: rules that compare planned stages, rules that judge measured
 * play, edits to plan and stage files, and the search for the cell where lost games got stuck.
 * Plan tests hand tab-separated lines and stage sources to Make, which writes them to a temporary
 * folder and loads a Plan from there. The other tests parse stage text directly. Misses are
 * compared as rule names in order, so the order of the checks counts too.
 */
using Game.Board;
using Tools.Stages;

namespace Board.Tests;

public sealed class PlanRulesTests : IDisposable
{
    private const string Boot = "board\n  ...##\n  ...##\n  ...##\n  .....\n  .jj..\n  j = Jelly\n";
    /// <summary>
    /// Boot flipped left to right, with one more column of # at the left: ...## turns into ##...
    /// and then ###... with the column added. An alike check has to see through both.
    /// </summary>
    private const string BootMirrored = "board\n  ###...\n  ###...\n  ###...\n  #.....\n  #..jj.\n  j = Jelly\n";
    private const string Field = "board\n  .......\n  ...j...\n  .......\n  j = Jelly\n";

    /// <summary>
    /// xUnit makes a new instance for each test case, so no two cases share this folder.
    /// </summary>
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("plan-");

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void StagesAreHeldAgainstEachOtherAndAgainstWhatIsKnown()
    {
        Plan plan = Make(
            ("Level13\tplain\t-\t0.80-0.90\tToo soon", "goal 2 Jelly\n" + Boot),
            ("Level14\tplain\t-\t0.80-0.90\tThe same (except unmet: on purpose)", "goal 2 Jelly\n" + BootMirrored),
            ("Level15\tnew\tjelly\t0.80-0.90\tAnother", "goal 1 Jelly\n" + Field),
            ("RiddleLevel1\triddle\t-\t0.62-0.78\tKnows jelly", "goal 1 Jelly\nboard\n  jjj\n  j = Jelly\n"),
            ("HalloweenLevel1\tfestival\t-\t0.80-0.90\tDoes not", "goal 1 Jelly\nboard\n  j\n  j\n  j = Jelly\n"));
        var rules = new PlanRules(plan);

        // One string for each plan line, in plan order. The idea of Level14 excuses unmet, so just
        // Alike and Row are left there. The riddle may use jelly freely, yet the festival stage
        // gets Unmet for it.
        Assert.Equal(
            ["Unmet Alike Row", "Alike Row", "Lesson Row", "", "Unmet"],
            plan.Lines.Select(line => string.Join(' ', rules.Check(line, plan.Stages[line.Name].Stage).Select(miss => miss.Rule))));
    }

    [Fact]
    public void NoTwoOfTheMapShareAnOutlineWhateverLiesInTheirCells()
    {
        string filled = BootMirrored.Replace('.', 'j');
        Plan plan = Make(
            ("Level1\tplain\t-\t0.95-1.00\tA boot", "goal 2 Jelly\n" + Boot),
            ("Level2\tplain\t-\t0.95-1.00\tFull of jelly", "goal 2 Jelly\n" + filled),
            ("HalloweenLevel1\tfestival\t-\t0.80-0.90\tElsewhere", "goal 2 Jelly\n" + filled.Replace("= Jelly", "= JellyDouble")));

        Assert.Equal([true, true, false], plan.Lines.Select(line => new PlanRules(plan).Check(line, plan.Stages[line.Name].Stage).Any(miss => miss.Advice.Contains("outline"))));
    }

    [Fact]
    public void TheCellWhereNutsStickIsNamed()
    {
        StageData stage = StageSource.Parse("""
            steps 12
            colors 4
            stars 1 2 3
            goal 1 Nut1
            board
              .....
              .....
              #...#
              #xxx#
              x = FruitExit
            pieces
              .....
              n....
              .....
              .....
              n = Nut
            births top
            """);
        // The nut starts at column 0, row 1, right above a #, while the exits lie in columns 1 to
        // 3, so falling alone can't bring it out.
        BoardBot.GameReport[] lost =
        [
            .. Enumerable.Range(1, 60).Select(seed => new BoardBot.ChancePlayer(seed) { SkipsBonus = true }.Play(new BoardGame(stage, seed, TestBoard.Settings))).Where(game => !game.IsWon),
        ];

        Assert.Equal("0,1", Snag.FindAll(lost, stage.StepLimit)[0].Cell);
        // Five lost games are too few to name a cell.
        Assert.Empty(Snag.FindAll(lost[..5], stage.StepLimit));
    }

    [Fact]
    public void RenewingTouchesOnlyTheMeasuredColumnsOfItsStages()
    {
        Plan plan = Make(("Level1\tplain\t-\t0.80-0.90\tOne\told\tolder", Field), ("Level2\tplain\t-\t0.80-0.90\tTwo\tkept", Field));
        plan.Renew(new Dictionary<StageName, string> { [new StageName(Series.Map, 1)] = "new" });

        Assert.Equal("// head\nLevel1\tplain\t-\t0.80-0.90\tOne\tnew\nLevel2\tplain\t-\t0.80-0.90\tTwo\tkept\n", File.ReadAllText(plan.Content.PlanFile));
    }

    /// <summary>
    /// A comment that looks like a setting stays, as does one behind a value. Where steps and stars
    /// are missing, they go in after colors and before the goal.
    /// </summary>
    [Theory]
    [InlineData("// steps 9\nsteps 20  // few\ncolors 5\nstars 4 5 6\n", "// steps 9\nsteps 31  // few\ncolors 5\nstars 1 2 3\n")]
    [InlineData("// A field.\ncolors 5\ngoal 1 Jelly\n", "// A field.\ncolors 5\nsteps 31\nstars 1 2 3\ngoal 1 Jelly\n")]
    public void TuningLeavesTheRestOfAFileAlone(string before, string after) =>
        Assert.Equal(after + Field, StageInput.Read("Level1.txt", before + Field).With("steps", 31).With("stars", 1, 2, 3).Text);

    [Theory]
    [InlineData("Level20", "plain", "", "Skill Close Used Idle Second")]
    [InlineData("Level20", "hard", "", "Skill Used Idle Second")]
    [InlineData("Level20", "new", "", "Close Idle Second")]
    [InlineData("Level9", "plain", "", "Close Idle Second")]
    [InlineData("RiddleLevel9", "riddle", "(except close: nuts)", "Skill Used Second")]
    public void TheRulesOfPlayDependOnPlaceAndKind(string file, string kind, string idea, string missed)
    {
        var line = PlanLine.Parse($"{file}\t{kind}\t{(kind == "new" ? "jelly" : "-")}\t0.70-0.80\t{idea}");
        // The same figures serve every case, so the misses differ by the line alone: hard drops
        // Close, a new lesson or the low number 9 drops Skill and Used, and the riddle drops Idle
        // and has Close excused.
        var figures = new Figures { Steps = 20, Wins = 0.8, Chance = 0.6, Close = 0.5, Used = 0.5, Hunts = 0.1, Early = 0.1, Idle = 0.8, Second = 0.1 };

        Assert.Equal(missed, string.Join(' ', new PlayRules(line, StageSource.Parse(Field)).Check(figures).Select(miss => miss.Rule)));
    }

    /// <summary>
    /// Riddle 27 keeps its number, while riddle 28 becomes 28 + 200 = 228. A name without a number
    /// gives 1.
    /// </summary>
    [Theory]
    [InlineData("Level180", 180)]
    [InlineData("RiddleLevel27", 27)]
    [InlineData("RiddleLevel28", 228)]
    [InlineData("ChristmasLevel3", 3)]
    [InlineData("jelly", 1)]
    public void AFileIsReadUnderTheNumberThatTheGameGivesIt(string name, int number) => Assert.Equal(number, StageFile.Read(Field, name).LoadedStageNum);

    private Plan Make(params (string Line, string Source)[] stages)
    {
        var content = new Content(_folder.FullName);
        _folder.CreateSubdirectory("stages");
        File.WriteAllLines(content.PlanFile, ["// head", .. stages.Select(stage => stage.Line)]);
        Array.ForEach(stages, stage => File.WriteAllText(content.StageFile(stage.Line.Split('\t')[0]), stage.Source));
        return new Plan(content);
    }
}

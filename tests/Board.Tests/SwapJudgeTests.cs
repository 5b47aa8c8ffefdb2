/*
 * Compares SwapJudge, which answers without moving pieces, with the MatchFinder, which needs the
 * swap carried out on the area. Random boards are loaded into the judge once, then neighbouring
 * pairs are tried with both. The area has to look as it did at Load whenever the judge is asked.
 */
using Game.Board;

namespace Board.Tests;

public class SwapJudgeTests
{
    /// <summary>Over many boards of few colours it finds the same as the rules do, and takes no memory for it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItAgreesWithTheRules(bool squares)
    {
        var random = new Random(1);
        var judge = new SwapJudge();
        var match = new Match();
        for (int board = 0; board < 50; board++)
        {
            // One cell in nine is blank and four colours share the rest, so matches are frequent.
            // The fixed seed repeats the same boards in each run.
            string picture = string.Join('\n', Enumerable.Range(0, 9).Select(_ => string.Concat(Enumerable.Range(0, 9).Select(_ => " 12341234"[random.Next(9)]))));
            GameArea area = TestBoard.Area(TestBoard.Stage(picture), settings: TestBoard.Settings with { OpenPlaneBomb = squares });
            area.Playing.AddFlag(new Position(random.Next(9), random.Next(9)), GridFlag.TreasureBox);
            judge.Load(area);
            foreach (Position from in area.Range)
            {
                foreach (Position to in new[] { from.GoTo(TDirection.EDir_Right), from.GoTo(TDirection.EDir_Down) })
                {
                    if (!GameArea.CheckPosAvailable(to) || area.GetBlock(from)?.color == area.GetBlock(to)?.color || area.IsSealed(from) || area.IsSealed(to))
                    {
                        continue;
                    }

                    area.ExchangeBlock(from, to);
                    bool matches = area.MatchFinder.CheckEatLine(from, match) | area.MatchFinder.CheckEatLine(to, match);
                    // Undone before the judge is asked.
                    area.ExchangeBlock(from, to);
                    // Starts out wrong, so a judge that never ran would fail.
                    bool judged = !matches;
                    long garbage = Garbage.Of(() => judged = judge.MakesMatch(from, to));
                    Assert.Equal((matches, 0), (judged, garbage));
                }
            }
        }
    }
}

using BoardBot;
using Game.Board;

namespace Tools.Stages;

/// <summary>A cell that decided lost games: in their last moves a nut lay there, or open jelly that no piece came to.</summary>
/// <param name="Share">Of the losses.</param>
/// <param name="Excess">By so much that is too often.</param>
internal sealed record Snag(string What, string Cell, double Share, double Excess)
{
    private const int LastMoves = 8;

    /// <summary>Fewer losses tell nothing.</summary>
    private const int FewestLosses = 10;

    /// <summary>Any nut may be the last to come. Jelly without a piece is never a player's fault.</summary>
    private const double MostNuts = 0.25, MostJelly = 0.15;

    public static Snag[] FindAll(GameReport[] lost, int steps)
    {
        return lost.Length < FewestLosses ? [] : [.. Find("a nut lies", MostNuts, end => end.Nuts), .. Find("jelly stays dry", MostJelly, end => end.Dry)];

        IEnumerable<Snag> Find(string what, double most, Func<Standing, UInt128> cells)
        {
            UInt128[] ends = [.. lost.Select(game => StuckAtTheEnd(game, cells))];
            return from key in Enumerable.Range(0, StageData.BirthSlots)
                   let share = ends.Count(stuck => (stuck >> key & 1) != 0) / (double)ends.Length
                   where share > most
                   orderby share descending
                   select new Snag(what, Position.CreatePosition(key).ToString(), share, share - most);
        }

        UInt128 StuckAtTheEnd(GameReport game, Func<Standing, UInt128> cells)
        {
            int end = Math.Min(steps, game.StepsUsed);
            return Enumerable.Range(Math.Max(0, end - LastMoves + 1), Math.Min(end + 1, LastMoves)).Aggregate(UInt128.MaxValue, (stuck, step) => stuck & cells(game.After(step)));
        }
    }

    public override string ToString() => $"{What} at {Cell} in {Share:0.00} of the losses";
}

using Game.App;
using Game.Config;
using Game.Modes;

namespace Tools.Bench;

/// <summary>
/// modes_allocated_per_tick: bytes that a tick and a picture leave behind while the challenge's lobby or a riddle's box
/// only count down; the greater of the two medians.
/// </summary>
internal static class ModesFigure
{
    public static void Print() => Figure.Print("modes_allocated_per_tick", Math.Max(InLobby(), BeforeRiddleBox()));

    private static double InLobby()
    {
        using BenchGame game = BenchGame.OnMap(Player.Late);
        LoginState.Instance.PopChallengeListUI();
        game.Play(seconds: 5);
        return UIChallengeList.Shown is null ? throw new InvalidOperationException("The lobby hasn't opened") : Figure.Median(game.Play(seconds: 10));
    }

    private static double BeforeRiddleBox()
    {
        using BenchGame game = BenchGame.OnMap(Player.Late);
        LocalUser user = LocalUser.Current;
        user.RiddleStars.Set([.. Enumerable.Repeat(3, user.RiddleStars.Length)]);
        RiddleManager riddles = RiddleManager.Instance!;
        if (!Enumerable.Range(1, user.RiddleStars.Length / 3).Any(riddle => riddles.OnRiddleStageClick(riddle) && riddles.OpenCurrentBox()))
        {
            throw new InvalidOperationException("No riddle's box opens");
        }

        // The first minute brings each digit once.
        game.Play(seconds: 60);
        return Figure.Median(game.Play(seconds: 30));
    }
}

using Game.App;
using Game.Modes;

namespace Tools.Bench;

/// <summary>What a tick and a picture leave behind in the challenge's lobby, while its clock runs.</summary>
internal static class LobbyFigure
{
    private const int Measured = 501;

    /// <returns>The median.</returns>
    public static double Measure()
    {
        using var game = new GameOnMap();
        LoginState.Instance.PopChallengeListUI();
        game.Wait(5);
        return UIChallengeList.Shown is null
            ? throw new InvalidOperationException("The lobby hasn't opened.")
            : Figure.Median([.. Enumerable.Range(0, Measured).Select(_ => game.Play())]);
    }
}

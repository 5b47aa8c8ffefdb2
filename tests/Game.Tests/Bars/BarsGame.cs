using Game.App;
using Game.IngameUi;
using Game.Play;

namespace Game.Tests.Bars;

/// <summary>A stage whose bars have come to stand.</summary>
public abstract class BarsGame : HeadlessGame
{
    protected const string FourGoals = "bars/four-goals";

    protected static UIGameHead Head => Windows.Get<UIGameHead>();

    protected static UIGameBottom Bottom => Windows.Get<UIGameBottom>();

    /// <summary>By default far enough for all items.</summary>
    protected StageTry StartWithBars(string file = FourGoals, int number = 25, int? steps = null)
    {
        StageTry stage = StartInStage(file, number, steps);
        PlayUntilRest();
        return stage;
    }

    protected void PlayUntilRest() => PlayUntil(() => Features.Moving is null);
}

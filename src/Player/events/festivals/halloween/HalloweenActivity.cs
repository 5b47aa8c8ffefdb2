using Game.Config;

namespace Game.Events;

/// <summary>Two runs of five stages. Each loss costs energy and leads back to the beginning of its run.</summary>
public sealed class HalloweenActivity() : FestivalActivity(FestivalType.Halloween, secondsBetweenVideos: 300)
{
    public const int StagesOfPage = 5;

    public override bool MayWatchVideo => energy.CanGetFreeEnergy();

    protected override bool IsSwitchedOn => GameEnviroment.Instance.OpenHalloween;

    public override int GetActivityEnergy() => energy.EnergyCount;

    public override void LevelFail()
    {
        energy.UseEnergy();
        GoBackTo(FinishedStageId < StagesOfPage ? 0 : StagesOfPage);
    }

    /// <summary>It starts over, and pays nothing the second time.</summary>
    public override void AllLevelFinished() => GoBackTo(0);
}

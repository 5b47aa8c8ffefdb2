using Foundation;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>Ten stages on three lives, which a unit of energy refills; the last one lost leads back to the start. Its stars open boxes.</summary>
public sealed class ChristmasActivity : FestivalActivity
{
    public const int MaxEnergyCount = 3;
    public const string StarsBoxTable = "ChristmasStarsBox";

    private static readonly Saved<int> Lives = new("Christmas_Key_Energy_Count", MaxEnergyCount);

    public ChristmasActivity()
        : base(FestivalType.Christmas, secondsBetweenVideos: 7200) =>
        Guard.Run("reading the star boxes", () => starsBox = FestivalConfig.LoadActivityRewards(StarsBoxTable, festivalName));

    /// <summary>The lives.</summary>
    public int EnergyCount { get => Math.Clamp(Lives.Value, 0, MaxEnergyCount); private set => Lives.Value = value; }

    /// <summary>None if their table is damaged: the festival can do without them.</summary>
    public IReadOnlyList<FestivalReward> starsBox { get; private set; } = [];

    /// <summary>Stars that the map has yet to show.</summary>
    public int newStarsCount { get; set; }

    /// <summary>The stage that gave them; the first is 0.</summary>
    public int newStarsLevel { get; set; }

    public override bool MayWatchVideo => VideoCountDown <= TimeSpan.Zero;

    protected override bool IsSwitchedOn => GameEnviroment.Instance.OpenChristmas;

    public override void Init()
    {
        // Before the energy is loaded, so that what has grown meanwhile brings lives too.
        energy.onAddEneryg += OnAddEnergy;
        base.Init();
        if (energy.EnergyCount == 0)
        {
            EnergyCount = 0;
        }
        else if (EnergyCount == 0 && energy.IsFull)
        {
            // Full energy grows no further, so waiting would never bring them.
            EnergyCount = MaxEnergyCount;
        }
    }

    public override void RefreshActive()
    {
        base.RefreshActive();
        energy.RefreshEnergy();
    }

    /// <summary>All gifts are taken, and who plays on does it for fun.</summary>
    public bool LosesNothing => IsGetAllReward();

    public override int GetActivityEnergy() => EnergyCount;

    public override void LevelFail()
    {
        if (LosesNothing)
        {
            return;
        }

        EnergyCount--;
        if (EnergyCount == 0)
        {
            energy.UseEnergy();
            GoBackTo(0);
            FestivalReports.ChristmasReset();
        }
    }

    public override void AllLevelFinished() => currentStageId = 0;

    public override void SetStageStars(int stageId, int stars)
    {
        newStarsCount = stars - GetStageStars(stageId);
        newStarsLevel = stageId;
        base.SetStageStars(stageId, stars);
    }

    public override void SendReward()
    {
        if (GetRewardIndex() is >= 0 and var index)
        {
            FestivalReports.ChristmasBonus("rank", "index", index + 1);
        }

        base.SendReward();
    }

    public int GetStarsCount() => Enumerable.Range(0, StageStars.Count).Sum(GetStageStars);

    /// <summary>A box has its stars and hasn't been taken.</summary>
    public bool IsOpenBox() => GetBoxIndex() >= 0;

    /// <summary>The first of those; -1 for none.</summary>
    public int GetBoxIndex() => FirstDue(starsBox, GetStarsCount());

    /// <summary>The one that the stars count towards.</summary>
    public FestivalReward? GetCurrentBox() => starsBox.FirstOrDefault(box => !box.HadReward);

    public bool IsOpenAllBox() => GetCurrentBox() is null;

    public IReadOnlyList<RewardValue> GetBoxItems(int index) => starsBox[index].rewardItems.Items;

    public void SendBoxReward()
    {
        if (GetBoxIndex() is >= 0 and var index)
        {
            starsBox[index].HandOut();
            FestivalReports.ChristmasBonus("star", "stage", index + 1);
        }
    }

    protected override void ClearProgress()
    {
        base.ClearProgress();
        foreach (FestivalReward box in starsBox)
        {
            box.LeaveOver(GetStarsCount());
        }
    }

    private void OnAddEnergy()
    {
        EnergyCount = MaxEnergyCount;
        ActivityPush();
    }
}

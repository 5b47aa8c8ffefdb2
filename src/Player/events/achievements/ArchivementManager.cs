using System.Diagnostics.CodeAnalysis;
using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Shop;
using static Game.Events.ArchivementIDEnum;

namespace Game.Events;

/// <summary>Holds the achievements against the profile, and pays their tiers one by one.</summary>
public sealed class ArchivementManager : FeatureManager<ArchivementManager>
{
    private readonly Dictionary<ArchivementIDEnum, ArchivementData> _archivement;
    private bool _needUploadData;

    public ArchivementManager()
    {
        ArchivementList = ArchivementTable.Read().FindAll(row => !GameEnviroment.Instance.OffLineMode || row.id is < StartChallengeCount or > PetTotalLevelUp);
        _archivement = ArchivementList.ToDictionary(row => row.id);
        if (LocalUser.Current.ArchivementData.Length > 0)
        {
            LoadLocalSave(LocalUser.Current.ArchivementData);
        }
        else
        {
            Save();
        }
    }

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<ArchivementData> ArchivementList { get; }

    /// <summary>Those that nobody can reach here are hidden, but stay in the save.</summary>
    public IEnumerable<ArchivementData> Shown => ArchivementList.Where(static row => row.id switch
    {
        StartChallengeCount or PassChallengeCount or SentimentCount => CloudInitializing.Instance is { IsOffLine: false },
        GiveMoneyToDevelopor or FirstPayment => PaymentManager.GetInstance().Catalogue.HasProducts,
        _ => true,
    });

    public int CanGetRewardAchivementCount => Shown.Count(row => row.state == ArchivementState.CanGetReward);

    /// <summary>The board has eaten pieces or layers of this kind. Statistics and missions hear of it even while achievements are off.</summary>
    public static void AddEatBlock(TBlockColor color, int count)
    {
        MissionManager.Instance?.AddEatBlock(color, count);
        LocalUser.Current.GameStatistics?.AddEatBlock(color, count);
    }

    public ArchivementData GetArchivementById(ArchivementIDEnum id) => _archivement[id];

    /// <summary>Measures all anew, once the account has had its say.</summary>
    public void RefreshArchivement()
    {
        if (!CloudLoginManager.IsSettled || LocalUser.Current.GameStatistics is not { } statistics)
        {
            return;
        }

        var reached = new List<ArchivementData>();
        foreach (ArchivementData row in Shown)
        {
            if (ArchivementMeasure.Of(row, LocalUser.Current, statistics) is { } value && row.Measure(value))
            {
                _needUploadData = true;
                if (row.id is < EatColor or > EatColor6)
                {
                    reached.Add(row);
                }
            }
        }

        News.Tell(new ArchivementNews(reached));
    }

    /// <summary>Pays the present tier and moves on, both at once. False when it isn't reached.</summary>
    public bool GetArchivementReward(ArchivementIDEnum id, [NotNullWhen(true)] out RewardValue? reward)
    {
        ArchivementData row = _archivement[id];
        reward = row.state == ArchivementState.CanGetReward && Ledger.Grant(row.Reward, "Achievement") ? row.Reward : null;
        if (reward is null)
        {
            return false;
        }

        if (reward.Type == GameRewardType.Gold)
        {
            Analytics.CurrencyReward(reward.Value, "Archivement");
        }

        RefreshArchivementState(row);
        Save();
        CloudLoginManager.Instance?.UploadUserData();
        return true;
    }

    public string GetArchivementStr() => ArchivementEntry.Write(ArchivementList);

    public void Save()
    {
        LocalUser.Current.ArchivementData = GetArchivementStr();
        _needUploadData = false;
    }

    public void LoadLocalSave(string text)
    {
        foreach (ArchivementEntry entry in ArchivementEntry.Read(text))
        {
            _archivement.GetValueOrDefault(entry.Id)?.Restore(entry);
        }
    }

    public void LoadServerData(string text)
    {
        if (text.Length == 0)
        {
            return;
        }

        foreach (ArchivementEntry entry in ArchivementEntry.Read(text))
        {
            _archivement.GetValueOrDefault(entry.Id)?.Merge(entry);
        }

        RefreshArchivement();
        Save();
    }

    /// <summary>Once a fixed step.</summary>
    public void Update()
    {
        if (_needUploadData && !GlobalVars.IsLoading && GlobalVars.CurAppFlow == TAppFlow.Map)
        {
            Save();
        }
    }

    /// <summary>The next tier may be reached already.</summary>
    private void RefreshArchivementState(ArchivementData row)
    {
        row.PassTier();
        RefreshArchivement();
    }
}

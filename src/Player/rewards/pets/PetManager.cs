using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Rewards;

/// <summary>The pets that there are and those that the player owns. None is ever lost, and no level ever falls.</summary>
public sealed partial class PetManager : FeatureManager<PetManager>
{
    public const int MAX_LEVEL = 5;

    private static readonly SavedNumbers SavedNewPets = new("PetsNew", 0);
    private static readonly Saved<PetEnum> SavedNewcomer = new("PetToAnnounce", PetEnum.None);

    private readonly OrderedDictionary<PetEnum, PetObj> _pets;

    public PetManager()
    {
        _pets = GetPetsMap(User.Pets);
        NewPets = [.. SavedNewPets.Select(id => (PetEnum)id)];
        LoadSlots();
        UnlockNormalPet();
    }

    public IReadOnlyList<PetData> PetsList { get; } = PetData.Load();

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyDictionary<PetEnum, PetObj> MyPets => _pets;

    public HashSet<PetEnum> NewPets { get; }

    /// <summary>The pet that a win has opened, until the player has greeted it.</summary>
    public PetObj? Newcomer
    {
        get => GetPetObj(SavedNewcomer.Value);
        internal set => SavedNewcomer.Value = value?.Id ?? PetEnum.None;
    }

    /// <summary>Asked in every frame of the pets' window, so it makes no garbage.</summary>
    public int TotalLevel
    {
        get
        {
            int total = 0;
            foreach (PetObj pet in _pets.Values)
            {
                total += pet.level;
            }

            return total;
        }
    }

    private static LocalUser User => LocalUser.Current;

    public PetData? GetPetData(PetEnum pet) => PetsList.FirstOrDefault(row => row.id == pet);

    public PetObj? GetPetObj(PetEnum pet) => _pets.GetValueOrDefault(pet);

    /// <returns>0 for one that isn't owned.</returns>
    public int LevelOf(PetEnum pet) => GetPetObj(pet)?.level ?? 0;

    public bool Owns(PetEnum pet) => _pets.ContainsKey(pet);

    /// <summary>The pets of any player's text, but for those that the table doesn't know.</summary>
    /// <param name="myNoDataPets">Collects the ids of those.</param>
    public OrderedDictionary<PetEnum, PetObj> GetPetsMap(string petStr, ISet<PetEnum>? myNoDataPets = null)
    {
        var pets = new OrderedDictionary<PetEnum, PetObj>();
        foreach ((PetEnum id, int level) in PetText.Read(petStr))
        {
            if (GetPetData(id) is { } row)
            {
                pets[id] = new PetObj(row) { level = level };
            }
            else
            {
                myNoDataPets?.Add(id);
            }
        }

        return pets;
    }

    public void Save()
    {
        User.Pets = PetText.Write(_pets.Values);
        User.PetsInChallenge = SlotsText;
        SavedNewPets.Set([.. NewPets.Select(id => (int)id)]);
        SumPetLevel();
    }

    /// <summary>Opens every pet whose stage is finished.</summary>
    /// <returns>Of those that are new, the one of the latest stage.</returns>
    public PetObj? UnlockNormalPet() => UnlockAll(row => row.openStage <= User.FinishedStageCount).MaxBy(pet => pet.petData.openStage);

    /// <summary>A stage was won for the first time.</summary>
    public void OnStageFinished()
    {
        if (UnlockNormalPet() is not { } pet || !GameEnviroment.Instance.UseChallenge)
        {
            return;
        }

        Newcomer = pet;
        News.Tell(PetNews.Joined);
        if (pet.Id == PetEnum.Pet_Goat)
        {
            ChallengeManager.RefreshChallengeChance();
        }
    }

    /// <param name="rank">1 is the best.</param>
    public void OnChallengeRankChanged(int rank) => UnlockAll(row => row.OpenRank >= rank);

    /// <returns>None if it is owned already, or has no row.</returns>
    public PetObj? UnlockPet(PetEnum petid) => UnlockAll(row => row.id == petid).FirstOrDefault();

    /// <summary>For the account: its pets and the player's, each at its better level.</summary>
    public string GetBetterPetStr(string serverPets) => PetText.Merge(serverPets, PetText.Write(_pets.Values));

    /// <summary>Merges at once and in place, so that neither a pet gained meanwhile nor the power of a running challenge is lost.</summary>
    public void LoadServerPets(string petstr)
    {
        if (petstr.Length == 0)
        {
            return;
        }

        foreach (PetObj theirs in GetPetsMap(petstr).Values)
        {
            if (!_pets.TryAdd(theirs.Id, theirs))
            {
                _pets[theirs.Id].level = Math.Max(_pets[theirs.Id].level, theirs.level);
            }
        }

        Save();
    }

    /// <summary>Also when loading ends, since the statistics may be read after the pets.</summary>
    public void SumPetLevel() => User.GameStatistics?.PetTotalLevel = TotalLevel;

    private List<PetObj> UnlockAll(Func<PetData, bool> isDue)
    {
        List<PetObj> opened = [.. PetsList.Where(row => !Owns(row.id) && isDue(row)).Select(row => new PetObj(row))];
        foreach (PetObj pet in opened)
        {
            _pets[pet.Id] = pet;
            NewPets.Add(pet.Id);
        }

        if (opened.Count > 0)
        {
            Save();
        }

        return opened;
    }
}

using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Pets are closed: there are none to own yet. Their points are kept even while the manager is missing.</summary>
public sealed class PetManager : BaseManager<PetManager>
{
    private const string PointsKey = "PetPoint";
    private const string PetsKey = "Pets";

    private readonly ResourceTally _tally = new();

    /// <summary>The numbers of those chosen for the challenge.</summary>
    public List<int> PetsUsedInChallenge { get; } = [];

    public Dictionary<PetEnum, PetObj> MyPets => GetPetsMap(DB.GetString(PetsKey));

    /// <param name="petStr">Pairs of number and level, which may be another player's. What is no pet is passed over.</param>
    public Dictionary<PetEnum, PetObj> GetPetsMap(string petStr)
    {
        Dictionary<PetEnum, PetObj> pets = [];
        foreach (string[] pair in petStr.Split(',', StringSplitOptions.RemoveEmptyEntries).Chunk(2))
        {
            if (pair.Length == 2 && int.TryParse(pair[0], out int id) && id > 0 && Enum.IsDefined((PetEnum)id) && int.TryParse(pair[1], out int level))
            {
                pets[(PetEnum)id] = new PetObj { Id = id, level = level };
            }
        }

        return pets;
    }

    public static void AddPetPoint(int point)
    {
        SetPoints(Ledger.Sum(LocalUser.Current.PetPoint, point, PointsKey));
        Instance?._tally.Got(PointsKey, point);
    }

    public static bool ConsumePetPoint(int point)
    {
        if (point < 1 || point > LocalUser.Current.PetPoint)
        {
            return false;
        }

        SetPoints(LocalUser.Current.PetPoint - point);
        Instance?._tally.Spent(PointsKey, point);
        return true;
    }

    /// <summary>Seconds by which a pet makes each heart come sooner.</summary>
    public int GetReduceHeartInterval() => 0;

    /// <summary>The owned pet whose skill this item is.</summary>
    public PetObj? GetPetByItem(PurchasedItem item) => null;

    /// <summary>A pet that the player doesn't own opens with so many finished stages.</summary>
    public bool HasPetToUnlock(int finishedStages) => false;

    /// <summary>The running challenge has a new rank. No pet cares yet.</summary>
    public void OnChallengeRankChanged(int rank)
    {
    }

    /// <summary>Nothing here reads the account's text yet, so it is only handed on.</summary>
    public void LoadServerPets(string petstr) => DB.SetString(PetsKey, GetBetterPetStr(petstr));

    public string GetBetterPetStr(string serverPets) => serverPets.Length > 0 ? serverPets : DB.GetString(PetsKey);

    public void SubmitDataToAnalytics() => _tally.Submit();

    private static void SetPoints(int points)
    {
        LocalUser.Current.PetPoint = points;
        DB.SetInt(PointsKey, points);
    }
}

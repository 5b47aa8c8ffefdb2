using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Game.Rewards;

// Pet points and what they buy. The points are kept even while the manager is missing.
public sealed partial class PetManager
{
    private const string Currency = "PetPoint";

    private readonly ResourceTally _tally = new();

    /// <summary>For the <see cref="Ledger"/>, like the next.</summary>
    public static void AddPetPoint(int point, string source = "")
    {
        User.PetPoint = Ledger.Sum(User.PetPoint, point, Currency);
        Instance?._tally.Got(source, Currency, point);
    }

    public static bool UsePetPoint(int point, string source = "")
    {
        if (point < 1 || point > User.PetPoint)
        {
            return false;
        }

        User.PetPoint -= point;
        User.GameStatistics?.TotalusePetPoint += point;

        // The analytics count spendings, not points.
        Instance?._tally.Spent(source, Currency, 1);
        return true;
    }

    public static PetPrice GetSpinPetNeed() => PetPrice.Of(CapsConfig.PetSpinNeedPoint);

    public void SubmitDataToAnalytics() => _tally.Submit();

    /// <summary>Nothing for a pet that isn't owned, or can't grow.</summary>
    public PetPrice GetLevelUpNeed(PetEnum pet) => GetPetObj(pet) is { IsFullGrown: false } owned ? PetPrice.Of(owned.petData.exps[owned.level - 1]) : default;

    public bool CanLevelUpByPetPoint(PetEnum pet) => GetPetObj(pet) is { IsFullGrown: false } && GetLevelUpNeed(pet).needGold == 0;

    public bool HasCanLevelUpPet() => _pets.Keys.Any(CanLevelUpByPetPoint);

    /// <summary>Takes the price and gives the level, or does neither.</summary>
    public bool LevelUp(PetEnum pet)
    {
        PetPrice price = GetLevelUpNeed(pet);
        if (GetPetObj(pet) is not { IsFullGrown: false } || !price.Pay(PurchasedItem.Item_PetUpdate))
        {
            return false;
        }

        if (price.needGold > 0)
        {
            Analytics.ItemUse(nameof(PurchasedItem.Item_PetUpdate), 1);
        }

        LevelUpWithoutGoldOrPetPoint(pet);
        MissionManager.Instance?.InvokeMission(MissionManager.MissionCase.UpgragePet);
        User.ChangePayScore(PayScores.PetUser, 0);
        CloudLoginManager.Instance?.UploadUserData();
        return true;
    }

    public void LevelUpWithoutGoldOrPetPoint(PetEnum pet)
    {
        if (GetPetObj(pet) is { IsFullGrown: false } owned)
        {
            owned.level++;
            CheckPetLevelUpChallengeChance(owned);
            Save();
        }
    }

    /// <summary>Takes the price and draws, or does neither.</summary>
    public PetObj? BuyHiddenPet()
    {
        if (Lots().Count == 0 || !GetSpinPetNeed().Pay(PurchasedItem.Item_GetPet))
        {
            return null;
        }

        PetObj? pet = DrawHidenPet();
        CloudLoginManager.Instance?.UploadUserData();
        return pet;
    }

    /// <returns>None when all hidden pets are owned.</returns>
    public PetObj? DrawHidenPet() => Lots() is { Count: > 0 } lots ? UnlockPet(new MyRandom(GlobalVars.TimeNow.Second).Pick(lots)) : null;

    /// <summary>The goat's new ticket is there today already.</summary>
    private static void CheckPetLevelUpChallengeChance(PetObj pet)
    {
        if (pet.Id == PetEnum.Pet_Goat)
        {
            Ledger.Grant(RewardValue.Item(PurchasedItem.Item_Challenge), PetPrice.Reason);
        }
    }

    private List<PetEnum> Lots() => [.. PetsList.Where(row => !Owns(row.id)).SelectMany(row => Enumerable.Repeat(row.id, row.weight))];
}

using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Offers;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using static Game.Modes.RiddleManager;

namespace Tools.Soak;

/// <summary>What the game offers now, and whether the traveller thinks it worth having. It only reads, and only what a screen would tell.</summary>
internal static class Prospects
{
    /// <summary>Percent of the goals from which five more steps look like enough.</summary>
    public const int Close = 85;

    private const int MostTimesPlayedOn = 2;

    /// <summary>Coins kept for playing on. What lies above goes into boosters and pets.</summary>
    private const int Savings = 500;

    /// <summary>Riddles cost hearts too.</summary>
    private const int HeartsKeptForTheMap = 2;

    public static bool HasHeart => HeartManager.CanUseHeart() || Owns(PurchasedItem.Item_Hearts) || Owns(PurchasedItem.Item_AddOneHeart);

    public static MissionManager.MissionData? Mission => MissionManager.Instance is { IsComplete: false } missions ? missions.CurMission : null;

    public static bool HasMissionDone => MissionManager.Instance is { IsComplete: true };

    /// <summary>It asks for a stage that was left behind.</summary>
    public static bool HasMissionBehind => Mission?.Stage < Journey.Newest;

    public static bool HasMissionInChallenge => Mission is { IsOfChallenge: true };

    public static bool HasAchievement => ArchivementManager.Instance?.CanGetRewardAchivementCount > 0;

    public static bool HasFreePiggy => PiggyManager.Instance is { IsPiggyOpen: true, IsPaid: false } piggy && piggy.IsPiggyFull();

    /// <summary>While a mission names a pet, the points are saved for that one.</summary>
    public static PetEnum? PetToFeed => PetManager.Instance?.MyPets.Keys
        .Where(pet => Mission is not { Type: MissionManager.MissionCase.UpgragePet } mission || mission.Pet == (int)pet)
        .Where(pet => PetManager.Instance.GetLevelUpNeed(pet) is { basePoint: > 0 } price && (price.needGold == 0 || CanSpare(price.needGold)))
        .Cast<PetEnum?>()
        .FirstOrDefault();

    /// <summary>When all others are full grown, a hidden one is drawn.</summary>
    public static bool WantsSecretPet => PetManager.Instance is { } pets && pets.MyPets.Values.All(pet => pet.IsFullGrown)
        && pets.PetsList.Any(IsSecret) && CanSpare(PetManager.GetSpinPetNeed().needGold);

    /// <summary>To be fed, or else to be drawn.</summary>
    public static bool IsNextPet(PetData pet) => PetToFeed is { } hungry ? pet.id == hungry : IsSecret(pet);

    /// <summary>The first seat in the challenge is empty, or a mission wants another pet there.</summary>
    public static bool WantsToSeatPet => PetManager.Instance?.PetsUsedInChallenge[0] is { } seated
        && (seated == PetEnum.None || (Mission is { Type: MissionManager.MissionCase.UsePetSkill } mission && mission.Pet != (int)seated));

    public static Riddle OpenRiddle => RiddleManager.Instance!.Current;

    public static Riddle? RiddleToVisit =>
        RiddleManager.Instance?.Riddles.FirstOrDefault(riddle => riddle.State is LevelState.CAN_OPEN or LevelState.CAN_GET || WantsToSolve(riddle));

    public static FestivalActivity? FestivalToPlay =>
        FestivalManager.Instance?.CurrentActivity is { IsActive: true } festival && !festival.IsGetAllReward() && festival.GetActivityEnergy() > 0 ? festival : null;

    public static bool IsLossClose => Offer?.Shortfall.Percent >= Close;

    /// <summary>The challenge pays less than that costs.</summary>
    public static bool PlaysOn =>
        IsLossClose && GlobalVars.CurAppFlow != TAppFlow.GameMode_Challenge && StageTry.Current!.Statistics.addStepCount < MostTimesPlayedOn && (Offer!.Owned > 0 || LocalUser.Current.Coins >= Offer.Price);

    private static PlayOnOffer? Offer => Windows.Get<UIGameEnd>().Offer;

    public static bool Owns(PurchasedItem item) => GameUserItemManager.Instance.GetItemCount(item) > 0;

    public static bool CanSpare(int coins) => LocalUser.Current.Coins - coins >= Savings;

    public static bool CanPay(PurchasedItem item) => Owns(item) || LocalUser.Current.Coins >= CapsConfig.GetItemPrice(item);

    public static bool WantsToSolve(Riddle riddle) => riddle.State == LevelState.LOCKED && HeartManager.HeartCount > HeartsKeptForTheMap;

    private static bool IsSecret(PetData pet) => pet is { IsHidden: true, weight: > 0 } && !PetManager.Instance!.Owns(pet.id);
}

using System.Globalization;
using Game.App;
using Game.Board;
using Game.Shop;

namespace Game.Rewards;

// The three slots of the challenge, and the power that their pets collect over the five stages of a run.
public sealed partial class PetManager
{
    public const int SlotCount = 3;

    /// <summary>Who has finished so many stages and never chosen finds the bear in the first slot.</summary>
    private const int DefaultPetStage = 40;

    private readonly Dictionary<TBlockColor, PetObj> _collectors = [];

    /// <summary>None marks an empty slot. Who writes one calls <see cref="Save"/>.</summary>
    public PetEnum[] PetsUsedInChallenge { get; } = new PetEnum[SlotCount];

    /// <summary>As the save and the account hold them.</summary>
    public string SlotsText => string.Join(',', PetsUsedInChallenge.Select(pet => (int)pet));

    private IEnumerable<PetObj> Team => PetsUsedInChallenge.Select(GetPetObj).OfType<PetObj>();

    public static void UnlockPetPosition() => User.ChallengeTakePetCount = Math.Min(User.ChallengeTakePetCount + 1, SlotCount);

    public static PurchasedItem GetItemByPet(PetEnum petid) => PetSkills.ItemOf(petid);

    public static int GetNeedPower(PetObj pet) => pet.petData.NeedPowerAt(pet.level);

    /// <summary>The owned pet whose skill this item is.</summary>
    public PetObj? GetPetByItem(PurchasedItem item) => WithItem(_pets.Values, item);

    /// <summary>Takes the first slot that is open and empty, if there is one.</summary>
    public void UseInChallenge(PetEnum pet)
    {
        int slot = GetUsedIndexInChallenge(PetEnum.None);
        if (slot >= 0 && slot < User.ChallengeTakePetCount)
        {
            UseInChallenge(pet, slot);
        }
    }

    /// <summary>A pet that sits in a slot stays there.</summary>
    public void UseInChallenge(PetEnum pet, int slot)
    {
        if (pet != PetEnum.None && GetUsedIndexInChallenge(pet) < 0)
        {
            PetsUsedInChallenge[slot] = pet;
            Save();
        }
    }

    /// <returns>-1 when it is in no slot.</returns>
    public int GetUsedIndexInChallenge(PetEnum pet) => Array.IndexOf(PetsUsedInChallenge, pet);

    public void DischargeInChallenge(PetEnum pet)
    {
        PetsUsedInChallenge.AsSpan().Replace(pet, PetEnum.None);
        Save();
    }

    /// <summary>A run begins.</summary>
    public void LoadPetsForGame()
    {
        UnLoadPetsForGame();
        foreach (PetObj pet in Team)
        {
            if (pet.petData.collectColor != TBlockColor.None)
            {
                _collectors[pet.petData.collectColor] = pet;
            }

            Analytics.DesignEvent($"Pet:PetUsedInGame_{pet.Id}");
        }
    }

    /// <summary>The run is over, or given up.</summary>
    public void UnLoadPetsForGame()
    {
        _collectors.Clear();
        foreach (PetObj pet in Team)
        {
            pet.collectPower = 0;
            pet.waitingToUseItem = false;
        }
    }

    public PetObj? GetInGamePetByColor(TBlockColor color) => _collectors.GetValueOrDefault(color);

    public bool NeedCollectPower(TBlockColor color) =>
        GetInGamePetByColor(color) is { petData.type: PetType.PetType_UseInCampaign } pet && pet.collectPower < GetNeedPower(pet);

    /// <returns>True when this has filled the pet, and it has lent its item. It fills anew once that is used.</returns>
    public bool CollectPowerInGame(TBlockColor color, int count)
    {
        if (!NeedCollectPower(color))
        {
            return false;
        }

        PetObj pet = _collectors[color];
        pet.collectPower = Math.Min(pet.collectPower + count, GetNeedPower(pet));
        if (NeedCollectPower(color) || GetItemByPet(pet.Id) == PurchasedItem.None)
        {
            return false;
        }

        GameUserItemManager.Instance.AddTemporaryPetItem(GetItemByPet(pet.Id), 1);
        return true;
    }

    public bool CanUseCollectedPowerInGameByItemId(PurchasedItem itemid) => WithItem(_collectors.Values, itemid) is { } pet && pet.collectPower >= GetNeedPower(pet);

    public void UseCollectedPowerInGame(PurchasedItem itemid) => WithItem(_collectors.Values, itemid)?.waitingToUseItem = false;

    /// <summary>Empty for a slot in which nobody collects, like the next.</summary>
    public string GetCurrentCollectTypeStr(int index) => CollectorIn(index) is { } pet ? Localization.Get($"PetCollectType{(int)pet.petData.collectColor}") : "";

    public string GetCurrentCollectPowerStr(int index) => CollectorIn(index) is { } pet ? Localization.Get("PetHasCollect", pet.collectPower, GetNeedPower(pet)) : "";

    private static PetObj? WithItem(IEnumerable<PetObj> pets, PurchasedItem item) =>
        item == PurchasedItem.None ? null : pets.FirstOrDefault(pet => GetItemByPet(pet.Id) == item);

    private PetObj? CollectorIn(int slot) =>
        GetPetObj(PetsUsedInChallenge.ElementAtOrDefault(slot)) is { petData: { type: PetType.PetType_UseInCampaign, collectColor: not TBlockColor.None } } pet ? pet : null;

    private void LoadSlots()
    {
        string[] saved = User.PetsInChallenge.Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (saved.Length == 0 && User.ChallengeTakePetCount > 0 && User.FinishedStageCount >= DefaultPetStage)
        {
            PetsUsedInChallenge[0] = PetEnum.Pet_Bear;
        }

        foreach ((int slot, string text) in saved.Take(SlotCount).Index())
        {
            PetsUsedInChallenge[slot] = int.TryParse(text, CultureInfo.InvariantCulture, out int id) ? (PetEnum)id : PetEnum.None;
        }
    }
}

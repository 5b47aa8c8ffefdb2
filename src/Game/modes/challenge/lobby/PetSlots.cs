/*
 * Draws the seats from the number the player owns and routes a press on one to the chooser or to
 * the purchase. Seats are owned from the left, so comparing an index with that number is enough to
 * tell the states apart. Refresh reads the player's state, while the static Show only draws what
 * it is given and serves the gallery too.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.Config;
using Game.Rewards;

namespace Game.Modes;

/// <summary>The lobby's three seats for pets: still to come, for sale, empty or taken.</summary>
internal sealed class PetSlots
{
    private const int OpenFrom = 40;

    private readonly Label _caption;
    private readonly Button[] _slots;

    public PetSlots(UIChallengeList lobby, PetChooser chooser)
    {
        _caption = lobby.GetChildComponent<Label>("SelectPetTxt");
        _slots = [.. Enumerable.Range(0, PetManager.SlotCount).Select(slot => lobby.AddButtonClick($"Pet{slot + 1}Btn", () => OnClick(slot)))];

        void OnClick(int slot)
        {
            // Once a run is starting, its pets must not change any more.
            if (lobby.IsStarting)
            {
                return;
            }

            if (slot < LocalUser.Current.ChallengeTakePetCount)
            {
                chooser.OpenFor(slot);
            }
            else
            {
                UIBuyPetPosition.BuyPosition(slot);
            }
        }
    }

    public void Refresh()
    {
        PetManager? pets = GameEnviroment.Instance.OpenPet ? PetManager.Instance : null;
        bool areOpen = pets is not null && LocalUser.Current.FinishedStageCount >= OpenFrom;
        // Owned stays 0 while the seats are closed, so pets is only read below when it isn't null.
        int owned = areOpen ? LocalUser.Current.ChallengeTakePetCount : 0;
        _caption.Node.Active = pets is not null;
        _caption.SetKey(areOpen ? "UITitleDetailsPet" : "ChoosePetForFight1", OpenFrom);
        foreach ((int index, Button slot) in _slots.Index())
        {
            // Only the first seat not owned is for sale. With 1 owned, seat 0 is usable, seat 1
            // for sale and seat 2 locked and disabled; with all owned, none is for sale.
            slot.Enabled = areOpen && index <= owned;
            Show(slot.Node, index < owned, isForSale: slot.Enabled && index == owned, index < owned ? pets!.GetPetObj(pets.PetsUsedInChallenge[index]) : null);
        }
    }

    public static void Show(Node slot, bool isOwned, bool isForSale, PetObj? pet)
    {
        slot.Get<Sprite>()!.Picture = isOwned ? "bg-partner" : "bg-companions-lock";
        slot.Find("Lock")!.Active = !isOwned;
        slot.Find("ForSale")!.Active = isForSale;
        slot.Find("BlinkAnim")!.Active = isOwned && pet is null;
        slot.Find("PetTrans")!.Active = pet is not null;
        if (pet is not null)
        {
            slot.Find<Sprite>("PetTrans")!.Picture = pet.petData.Picture;
            slot.Find<Label>("Level")!.Write($"Lv{pet.level}");
        }
    }
}

/*
 * Lets the player pick a pet for one seat of the lobby. OpenFor stores the seat, Open builds the
 * cards and preselects the first pet, and a press on a card only changes _chosen. Nothing reaches
 * PetManager until Confirm, so cancelling leaves the seat as it was.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.Rewards;

namespace Game.Modes;

/// <summary>The pets that can come along, with what each one does, to choose one for a slot.</summary>
internal sealed class PetChooser : LobbyPanel
{
    private readonly UIChallengeList _lobby;
    private readonly ChooserCards _cards;
    private int _slot;
    private PetEnum _chosen;

    public PetChooser(UIChallengeList lobby)
        : base(lobby, "PetPanel")
    {
        _lobby = lobby;
        _cards = new ChooserCards(Node);
        lobby.AddButtonClick("CancelPetBtn", Close);
        lobby.AddButtonClick("SelectPetBtn", Confirm);
    }

    private static PetManager Pets => PetManager.Instance!;

    public void OpenFor(int slot)
    {
        _slot = slot;
        Open();
    }

    public void Open()
    {
        // Cards must exist before Choose can mark one. Without a usable pet the choice is None.
        PetObj[] pets = [.. Pets.MyPets.Values.Where(pet => pet.petData.canUseInChallenge)];
        _cards.Show(pets, Offer);
        Appear();
        Choose(pets.FirstOrDefault()?.Id ?? PetEnum.None);
    }

    private void Offer(Node card, PetObj pet)
    {
        card.Get<Button>()!.OnClick = () => Choose(pet.Id);
        card.Find("Taken")!.Active = Pets.GetUsedIndexInChallenge(pet.Id) >= 0;

        Button levelUp = card.Find<Button>("LevelUp")!;
        levelUp.Node.Active = Pets.CanLevelUpByPetPoint(pet.Id);
        levelUp.OnClick = () =>
        {
            // Leaving for the pet list closes the chooser without assigning the choice.
            Close();
            UIPetList.PopUp(pet.Id);
        };
    }

    private void Choose(PetEnum pet)
    {
        _chosen = pet;
        Pets.GetPetSkillDescription(pet, out string skill, out _);
        _cards.Choose(pet, skill);
    }

    private void Confirm()
    {
        // The button can still be pressed while the panel shrinks, and IsOpen is already false by
        // then. The assignment comes before the refresh, which reads the seats anew.
        if (IsOpen)
        {
            Pets.UseInChallenge(_chosen, _slot);
        }

        Close();
        _lobby.RefreshPetPosition();
    }
}

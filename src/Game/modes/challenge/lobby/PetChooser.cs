using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.Rewards;

namespace Game.Modes;

/// <summary>The pets that can come along, with what each one does, to choose one for a slot.</summary>
internal sealed class PetChooser : LobbyPanel
{
    private const int FewestColumns = 4;
    private const float CardStep = 122;

    private readonly UIChallengeList _lobby;
    private readonly List<PetCard> _cards;
    private int _slot;
    private PetEnum _chosen;

    public PetChooser(UIChallengeList lobby)
        : base(lobby, "PetPanel")
    {
        _lobby = lobby;
        _cards = [lobby.GetChildComponent<PetCard>("PetItem")];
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
        PetObj[] pets = [.. Pets.MyPets.Values.Where(pet => pet.petData.canUseInChallenge)];
        while (_cards.Count < pets.Length)
        {
            _cards.Add(_cards[0].Node.Copy().Get<PetCard>()!);
        }

        foreach ((int index, PetCard card) in _cards.Index())
        {
            card.Node.Active = index < pets.Length;
            if (card.Node.Active)
            {
                Fill(card, pets[index]);
                Place(card.Node, index, pets.Length);
            }
        }

        Appear();
        Choose(pets.FirstOrDefault()?.Id ?? PetEnum.None);
    }

    /// <summary>In one or two centred rows; many get smaller.</summary>
    private static void Place(Node card, int index, int count)
    {
        int columns = Math.Max(FewestColumns, (count + 1) / 2);
        float scale = FewestColumns / (float)columns;
        (int row, int column) = Math.DivRem(index, columns);
        int inRow = Math.Min(columns, count - (row * columns));
        card.Scale = new Vector3(scale, scale, 1);
        card.Position = new Vector3(column - ((inRow - 1) / 2f), count > columns ? 0.5f - row : 0, 0) * CardStep * scale;
    }

    private void Fill(PetCard card, PetObj pet)
    {
        card.Show(pet.petData, pet.level);
        card.Node.Name = $"{pet.Id}";
        card.Node.Get<Button>()!.OnClick = () => Choose(pet.Id);
        card.Node.Find("Taken")!.Active = Pets.GetUsedIndexInChallenge(pet.Id) >= 0;

        Sprite colour = card.Node.Find<Sprite>("Color")!;
        colour.Node.Active = pet.petData.collectColor != TBlockColor.None;
        if (colour.Node.Active)
        {
            colour.Picture = $"GamePetCollect{(int)pet.petData.collectColor}";
        }

        Button levelUp = card.Node.Find<Button>("LevelUp")!;
        levelUp.Node.Active = Pets.CanLevelUpByPetPoint(pet.Id);
        levelUp.OnClick = () =>
        {
            Close();
            UIPetList.PopUp(pet.Id);
        };
    }

    private void Choose(PetEnum pet)
    {
        _chosen = pet;
        _cards.ForEach(card => card.IsChosen = card.Pet?.id == pet);
        Label skill = _lobby.GetChildComponent<Label>("SkillContent");
        PetFigure figure = _lobby.GetChildComponent<PetFigure>("ChosenPet");
        figure.Node.Active = pet != PetEnum.None;
        if (pet == PetEnum.None)
        {
            skill.Key = "ChoosePetForFight";
            return;
        }

        Pets.GetPetSkillDescription(pet, out string current, out _);
        skill.SetKey("PetSkill", current);
        figure.Show(pet);
        figure.Hop();
    }

    /// <summary>A pet that sits in a slot stays there.</summary>
    private void Confirm()
    {
        if (IsOpen && _chosen != PetEnum.None && Pets.GetUsedIndexInChallenge(_chosen) < 0)
        {
            Pets.PetsUsedInChallenge[_slot] = _chosen;
            Pets.Save();
        }

        Close();
        _lobby.RefreshPetPosition();
    }
}

/*
 * Lays out one card per pet and marks the chosen one. Show has to come before Choose, because it
 * builds the card list that Choose goes through. The caller keeps the choice itself and wires the
 * presses through the finish callback, so this class only draws.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Rewards;

namespace Game.Modes;

/// <summary>What the lobby's chooser shows: a card for each pet, and above them the chosen one with its skill.</summary>
internal sealed class ChooserCards(Node panel)
{
    private const int FewestColumns = 4;
    private const float CardStep = 122;

    private readonly CellList _cells = new(panel.Find("PetItem")!);
    private List<PetCard> _cards = [];

    /// <param name="finish">Fills what else a pet's card has.</param>
    public void Show(PetObj[] pets, Action<Node, PetObj> finish)
    {
        _cards = [.. _cells.Show(pets.Length).Select(static cell => cell.Get<PetCard>()!)];
        // Cards and pets are paired by index, and finish runs last, on a card already filled and
        // placed.
        foreach ((int index, PetCard card) in _cards.Index())
        {
            Fill(card, pets[index]);
            Place(card.Node, index, pets.Length);
            finish(card.Node, pets[index]);
        }
    }

    public void Choose(PetEnum pet, string skill)
    {
        // PetEnum.None stands for no choice: the figure is hidden and the text asks for a pet
        // instead.
        _cards.ForEach(card => card.IsChosen = card.Pet?.id == pet);
        PetFigure figure = panel.Find<PetFigure>("ChosenPet")!;
        figure.Node.Active = pet != PetEnum.None;
        panel.Find<Label>("SkillContent")!.SetKey(figure.Node.Active ? "PetSkill" : "ChoosePetForFight", skill);
        if (figure.Node.Active)
        {
            figure.Show(pet);
            figure.Hop();
        }
    }

    /// <summary>In one or two centred rows; many get smaller.</summary>
    private static void Place(Node card, int index, int count)
    {
        // Up to 8 pets keep 4 columns at full size. With 9 there are 5 columns at scale 0.8, and
        // the step shrinks to 97.6, so a full row stays 488 wide.
        int columns = Math.Max(FewestColumns, (count + 1) / 2);
        float scale = FewestColumns / (float)columns;
        card.Scale = new Vector3(scale, scale, 1);
        card.Position = new Vector3(CellList.Centred(index, count, columns), 0) * CardStep * scale;
    }

    private static void Fill(PetCard card, PetObj pet)
    {
        card.Show(pet.petData, pet.level);
        card.Node.Name = $"{pet.Id}";
        Sprite colour = card.Node.Find<Sprite>("Color")!;
        colour.Node.Active = pet.petData.collectColor != TBlockColor.None;
        if (colour.Node.Active)
        {
            colour.Picture = $"GamePetCollect{(int)pet.petData.collectColor}";
        }
    }
}

using Engine.Scenes;
using Engine.Ui;

namespace Game.Rewards;

/// <summary>A pet on a button, wherever pets are listed.</summary>
public sealed class PetCard : Component
{
    public PetData? Pet { get; private set; }

    public bool IsChosen
    {
        set => Node.Find("Select")!.Active = value;
    }

    /// <param name="level">0 for one that isn't owned.</param>
    public void Show(PetData pet, int level)
    {
        Pet = pet;
        bool owned = level > 0;
        Node.Get<Sprite>()!.Picture = level >= PetManager.MAX_LEVEL ? "SlotGold" : owned ? "SlotGreen" : pet.IsHidden ? "SlotViolet" : "SlotGrey";
        Node.Find<Sprite>("Picture")!.Picture = owned ? pet.Picture : pet.IsHidden ? "BlockNone" : pet.LockedPicture;
        Node.Find<Label>("LevelTxt")!.Text = owned ? $"Lv{level}" : "";
        Node.Find("State")!.Active = !owned;
    }
}

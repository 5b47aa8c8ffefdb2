using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.IngameUi;
using Game.Rewards;
using Game.Shop;

namespace Game.Modes;

/// <summary>A pet in the head bar. Its bar shows the power that has landed on it; the pet has had that since the pieces were eaten.</summary>
public sealed class PetSlot(Node node, EffectScope effects)
{
    /// <summary>Seconds from the jester's present to its landing.</summary>
    public const float PresentTime = 2 * PresentFlight;

    private const float PresentFlight = 1;

    private readonly Sprite _bar = node.Find<Sprite>("Progress")!;
    private readonly Node _full = node.Find("Full")!;
    private PetObj? _pet;
    private int _underWay;

    public Node Node => node;

    public Node Figure { get; } = node.Find("PetImg")!;

    public PetEnum Pet => _pet?.Id ?? PetEnum.None;

    public int ShownPower => Math.Max(0, (_pet?.collectPower ?? 0) - _underWay);

    private bool Collects => _pet is { petData: { type: PetType.PetType_UseInCampaign, collectColor: not TBlockColor.None } };

    private bool IsFull => Collects && ShownPower >= PetManager.GetNeedPower(_pet!);

    public void Show(PetObj? pet)
    {
        _pet = pet;
        _underWay = 0;
        Figure.Active = pet is not null;
        node.Find("Vacant")!.Active = pet is null;
        node.Find("Power")!.Active = Collects;
        node.Find("GetItem")!.Active = false;
        if (pet is not null)
        {
            Sprite face = Figure.Get<Sprite>()!;
            face.Picture = $"Block{(int)pet.Id}";
            face.Grey = pet.Id == PetEnum.Pet_Joke && pet.level <= ChallengeManager.CurrChallengeProgress;
        }

        if (Collects)
        {
            _bar.Picture = $"ChargeBar{(int)pet!.petData.collectColor}";
            node.Find<Sprite>("CollectImg")!.Picture = $"GamePetCollect{(int)pet.petData.collectColor}";
        }

        RefreshPetCollectPorgress();
    }

    public void RefreshPetCollectPorgress()
    {
        _bar.Fill = Collects ? Math.Min(1, ShownPower / (float)PetManager.GetNeedPower(_pet!)) : 0;
        _full.Active = IsFull;
    }

    /// <summary>A piece has set out for it.</summary>
    internal void Expect() => _underWay++;

    internal void Catch()
    {
        _underWay--;
        Figure.Get<ClipPlayer>()!.Play("Knock");
        if (IsFull)
        {
            FlyItemAnim(_pet!);
        }
    }

    /// <summary>The jester holds up his steps, and throws them to the counter.</summary>
    internal void Present(Node counter)
    {
        Node present = node.Find("GetItem")!;
        present.Active = true;
        effects.PlayAnim(present.Get<ClipPlayer>()!, "Raise", () =>
        {
            present.Active = false;
            effects.AddFlyEffect(EffectSprite.UIBoardSpriteOnUI, "JokeAddStep", present, counter, PresentFlight);
        });
        GlobalVars.Sounds?.PlaySound("PetChirp");
    }

    /// <summary>Only its first item flies; later ones are just there.</summary>
    private void FlyItemAnim(PetObj pet)
    {
        PurchasedItem item = PetManager.GetItemByPet(pet.Id);
        UIGameBottom items = Windows.Get<UIGameBottom>();
        GlobalVars.Sounds?.PlaySound("PetChirp");
        if (pet.waitingToUseItem || items.GetItemTransByItem(item) is not { } button)
        {
            items.UpdateItemButtons();
            return;
        }

        pet.waitingToUseItem = true;
        effects.AddFlyEffect(EffectSprite.UISIngleSprite, $"{item}", "stepanim", Figure, button, callback: () => items.OnItemArrived(item));
    }
}

using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Map;

/// <summary>The tile of a booster that can be taken into a stage.</summary>
public sealed class BoosterSlot : Component
{
    /// <summary>How far a padlock makes room for what opens it.</summary>
    private const int LockLift = 14;

    private static readonly Rgba OwnedInk = Rgba.Parse("#8a3d12");
    private static readonly Rgba PlusInk = Rgba.Parse("#2f9a22");

    public Button Button { get; set; } = null!;

    public Sprite Icon { get; set; } = null!;

    /// <summary>How many the player has, or a plus.</summary>
    public Label Count { get; set; } = null!;

    public Sprite Mark { get; set; } = null!;

    /// <summary>What opens a padlock.</summary>
    public Label Opens { get; set; } = null!;

    /// <param name="opensAt">The level for which a locked one waits; none if only the chosen stage doesn't take it.</param>
    public void Show(PurchasedItem booster, BoosterState state, int owned, int? opensAt)
    {
        if (opensAt is { } level)
        {
            Opens.SetKey("UILevel", level);
        }
        else
        {
            Opens.SetKey("StageInfoNotHere");
        }

        Opens.Node.Active = state == BoosterState.Locked;
        Icon.Node.LocalPositionY(state == BoosterState.Locked ? LockLift : 2);
        bool taken = state is BoosterState.Free or BoosterState.Chosen;
        Button.Enabled = state != BoosterState.Locked;
        Button.Node.Get<Sprite>()!.Picture = taken ? "SlotGreen" : state == BoosterState.Locked ? "SlotGrey" : "SlotViolet";
        Icon.Picture = state == BoosterState.Locked ? "ItemPreGame_Locked" : $"{booster}";
        Node.Find("Light")!.Active = taken;

        Count.Node.Active = state == BoosterState.Open;
        (Count.Text, Count.FontSize, Count.Color) = owned > 0 ? ($"{owned}", 30, OwnedInk) : ("+", 44, PlusInk);
        Mark.Node.Active = state != BoosterState.Locked;
        Mark.Picture = state == BoosterState.Free ? "CheckSelectFree" : taken ? "CheckSelect" : "CheckBg";
        Mark.UseNativeSize();
    }

    /// <summary>Answers a finger.</summary>
    public void Knock() => Icon.Node.Get<ClipPlayer>()!.Play("Knock");
}

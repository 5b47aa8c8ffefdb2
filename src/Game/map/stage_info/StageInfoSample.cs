/*
 * Dresses the stage window for the gallery from its own properties instead of the player's
 * progress. On start it shows and reveals the StageInfoBoard below its node, then sets the label,
 * the booster slots and the Choice node once; later changes to the properties redraw nothing.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.IngameUi;
using Game.Shop;

namespace Game.Map;

/// <summary>For the gallery: one form of the window before a stage.</summary>
public sealed class StageInfoSample : Component
{
    private static readonly Goal[] SomeGoals = [new("Item5", 25), new("IceBlock_Icon", 12), new("Item2", 120), new("StoneInbottle", 6)];

    public override TickPhase Phase => TickPhase.Behaviour;

    public int Stars { get; set; }

    public int Goals { get; set; }

    public bool Hard { get; set; }

    public bool Riddle { get; set; }

    public bool Festival { get; set; }

    /// <summary>Of the first booster; the others have the states before it.</summary>
    public BoosterState Booster { get; set; }

    protected override void OnStart()
    {
        StageInfoBoard board = Node.GetBelow<StageInfoBoard>()!;
        // Goals is the length of a slice, so it must lie from 0 to 4, or the range throws.
        board.Show(new StagePreview(Stars, SomeGoals[..Goals], Score: 12000) { IsHard = Hard, IsRiddle = Riddle, IsOfFestival = Festival });
        board.Reveal();
        Node.Find<Label>("StageLabel")!.SetKey(Riddle ? "RiddleLevel2" : "UILevel", 48);
        foreach ((int i, PurchasedItem item) in BoosterChoice.Items.Index())
        {
            BoosterSlot slot = Node.Find<BoosterSlot>($"Item{i + 1}")!;
            // Each slot's state lies one below that of the slot before, but not under 0: a first
            // state of value 2 gives 2, 1, 0.
            slot.Show(item, (BoosterState)Math.Max((int)Booster - i, 0), owned: Stars, BoosterChoice.OpensAt(i));
        }

        Node.Find("Choice")!.Active = Booster != BoosterState.Locked;
    }
}

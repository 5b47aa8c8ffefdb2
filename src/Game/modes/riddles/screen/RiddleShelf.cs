/*
 * Draws a riddle's star total and its rewards from a RiddleStatus, all through Show. Show flattens
 * the boxes into one list in which each reward keeps the index of its box, lays the slots out in
 * rows, and passes each to Fill, which compares that index with BoxStep to pick the slot's look.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Modes;

/// <summary>A riddle's stars, and a slot for each thing in its boxes. What hasn't been collected stays a secret.</summary>
internal sealed class RiddleShelf(Node top)
{
    private const int Columns = 4;

    private static readonly Vector2 Step = new(160, 140);

    private readonly CellList _slots = new(top.Find("ItemTrans")!);

    public void Show(RiddleStatus status)
    {
        top.Find<Label>("StarTxt")!.Write($"{status.StarSum}/{RiddleStatus.MostStars}");
        top.Find<ProgressBar>("Progress")!.Value = status.StarSum / (float)RiddleStatus.MostStars;

        (int Box, RewardValue Goods)[] entries = [.. status.Data.rewards.SelectMany(static (box, step) => box.Items.Select(goods => (step, goods)))];
        _slots.First.Parent!.Scale = new Vector3(entries.Length < Columns ? 1.15f : 0.8f);
        foreach ((int i, Node slot) in _slots.Show(entries.Length).Index())
        {
            // A row that isn't full begins below the one above it.
            Vector2 cell = CellList.Centred(i, entries.Length, Columns);
            // With six entries, slot 5 takes the X of column 5 % 4 = 1 in a full row of four; up
            // to four entries keep their own X.
            cell.X = entries.Length > Columns ? CellList.Centred(i % Columns, Columns, Columns).X : cell.X;
            slot.Position = new Vector3(cell * Step, 0);
            Fill(slot, entries[i].Goods, entries[i].Box, status.BoxStep);
        }
    }

    private static void Fill(Node slot, RewardValue goods, int box, int boxInPlay)
    {
        // With boxInPlay 1, box 0 is green and shows its goods, box 1 is gold and secret, and box
        // 2 is plain and secret.
        slot.Get<Sprite>()!.Picture = box < boxInPlay ? "SlotGreen" : box == boxInPlay ? "SlotGold" : "Slot";
        slot.Find("ItemIcon")!.Active = box < boxInPlay;
        slot.Find<GoodsSlot>("ItemIcon")!.Show(goods);
        slot.Find("Secret")!.Active = box >= boxInPlay;
        slot.Find<Sprite>("From")!.Picture = $"RiddleChest{(RiddleManager.RiddleBoxType)box}";
    }
}

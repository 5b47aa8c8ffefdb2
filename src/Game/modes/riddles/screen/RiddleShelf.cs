using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Shop;

namespace Game.Modes;

/// <summary>A riddle's stars, and a slot for each thing in its boxes. What hasn't been collected stays a secret.</summary>
internal sealed class RiddleShelf(Node top)
{
    private const int Columns = 4;

    private readonly Node _template = top.Find("ItemTrans")!;
    private readonly List<Node> _slots = [];

    public void Show(RiddleStatus status)
    {
        top.Find<Label>("StarTxt")!.Write($"{status.StarSum}/{RiddleStatus.MostStars}");
        top.Find<ProgressBar>("Progress")!.Value = status.StarSum / (float)RiddleStatus.MostStars;

        (int Box, RewardValue Goods)[] entries = [.. status.Data.rewards.SelectMany(static (box, step) => box.Items.Select(goods => (step, goods)))];
        while (_slots.Count < entries.Length)
        {
            _slots.Add(_template.Copy());
        }

        _template.Parent!.Scale = new Vector3(entries.Length < Columns ? 1.15f : 0.8f);

        // One row stands in the middle, and so does a row that isn't full.
        float firstRow = entries.Length > Columns ? 70 : 0;
        foreach ((int i, Node slot) in _slots.Index())
        {
            slot.Active = i < entries.Length;
            if (slot.Active)
            {
                (int row, int column) = Math.DivRem(i, Columns);
                int inRow = Math.Min(entries.Length - (row * Columns), Columns);
                slot.Position = new Vector3((column - ((inRow - 1) / 2f)) * 160, firstRow - (row * 140), 0);
                Fill(slot, entries[i].Goods, entries[i].Box, status.BoxStep);
            }
        }
    }

    private static void Fill(Node slot, RewardValue goods, int box, int boxInPlay)
    {
        slot.Get<Sprite>()!.Picture = box < boxInPlay ? "SlotGreen" : box == boxInPlay ? "SlotGold" : "Slot";
        slot.Find("ItemIcon")!.Active = box < boxInPlay;
        slot.Find<GoodsSlot>("ItemIcon")!.Show(goods);
        slot.Find("Secret")!.Active = box >= boxInPlay;
        slot.Find<Sprite>("From")!.Picture = $"RiddleChest{(RiddleManager.RiddleBoxType)box}";
    }
}

using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Events;

/// <summary>The achievements on two tabs, those whose reward waits first.</summary>
public sealed class UIArchivement : UIWindow
{
    private static readonly ArchivementType[] Tabs = [ArchivementType.Normal, ArchivementType.Special];

    private SlidingTabs TabPair => field ??= GetChildComponent<SlidingTabs>("Tabs");

    private RowList<ArchivementRow> _list = null!;

    public override void OnCreate()
    {
        _list = new RowList<ArchivementRow>(GetChildComponent<ScrollList>("DragView"), node => new ArchivementRow(node, Claim));
        TabPair.OnSelect = _ => RefreshAchivements();
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => SelectTab(0);

    public void SelectTab(int tabindex)
    {
        TabPair.Select(tabindex, atOnce: true);
        RefreshAchivements();
    }

    private static IEnumerable<ArchivementData> RowsOf(int tab) => ArchivementManager.Instance?.Shown.Where(row => row.type == Tabs[tab]) ?? [];

    private static bool Waits(ArchivementData row) => row.state == ArchivementState.CanGetReward;

    private void RefreshAchivements(bool fades = false)
    {
        _list.Show([.. RowsOf(TabPair.Selected).OrderByDescending(Waits)], (row, data) => row.RefreshItem(data, fades));
        _list.Rewind();

        // What is scrolled into view later on just comes.
        fades = false;
        for (int tab = 0; tab < Tabs.Length; tab++)
        {
            int waiting = RowsOf(tab).Count(Waits);
            Label count = GetChild($"TabBtn{tab + 1}").Find<Label>("Count")!;
            count.Text = $"{waiting}";
            count.Node.Parent!.Active = waiting > 0;
        }
    }

    private void Claim(ArchivementRow row)
    {
        if (ArchivementManager.Instance?.GetArchivementReward(row.Id, out _) != true)
        {
            return;
        }

        GlobalVars.Sounds?.PlaySound("RewardUnlock");
        RewardShow.Fly([row.Reward], next: null, this);
        RefreshAchivements(fades: true);
    }
}

using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Social;

/// <summary>For the gallery: fifty players under one tab, and nobody under the other.</summary>
public sealed class ListSample : Component
{
    protected override void OnCreate()
    {
        var rows = new RowList<RankRow>(Node.GetBelow<ScrollList>()!, node => node.Get<RankRow>()!);
        Node.GetBelow<SlidingTabs>()!.OnSelect = Show;
        Show(0);

        void Show(int tab)
        {
            rows.Show(SamplePlayers.Board(tab == 0 ? 50 : 0, own: 4), static (row, entry) => row.Show(entry));
            rows.Rewind();
        }
    }
}

using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>For the gallery: the window with a row in each state.</summary>
public sealed class ArchivementSample : Component
{
    private const string Rows = """
        Stars 1 10,60,150,300,480 1 gold:20,gold:30,item:5-2,item:1-1,item:14-2 IconStar 1 0 0
        Bombs 4 20,100,400 1 gold:20,item:12-1,item:12-3 Bomb 1 0 18
        Hearts 11 500,2500 1 gold:20,petpoint:40 Item5 1 0 5
        Purchase 18 1 0 gold:100 GiftRed 2 0 0
        Days 2 3,7,14 1 gold:20,gold:50,gold:100 HudCalendar 1 0 0
        """;

    private const string Save = "1,2,163,1/4,1,64,0/11,1,620,0/18,0,0,0/2,2,14,2";

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        List<ArchivementData> rows = ConfigOperator.ReadTextTable(Rows).ConvertAll(ArchivementTable.Parse);
        foreach ((ArchivementData row, ArchivementEntry saved) in rows.Zip(ArchivementEntry.Read(Save)))
        {
            row.Restore(saved);
        }

        new RowList<ArchivementRow>(Node.GetBelow<ScrollList>()!, node => new ArchivementRow(node, null)).Show(rows, (row, data) => row.RefreshItem(data));
    }
}

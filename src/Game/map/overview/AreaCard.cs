using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Map;

/// <summary>One area in the overview: its picture, its gates with the stars before them, and the players on its road.</summary>
internal sealed class AreaCard
{
    private const int StagesOfGate = 20;
    private const int StarsOfGate = 60;
    private const int HeadShift = -60;
    private const int DepthsOfHead = 10;

    private static readonly Rgba Unreached = Rgba.Parse("#606060");

    private readonly Node _node;
    private readonly int _index;
    private readonly CellList _heads;
    private readonly float _headStartX;
    private readonly int _headDepth;
    private readonly List<Button> _gates = [];

    /// <param name="chosen">The picture was tapped.</param>
    /// <param name="gateChosen">A gate was tapped, which stands behind this stage.</param>
    public AreaCard(Node node, int index, Action chosen, Action<int> gateChosen)
    {
        _node = node;
        _index = index;
        _heads = new CellList(node.Find("SocialHead")!);
        _headStartX = _heads.First.Position.X;
        _headDepth = _heads.First.GetBelow<Widget>()!.Depth;
        node.Find<Button>("Map")!.OnClick = chosen;
        node.Find<Sprite>("Map")!.Picture = $"bg{index + 1}";
        node.Find<Label>("Name")!.Key = $"LandName{index + 1}";
        node.Find("StartAnimation")!.Active = index == 0 && GameEnviroment.Instance.useComic;
        node.Find("Riddle")!.Active = false;
        AddGates(gateChosen);
    }

    public bool IsReached => _index <= MapAreas.IndexOf(LocalUser.Current.StageAvailableCount);

    private int FirstStage => MapAreas.FirstStageOf(_index);

    /// <param name="players">Of all areas.</param>
    public void Refresh(IEnumerable<CloudFriendData> players)
    {
        _node.Find<Sprite>("Map")!.Color = IsReached ? Rgba.White : Unreached;
        _node.Find("Lock")!.Active = !IsReached;
        foreach ((int k, Button button) in _gates.Index())
        {
            Label stars = button.Node.Find<Label>("Level")!;
            button.Enabled = stars.Node.Active = IsReached;
            stars.SetKey("BlockerGetStar", LocalUser.Current.StageStars.Skip(FirstStage - 1 + (k * StagesOfGate)).Take(StagesOfGate).Sum(), StarsOfGate);
        }

        ShowHeads([.. players.Where(player => MapAreas.IndexOf(player.AvailabeStage) == _index).OrderBy(player => player.AvailabeStage)]);
    }

    /// <summary>The last gate stands where the template has it, and any others before it.</summary>
    private void AddGates(Action<int> chosen)
    {
        List<BlockerData> gates = CapsConfig.MapBlockers.GetValueOrDefault(_index) ?? [];
        Node first = _node.Find("BlockerItem1")!;
        float end = first.Position.X;
        foreach ((int k, Node item) in new CellList(first).Show(gates.Count).Index())
        {
            BlockerData gate = gates[k];
            item.Name = $"BlockerItem{k + 1}";
            item.LocalPositionX(end - ((gates.Count - 1 - k) * GameEnviroment.Instance.BlockerSelectorWidth / gates.Count));
            item.Find<Sprite>("SelectBtn")!.Picture = new Gate(gate).Picture;
            Button button = item.Find<Button>("SelectBtn")!;
            button.OnClick = () => chosen(gate.Stage);
            _gates.Add(button);
        }
    }

    private void ShowHeads(CloudFriendData[] players)
    {
        int step = GameEnviroment.Instance.BlockerSelectorWidth / (MapAreas.LastStageOf(_index) - FirstStage + 1);
        foreach ((int n, Node head) in _heads.Show(players.Length).Index())
        {
            CloudFriendData player = players[n];
            head.LocalPositionX(_headStartX + (step * (player.AvailabeStage - FirstStage)) + HeadShift);
            head.GetBelow<SocialHeadTexture>()!.DisplayHeadOfRecord(player.HeadUrl);
            foreach ((int layer, Node part) in head.Children.Index())
            {
                List<Widget> widgets = part.AllBelow<Widget>();
                widgets.ForEach(widget => widget.Depth = _headDepth + layer + (n * DepthsOfHead));
            }
        }
    }
}

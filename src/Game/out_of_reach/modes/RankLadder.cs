using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Modes;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>Players on a ruler of points. The player's own row stands still, and the others sink past it.</summary>
public sealed class RankLadder(Node window)
{
    /// <summary>Units a point.</summary>
    private const float SCORE_HEIGHT = 0.003f;

    /// <summary>Points from mark to mark.</summary>
    private const int SCORE_RULER = 5000;

    private const int BIG_RULER = 20;
    private const float MY_RANK_SCALE = 1.2f;

    /// <summary>The ruler goes on for so many points above the leader.</summary>
    private const int Headroom = 200_000;

    private const int DepthsOfARow = 10;

    private readonly List<Node> _rows = [];
    private readonly List<(Node Node, int Score)> _rulers = [];
    private List<(int Score, string Head)> _players = [];
    private int _listedRank;

    public int MyRankIndex { get; private set; }

    private Node Crown => window.Find("RankCrown")!;

    /// <param name="players">The best first.</param>
    /// <param name="own">The player's index among them; below 0, they begin last and without points.</param>
    /// <param name="listedRank">The player's rank in the room, around which a list leaves ranks out.</param>
    public void Init(IEnumerable<(int Score, string Head)> players, int own, string ownHead, int listedRank = 0)
    {
        Release();
        _players = [.. players];
        MyRankIndex = own;
        _listedRank = listedRank;
        Crown.Active = _players.Count > 0;
        if (own < 0)
        {
            MyRankIndex = _players.Count;
            _players.Add((0, ownHead));
        }

        _players.ForEach(_ => _rows.Add(Crown.Copy(window.Find("RankPanel")!)));
        InitRuler();
        RefreshItemOffset();
    }

    public void Release()
    {
        _rows.ForEach(row => row.Destroy());
        _rulers.ForEach(mark => mark.Node.Destroy());
        _rows.Clear();
        _rulers.Clear();
        _players.Clear();
    }

    /// <summary>A tie goes to the player.</summary>
    public void OnChangeProgress(int change)
    {
        (int Score, string Head) me = _players[MyRankIndex];
        me.Score += change;
        for (; MyRankIndex > 0 && me.Score >= _players[MyRankIndex - 1].Score; MyRankIndex--)
        {
            _players[MyRankIndex] = _players[MyRankIndex - 1];
        }

        _players[MyRankIndex] = me;
        RefreshItemOffset();
    }

    private void InitRuler()
    {
        int half = (int)(window.Find<Panel>("RankPanel")!.ClipSize.Y / SCORE_HEIGHT) / 2;
        int last = ((_players.Max(player => player.Score) + half + Headroom) / SCORE_RULER) + 1;
        for (int mark = ((_players.Min(player => player.Score) - half) / SCORE_RULER) - 1; mark <= last; mark++)
        {
            Node copy = window.Find(mark % BIG_RULER == 0 ? "Ruler/Big" : "Ruler/Small")!.Copy();
            copy.Active = true;
            _rulers.Add((copy, mark * SCORE_RULER));
        }
    }

    private void RefreshItemOffset()
    {
        RefreshItem(Crown, isCrown: true, 0);
        foreach ((int index, Node row) in _rows.Index())
        {
            float scale = index == MyRankIndex ? MY_RANK_SCALE : 1;
            row.Active = true;
            row.Position = new(0, GetOffset(_players[index].Score), 0);
            row.Scale = new(scale, scale, 1);
            RefreshItem(row, isCrown: false, index);
            InitItemComponentDepth(row, index);
        }

        _rulers.ForEach(mark => mark.Node.LocalPositionY(GetOffset(mark.Score)));
    }

    /// <summary>The player's row lies over all, and of the others the better one is in front.</summary>
    private void InitItemComponentDepth(Node row, int index)
    {
        List<Widget> widgets = row.AllBelow<Widget>();
        int layer = index == MyRankIndex ? _rows.Count + 1 : _rows.Count - index;
        widgets.ForEach(widget => widget.Depth = (layer * DepthsOfARow) + (widget.Depth % DepthsOfARow));
    }

    private float GetOffset(int score) => SCORE_HEIGHT * (score - _players[MyRankIndex].Score);

    private void RefreshItem(Node row, bool isCrown, int index)
    {
        row.Find("MyRankBg")!.Active = index == MyRankIndex;
        row.Find("Crown")!.Active = isCrown;
        row.Find("RankNum")!.Active = !isCrown;
        row.Find<NumberDrawer>("RankNum")!.SetNumberRapid(RoomRanks.RankAt(index, _listedRank));
        row.Find<NumberDrawer>("ScoreNum")!.SetNumberRapid(_players[index].Score);
        row.Find<SocialHeadTexture>("SocialHead")!.DisplayHeadOfRecord(_players[index].Head);
    }
}

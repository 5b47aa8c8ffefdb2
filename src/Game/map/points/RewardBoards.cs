using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.Events;

namespace Game.Map;

/// <summary>The boards that stand on an area's road, each until the head comes to it.</summary>
internal sealed class RewardBoards(MapController map, LoadedArea area)
{
    private const int ChallengeBoard = 30;
    private const float NoticeSeconds = 1.5f;

    private readonly Dictionary<int, Node> _standing = [];

    public IEnumerable<int> Keys => _standing.Keys.Order();

    public bool AreSeen
    {
        set
        {
            foreach (Node board in _standing.Values)
            {
                board.Active = value;
            }
        }
    }

    /// <summary>One that has paid in an older save, where it stood earlier, promises nothing again.</summary>
    public void ShowOfStage(int stage, bool ahead) =>
        Show(stage, area.PointOf(stage), ahead && (IsTimed(stage) || (stage > RewardBoard.LastPaid && (GameEnviroment.Instance.UseChallenge || stage != ChallengeBoard))));

    public void Show(int key, Node place, bool ahead)
    {
        if (!ahead || (IsTimed(key) ? "RewardTimeStage" : map.Rewards.GetValueOrDefault(key)?.spriteName) is not { } picture)
        {
            Remove(key);
            return;
        }

        if (!_standing.TryGetValue(key, out Node? board))
        {
            board = _standing[key] = area.Put("StageReward", place);
            board.Name = $"Reward{key}";
            Perch.Board(board, place);
            board.GetBelow<MapSpot>()!.Tapped = () => OnClickReward(key);
        }

        board.GetBelow<MeshAtlas>()!.spriteName = picture;
    }

    /// <summary>It leaps away.</summary>
    public void Remove(int key)
    {
        if (_standing.Remove(key, out Node? board))
        {
            board.GetBelow<MapSpot>()!.Enabled = false;
            board.GetBelow<ClipPlayer>()!.Play("Leave", board.Destroy);
        }
    }

    private static bool IsTimed(int stage) => TimeStageManager.Instance?.IsTimeStage(stage) == true;

    private void OnClickReward(int key)
    {
        _standing[key].GetBelow<ClipPlayer>()!.Play("Wobble");
        if (IsTimed(key))
        {
            UITimeStageInfo.PopUp(key);
        }
        else
        {
            InGameNoticeManager.Instance.AddNotice(map.Rewards[key].Notice, NoticeSeconds);
        }
    }
}

using Game.App;
using Game.Board;

namespace Game.Events;

/// <summary>How far the player has come in a festival. None runs yet, so nothing of it is saved.</summary>
public class FestivalActivity
{
    private readonly Dictionary<int, int> _stars = [];

    public int FinishedStageId { get; set; }

    public int StageCount { get; init; }

    public bool IsActive { get; private set; }

    /// <summary>When it ends, by the steady clock.</summary>
    public DateTime End { get; set; }

    public void RefreshActive() => IsActive = GetActivityCountDown() > TimeSpan.Zero;

    public TimeSpan GetActivityCountDown() => SteadyClock.Until(End);

    /// <param name="index">The first stage is 0.</param>
    public int GetStageStars(int index) => _stars.GetValueOrDefault(index);

    public void SetStageStars(int index, int stars) => _stars[index] = stars;

    /// <summary>A reward has been reached and not taken.</summary>
    public bool IsSendRewards() => false;

    /// <param name="id">The first stage is 1.</param>
    public virtual StageData? LoadStage(int id) => null;
}

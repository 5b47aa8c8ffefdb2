using Game.App;
using Game.Cloud;
using Game.IngameUi;

namespace Game.Map;

/// <summary>
/// A game that stays open over midnight begins the new day when the map can next be seen, be it between two stages: who goes
/// on from one to the other never leaves it a free moment. The player goes on meanwhile.
/// </summary>
internal sealed class Daybreak
{
    /// <summary>The day's login is under way. Until it ends no window comes by itself, or it would come again with the others of the day.</summary>
    public bool IsNear { get; private set; }

    /// <summary>Once a frame, while the map can be seen and nothing covers it.</summary>
    public void Update()
    {
        if (IsNear && !CloudLoginManager.IsLoggingIn)
        {
            IsNear = false;
            HudManager.Instance.RefreshLeftOrRightMenu();
        }

        // A guided lesson points at boards that would be looked at anew.
        IsNear |= UIFTUENew.Running is null && PlayerDay.BeginNext();
    }
}

using Game.App;

namespace Game.Events;

/// <summary>The chase is closed.</summary>
public sealed class ChasingManager : BaseManager<ChasingManager>
{
    /// <summary>Moves the chase on, if this is the newest stage.</summary>
    public void ChangeStateWhenWin(int stage)
    {
    }

    public void CheckActive()
    {
    }
}

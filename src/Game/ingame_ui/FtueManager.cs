using Game.App;

namespace Game.IngameUi;

/// <summary>There are no tutorials yet.</summary>
public class FtueManager : BaseManager<FtueManager>
{
    /// <summary>Where the one that is due will be shown.</summary>
    public virtual FtueType CurFtueType => FtueType.Game;

    /// <summary>One is due.</summary>
    public virtual bool HasFtue() => false;

    /// <summary>Reads how far the player has come in them.</summary>
    public virtual void InitFtue()
    {
    }

    /// <summary>Makes those of the present stage ready.</summary>
    public virtual void LoadStageFtue(FtueType type)
    {
    }

    /// <summary>It has steps that begin when the head arrives on the map.</summary>
    public virtual bool HasArrivedFtue() => false;

    /// <summary>Begins those.</summary>
    /// <param name="openStage">For a tutorial that ends in the newest stage's window.</param>
    public virtual void ShowArrivedFtue(Action openStage)
    {
    }

    /// <summary>Whether a tutorial begins when a window opens (0) or closes (1).</summary>
    public virtual bool HasWindowFtue(string windowname, int windowOpt) => false;

    /// <summary>Begins it.</summary>
    /// <param name="toUIRoot">Over the windows rather than over the board.</param>
    /// <param name="showed">Called when the tutorial can be seen, or can't be shown after all.</param>
    public virtual void ShowWindowFtue(string windowname, int windowOpt, bool toUIRoot, Action showed) => showed();
}

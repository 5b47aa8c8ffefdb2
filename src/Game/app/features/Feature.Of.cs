namespace Game.App;

/// <summary>A feature with a manager. One that brings nothing else needs no class of its own.</summary>
public class Feature<TManager> : Feature
    where TManager : class, new()
{
    /// <summary>A manager that fails, over a damaged table say, is missing afterwards: the feature is off.</summary>
    public override void Create()
    {
        try
        {
            _ = new TManager();
        }
        catch
        {
            // It has made itself known before it failed.
            Only<TManager>.Clear();
            throw;
        }
    }
}

namespace Game.App;

/// <summary>A feature with a manager. One that brings nothing else needs no class of its own.</summary>
public class Feature<TManager> : Feature
    where TManager : class, new()
{
    public override void Create() => BaseManager.Create<TManager>();
}

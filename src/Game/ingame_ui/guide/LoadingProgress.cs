namespace Game.IngameUi;

/// <summary>How far the table of the guided lessons has been read.</summary>
public enum LoadingProgress
{
    Start,
    NeedReload,
    Loading,
    Finished,
}
